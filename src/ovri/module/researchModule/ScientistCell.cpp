/*
 * Draws the card of one scientist. The constructor places what never changes, such as portrait,
 * name and effect. refresh has to follow, because only it writes the conditions and decides what
 * is visible. Conditions and stamp lie in the same area, so an active scientist shows the stamp
 * and any other the conditions.
 */
#include "ovri/module/researchModule/ScientistCell.h"

#include "ovri/data/GameDef.h"
#include "ovri/data/Rate.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/ResearchManager.h"
#include "ovri/module/language.h"

namespace ovri {

ScientistCell::ScientistCell(const KeXueJiaCfg& scientist) : _cfg(scientist) {
    setSize(SIZE);
    const auto centred = [this](String text, TextStyle style, double fromTop) {
        put<Text>(*this, {.text = std::move(text),
                          .style = style,
                          .align = Align::Centre,
                          .x = 320,
                          .fromTop = fromTop,
                          .width = 440});
    };
    put<ListRow>(*this, {.well = false, .x = 320, .y = SIZE.height / 2, .width = 480, .height = SIZE.height});
    put<Picture>(*this, {.file = join("image/research/kexuejia_", _cfg.id, ".png"), .x = 320, .fromTop = 190});
    centred(_cfg.name, Text::TITLE, 390);
    // The colour is written into the text itself, in front of the description, as refresh does for
    // the conditions.
    centred("#949494" + _cfg.dec, Text::BODY, 425);
    put<Text>(*this, {.text = getLang("research_1"), .style = Text::GOLD, .x = 110, .fromTop = 472});
    // The second number of the effect is divided by 100 for display: 1500 is shown as 15.
    put<Text>(*this, {.text = getLang("research_2", _cfg.xiaoguo[0], _cfg.xiaoguo[1] / 100),
                      .size = 20,
                      .x = 110,
                      .fromTop = 504,
                      .width = 420});
    _costTitle = put<Text>(*this, {.text = getLang("research_3"), .style = Text::GOLD, .x = 110, .fromTop = 550});
    _cost = put<Text>(*this, {.size = 20, .wrap = true, .x = 110, .fromTop = 572, .width = 420});
    _stamp = put<Picture>(*this, {.file = "image/research/actived.png", .x = 320, .fromTop = 590});
}

void ScientistCell::refresh() {
    const auto& research = the<ResearchManager>();
    const bool isActive = research.isScientistActived(_cfg.id);
    // The requirement must hold exactly two numbers, first the count and then the level. Both go
    // to the test and into the text, so what is read is what is checked.
    const auto [count, level] = _cfg.kejiyaoqiu;
    // Green marks a condition that is met and red one that is not.
    const auto colourOf = [](bool isMet) { return isMet ? "#75fb5e" : "#ff4f4f"; };
    _stamp->setVisible(isActive);
    _costTitle->setVisible(!isActive);
    _cost->setVisible(!isActive);
    // The two conditions are coloured apart from each other, so the player sees which one is
    // lacking. Having exactly the amount asked for is enough: 200 owned for a need of 200 is
    // green.
    _cost->setText(join(getLang("research_4"), colourOf(research.isScientistCanActive(count, level)),
                        getLang("research_6", count, level), "\n", getLang("research_5"),
                        colourOf(the<BagManager>().getBaseItemAmount(GameDef::ITEM_SKILL) >= _cfg.jinengshu),
                        getLang("research_7", _cfg.jinengshu)));
}

}  // namespace ovri
