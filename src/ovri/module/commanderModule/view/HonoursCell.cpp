/*
 * Offers one honour for sale in a list row. The constructor puts the fixed texts, and updateCells
 * must follow to give the button its caption and to open or close the row. A press on the button
 * sends the request, after a confirmation unless the price is in gems.
 */
#include "ovri/module/commanderModule/view/HonoursCell.h"

#include "engine/format.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/module/alert.h"
#include "widgets/onTap.h"

namespace ovri {

// The click handler captures this before _honour is initialised, which works because it runs only
// on a press. The honour is copied, so the row does not depend on the caller's object.
HonoursCell::HonoursCell(const ShouXunCfg& honour)
    : ListRow({.name = join("honour", honour.id),
               .icon = join("image/player/honour_", honour.id, ".png"),
               .button = UIPushButton::Options{.name = join("award", honour.id),
                                               .text = "",
                                               .width = 120,
                                               .height = 58,
                                               .click = [this] { onClickBtnUpgrade(); }}}),
      _honour(honour) {
    const String title = getLang("commander_shouXunCellName_text", honour.name, honour.shengwang);
    const char* priceKey =
        honour.xiaohaoleixing == ShouXunCfg::GEMS ? "commander_shouXunHF_BS_text" : "commander_shouXunHF_JB_text";
    put<Text>(*this, {.text = title, .style = Text::NAME, .size = 28, .x = detail().x(), .y = 76, .width = 350});
    put<Text>(*this, {.text = getLang(priceKey, honour.num), .size = 24, .x = detail().x(), .y = 34, .width = 350});
    // _closed is read at the moment of the tap, so the answer follows the latest updateCells. An
    // open row ignores the tap.
    onTap(*this, [this] {
        if (_closed) showKey("commander_jinRiYiShouXun_text");
    });
}

void HonoursCell::updateCells(Int64 buyNum) {
    _closed = buyNum > 0;
    button().setButtonLabelString(getLang(_closed ? "commander_yiShouXun_text" : "commander_shouXunTitle_text"));
    button().setGray(_closed);
}

void HonoursCell::onClickBtnUpgrade() const {
    // Holds the id and not this, so an answer to the alert does not need the row to exist still.
    const auto buy = [id = _honour.id] { the<CommanderManager>().reqPlayerDecorate(id); };
    if (_honour.xiaohaoleixing == ShouXunCfg::GEMS) return buy();
    showAlert({.type = "HonoursCell:onClickBtnUpgrade",
               .text = getLang("commander_buyShouXun_tips", _honour.num, _honour.shengwang)},
              buy);
}

}  // namespace ovri
