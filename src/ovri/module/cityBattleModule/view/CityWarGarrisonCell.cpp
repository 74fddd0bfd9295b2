#include "ovri/module/cityBattleModule/view/CityWarGarrisonCell.h"

#include "ovri/manager/LoginManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/language.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/teamModule/askAsMember.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {
namespace {

constexpr double KEY_WIDTH = 146, KEY_HEIGHT = 46, KEY_OFFSET = 26;

}  // namespace

CityWarGarrisonCell::CityWarGarrisonCell(int cityPos)
    : ListRow({.width = WIDTH, .height = 120 - GAP}),
      _cityPos(cityPos),
      _btnTop(putAside<UIPushButton>({.name = "top",
                                      .text = getLang("main_1015"),
                                      .icon = "#common/arrow_up.png",
                                      .iconAt = {-52, 0},
                                      .labelOffset = {13, 0},
                                      .y = KEY_OFFSET,
                                      .width = KEY_WIDTH,
                                      .height = KEY_HEIGHT,
                                      .click = [this] { onTopClick(); }})),
      _sendBack(putAside<UIPushButton>({.name = "sendBack",
                                        .text = getLang("main_1014"),
                                        .y = -KEY_OFFSET,
                                        .width = KEY_WIDTH,
                                        .height = KEY_HEIGHT,
                                        .click = [this] { onSendBackClick(); }})) {
    putIcon<Picture>({.file = "image/common/install_headBg.png"});
    _head = putIcon<AvatarView>({});
}

bool CityWarGarrisonCell::defends() const {
    return _garrison.state == GARRISON_DEFENDING;
}

void CityWarGarrisonCell::show(const FriendGarrison& garrison, bool isFirst) {
    _garrison = garrison;
    _head->show({.head = garrison.headId});
    setTitle(join(verbatim(garrison.roleName), " Lv.", garrison.lv));
    _btnTop->setButtonImageAll(defends() ? BUTTON_RED : BUTTON_BLUE);
    _btnTop->setButtonLabelString(getLang(defends() ? "main_1013" : "main_1015"));

    const bool isHere = defends() || static_cast<double>(garrison.arrivalTime) <= serverTime();
    _btnTop->setVisible(isHere && !isFirst);
    _sendBack->setVisible(isHere);
    cancel("arrival");
    if (isHere) return setDetail(getLang("main_1016"), Text::GOOD.colour);
    every("arrival", 1, {.delay = 0}, [this] { showArrival(); });
}

/// One that arrives before the player's eyes can be moved up at once. Sending it home waits for the server's news.
void CityWarGarrisonCell::showArrival() {
    const double left = static_cast<double>(_garrison.arrivalTime) - serverTime();
    if (left > 0) return setDetail(getLang("main_1018", formatTime(left)));
    cancel("arrival");
    setDetail(getLang("main_1016"), Text::GOOD.colour);
    _btnTop->setVisible(true);
}

void CityWarGarrisonCell::onTopClick() const {
    if (!the<TeamManager>().checkLeader()) return;
    the<WorldManager>().reqSetGarrisonState(_garrison.id, defends() ? GARRISON_STANDING_BY : GARRISON_DEFENDING,
                                            GARRISON_IN_CITY, _cityPos);
}

void CityWarGarrisonCell::onSendBackClick() const {
    if (!the<TeamManager>().checkLeader()) return;
    askAsMember(
        {.type = "CityWarGarrisonCell:onSendBackClick", .text = getLang("main_1019"), .today = true},
        [id = _garrison.id, pos = _cityPos] { the<WorldManager>().reqRepatriateGarrison(id, GARRISON_IN_CITY, pos); });
}

}  // namespace ovri
