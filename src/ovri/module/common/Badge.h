#pragma once

#include "engine/picture.h"
#include "engine/text.h"

namespace ovri {

/// The count in the corner of an icon, a tab or a cell. Its anchor is the centre.
class Badge : public Picture {
public:
    struct Options {
        Int64 count = 0;
        bool autoHide = false;  // at 0 or less
        bool capped = true;     // "99+" above 99
        Int64 cap = 99;
        double scale = 0.8;
        PLACE
    };

    explicit Badge(const Options& options);

    void updateNum(Int64 count);

private:
    Ref<Label> _label;
    bool _autoHide;
    Int64 _cap;
};

}  // namespace ovri
