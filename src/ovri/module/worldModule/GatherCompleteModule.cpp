/*
 * Puts up a box with the assistant, a message and two ways out: one key closes it, the other goes
 * on to the list of tasks in the army screen. The constructor builds it all, and doLoad() adds
 * just the opening effect.
 */
#include "ovri/module/worldModule/GatherCompleteModule.h"

#include "ovri/module/UIManager.h"
#include "ovri/module/armyModule/ArmyData.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/movie/SpineMovie.h"

namespace ovri {
namespace {

constexpr Size BOX{600, 220};
constexpr double ASSISTANT_SCALE = 1.2, TEXT_LEFT = 225;

}  // namespace

GatherCompleteModule::GatherCompleteModule() {
    const Point middle = screenSize().centre();
    const auto box = put<Picture>(_root, {.file = "image/common/bg_alert.png",
                                          .insets = Rect{37, 37, 3, 3},
                                          .x = middle.x,
                                          .y = middle.y,
                                          .width = BOX.width,
                                          .height = BOX.height});
    // (225 + 600 - 25) / 2 = 400, the middle of the text, which runs from 225 to 575. The order
    // key is centred on it, and the title stands 20 to its left.
    const double textMiddle = (TEXT_LEFT + BOX.width - 25) / 2;
    put<Picture>(box, {.file = "image/common/img_helperTitle.png", .x = textMiddle - 20, .fromTop = 0});
    // The negative scale across mirrors the figure; the one upwards stays positive, so it still
    // stands on its feet.
    put<SpineMovie>(box,
                    {.file = "skeleton/mishu", .scaleX = -ASSISTANT_SCALE, .scaleY = ASSISTANT_SCALE, .x = 115, .y = 4})
        ->playAction(0, "stand", Play::Loop);
    // 600 - 225 - 25 = 350 wide. The margin of 25 is also part of textMiddle, so the two must
    // change together.
    put<Text>(box, {.text = getLang("world_troop_complete"),
                    .size = 22,
                    .wrap = true,
                    .x = TEXT_LEFT,
                    .fromTop = 55,
                    .width = BOX.width - TEXT_LEFT - 25});
    put<UIPushButton>(
        box, {.name = "close", .skin = "#common/btn_close3.png", .x = BOX.width - 28, .fromTop = 28, .click = [this] {
                  close();
              }});
    put<UIPushButton>(box, goldKey("order", getLang("world_troop_order"),
                                   [this] {
                                       open("ArmyMod", ArmyData{.tabId = ArmyData::TASKS});
                                       // Closing comes last, since it ends the screen to which
                                       // this key belongs.
                                       close();
                                   }))
        ->setPosition({textMiddle, 48});
}

void GatherCompleteModule::doLoad(const LoadData& /*data*/) {
    // Played from here and not from the constructor, so it belongs to each loading of the screen,
    // not to its making.
    addUIShowEffect(_root);
}

SCREEN(GatherCompleteModule)

}  // namespace ovri
