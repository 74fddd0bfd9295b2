#pragma once

#include "ovri/module/commanderListModule/CommanderDrawAwardAlert.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/net/Proto/General.h"

namespace ovri {

/// The second page of the generals window: the day's pool of prizes, and the draws for gems and for gold.
class CommanderDrawPanel : public TabPage {
public:
    explicit CommanderDrawPanel(Borrowed<Node> window);
    void refresh() override;

private:
    struct Offer {
        Ref<Price> price;
        Ref<UIPushButton> button;
    };

    void registerAll() override;
    void putPool(Column& page);
    Ref<Text> putBox(Node& parent, const String& title, const String& picture, std::initializer_list<DrawType> types);
    Offer& offer(DrawType type) { return _offers[static_cast<int>(type) - 1]; }

    void updatePanel();
    void updateNum();
    void updateItems();
    void updateCountdown();
    void showAwardPanel(const GeneralDrawRsp& result);

    void onDrawClick(DrawType type);
    void askAndDraw(DrawType type);
    void draw(DrawType type);
    void onResetClick();

    std::vector<Ref<ItemCell>> _pool;
    std::array<Offer, 3> _offers;
    Ref<Text> _countdown, _gemCrit, _goldCrit;
    Ref<Popup> _resultBox;
    Ref<CommanderDrawAwardAlert> _result;
};

}  // namespace ovri
