#pragma once

#include "ovri/module/common/AvatarView.h"
#include "ovri/module/common/layout/Text.h"

namespace ovri {

/// The portrait of an office's holder, or an empty seat. A tap opens the office's card. Its anchor is the centre.
class OfficeHead : public Node {
public:
    static constexpr double SIDE = 96;

    struct Options {
        PLACE
    };

    explicit OfficeHead(const Options& options);

    void show(Int64 officeId);

private:
    Int64 _officeId = 0;
    Ref<Picture> _nobody;
    Ref<AvatarView> _head;
};

/// A city office and its holder.
class OfficeCell : public Node {
public:
    OfficeCell();

    void show(Int64 officeId);

private:
    Ref<OfficeHead> _head;
    Ref<Text> _office, _holder;
};

}  // namespace ovri
