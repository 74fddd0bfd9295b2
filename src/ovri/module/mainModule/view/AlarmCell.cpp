/*
 * Fills a list row with one incoming attack and lets its button lead to the place under attack.
 * show() keeps the position and goThere() reads it only at the tap, so a row that has been given
 * another alarm leads to the newer one.
 */
#include "ovri/module/mainModule/view/AlarmCell.h"

#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/Countdown.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/util/placeText.h"

namespace ovri {

AlarmCell::AlarmCell()
    : ListRow({.icon = "image/wildWorld/troop_attack_icon.png",
               .button = goldKey("go", getLang("main_1010"), [this] { goThere(); }),
               .width = WIDTH,
               .height = PITCH - GAP}),
      _time(putUnder<Countdown>({.first = -1, .size = 16, .image = "#common/progress3.png"})) {}

void AlarmCell::show(const Alarm& alarm) {
    _position = alarm.loc;
    setTitle(getLang("main_1008", verbatim(alarm.name), placeText(alarm.loc)));
    setDetail(getLang("main_1009", verbatim(alarm.atkerName)));
    _time->start(alarm.left(), alarm.timeTtl);
}

void AlarmCell::goThere() const {
    // The alarm holds its place as a single number, while the scene change takes a tile.
    the<WorldManager>().changeScene(SceneId::World, WorldUtil::numToTile(_position));
    close("AlarmMod");
}

}  // namespace ovri
