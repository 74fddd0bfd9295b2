#pragma once

#include "ovri/module/common/layout/kit.h"
#include "ovri/module/teamModule/DonationRow.h"
#include "widgets/Bar.h"

namespace ovri {

/// The content of the box in which a member donates to one technology.
class TechDonateAlert : public Column {
public:
    static constexpr double BOX_WIDTH = 630, INNER_WIDTH = 600;

    struct Options {
        Int64 technology = 0;
        PLACE
    };

    explicit TechDonateAlert(const Options& options);

    void updateInfo();

private:
    Int64 _technology;
    Ref<ListRow> _head;
    Ref<Bar> _progress;
    Ref<DonationTable> _donations;
};

}  // namespace ovri
