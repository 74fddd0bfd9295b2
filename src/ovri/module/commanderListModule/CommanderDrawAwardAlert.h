#pragma once

#include "ovri/data/generalDraw.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/net/Proto/CommonRecords.h"

namespace ovri {

/// The content of the box that shows what a draw has brought, and offers another of the same kind.
class CommanderDrawAwardAlert : public Column {
public:
    struct Options {
        PLACE
        Handler<DrawType> again;
        Callback done;
    };

    explicit CommanderDrawAwardAlert(const Options& options);

    /// Prizes without a row are left out.
    void show(DrawType type, const std::vector<KeyInt32>& prizes);

private:
    void showPrizes(std::vector<KeyInt32> prizes);

    DrawType _type = DrawType::Gems;
    Ref<Node> _prizeBox;
    Ref<Text> _crit;
    Ref<Price> _price;
    Ref<UIPushButton> _again;
};

/// What the button of such a draw says.
String drawLabel(DrawType type);

}  // namespace ovri
