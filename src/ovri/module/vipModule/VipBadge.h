#pragma once

#include "engine/node.h"

namespace ovri {

/// "VIP" and a level, in pictures. Its anchor is the centre.
class VipBadge : public Node {
public:
    struct Options {
        int level = 0;
        bool privilege = false;  // followed by the word for privileges
        double scale = 1;
        PLACE
    };

    explicit VipBadge(const Options& options);

    void setLevel(int level);
    String shownText() const override;

private:
    void append(const String& file);

    Options _options;
};

}  // namespace ovri
