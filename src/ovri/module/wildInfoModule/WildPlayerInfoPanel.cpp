/*
 * Draws the large card around the middle of a circle: look, plate, ring keys and attack key.
 * updateData() is the entry; it sets _place, which the other methods and the key handlers read,
 * and then rebuilds everything under one content node. Friendship is the exception:
 * showFriendship() rewrites a single label in place. Which keys appear depends on whether the
 * object is the player's own base, another base, pirates or something else.
 */
#include "ovri/module/wildInfoModule/WildPlayerInfoPanel.h"

#include "ovri/manager/FriendsManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/manager/mapOrders.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/ModelView.h"
#include "ovri/module/language.h"
#include "ovri/module/pirateModule/PirateData.h"
#include "ovri/module/screens.h"
#include "ovri/module/wildInfoModule/WildAttackBlock.h"
#include "ovri/module/wildInfoModule/WildPlayerDetailPanel.h"
#include "ovri/module/wildInfoModule/placeActions.h"
#include "ovri/util/Angles.h"
#include "widgets/Bar.h"

namespace ovri {
namespace {

// All is placed from the middle of the circle.
constexpr double CIRCLE_Y = -60, KEY_RADIUS = 215, CARD_Y = 310, PROSPERITY_Y = 165;

// Gives the model to show: the object's own if it is no base, else one from the looks table for
// the base's fanRongLv. A fanRong of exactly 0 selects feixu_id, above that waixing_id. Without a
// table row the model is 0.
Int64 lookOf(const MapObjectInfo& info) {
    if (!info.base) return info.waixing_id;
    const WanJiaJiDiCfg* looks = the<WorldManager>().getJiDiAvatarCfg(info.base->fanRongLv);
    if (!looks) return 0;
    return info.base->fanRong == 0 ? looks->feixu_id : looks->waixing_id;
}

}  // namespace

void WildPlayerInfoPanel::updateData(const WildPlayerInfoData& subject) {
    _place = subject.place();
    // The label goes with the old content. Clearing it keeps showFriendship() from writing to a
    // dead label when the new object has no friend key.
    _friendLabel = nullptr;
    if (_content) _content->dispose();
    _content = put<Node>(_root, {.y = CIRCLE_Y});

    put<WildPlayerDetailPanel>(_content, {.place = _place, .y = CARD_Y});
    putLook();
    // A tutorial object gets no ring keys, so only the attack key remains.
    if (!subject.posInfo.isFake) putKeys();
    if (!isOwnBase()) put<WildAttackBlock>(_content, {.subject = subject, .y = -KEY_RADIUS});
    showPage();
}

// Compares positions, not player ids, so _place has to be set before this is asked.
bool WildPlayerInfoPanel::isOwnBase() const {
    return _place.pos == the<WorldManager>().getSelfPos();
}

void WildPlayerInfoPanel::putLook() {
    put<Picture>(_content, {.file = "image/wildWorld/info_circle.png"})->setTouchEnabled(true);
    put<ModelView>(_content, {.model = lookOf(_place.info), .width = 220, .height = 190});
    const auto& base = _place.info.base;
    if (!base) return;
    put<Text>(_content, {.text = getLang("world_fanRong", base->fanRong, base->fanRongMax),
                         .size = 20,
                         .align = Align::Centre,
                         .y = PROSPERITY_Y + 28});
    put<Bar>(_content, {.percent = percent(base->fanRong, base->fanRongMax), .y = PROSPERITY_Y});
}

void WildPlayerInfoPanel::putKeys() {
    using enum Tone;
    const MapObjectInfo& info = _place.info;
    putKey("share", "common_10024", Blue, 180, [this](Node& key) { sharePlace(_place, key); });
    // The player's own base ends here with two keys, share at the left and guard at the right.
    if (isOwnBase()) {
        putKey("guard", "world_guard_label", Blue, 0, [](Node&) { open("ArmyMod"); });
        return;
    }
    putKey("detect", "world_detect_label", Red, 0,
           [this](Node&) { askToScout(_place, "WildAttackInfoPanel:onDetectClick"); });
    putKey("collect", "common_10004", Blue, 215, [this](Node&) { open("CollectedMod", _place); });
    // Only type 10 gets this key; 11 and 12 pass isPirates() but not this test. It shares the
    // angle -35 with the friend key, which cannot clash because that one is for bases.
    if (info.type == MapObjectInfo::PIRATES)
        putKey("fight_info", "world_war_info", Red, -35, [this](Node&) { open("PirateMod", PirateData{_place.pos}); });
    if (!info.isBase()) return;
    putKey("mail", "world_sendMail", Blue, 145, [this](Node&) { writeTo(_place.info); });
    putKey("chat", "world_detial_chat", Blue, 35, [this](Node&) { chatWith(_place.info); });
    // The label starts with the text for a stranger, and showFriendship() puts it right straight
    // away.
    _friendLabel = putKey("add_friend", "friend_1023", Blue, -35, [this](Node&) { toggleFriend(); });
    showFriendship();
}

Ref<Text> WildPlayerInfoPanel::putKey(const char* icon, const char* label, Tone tone, double angle,
                                      std::function<void(Node&)> action) {
    // Turns the point (215, 0) by the angle: 0 leaves it at the right end, 180 brings it to x =
    // -215.
    const Point at = getRotationPoint(angle, {KEY_RADIUS, 0});
    const bool red = tone == Tone::Red;
    const auto key =
        put<UIPushButton>(_content, {.name = icon,
                                     .skin = red ? "image/wildWorld/btn_detect.png" : "image/wildWorld/btn_info.png",
                                     .icon = join("image/wildWorld/icon_", icon, ".png"),
                                     .x = at.x,
                                     .y = at.y});
    key->onButtonClicked([action, key = key.get()] { action(*key); });
    // The label is a sibling of the key, placed 52 below its centre, and is returned so that the
    // caller can change its text later.
    return put<Text>(_content, {.text = getLang(label),
                                .style = {18, red ? LABEL_COLOR_RED : LABEL_COLOR_BLUE},
                                .align = Align::Centre,
                                .x = at.x,
                                .y = at.y - 52});
}

// Friend replies can arrive before anything is drawn or while the card shows something other than
// a foreign base. There is no label then, and nothing to do.
void WildPlayerInfoPanel::showFriendship() {
    if (!_friendLabel) return;
    _friendLabel->setText(
        getLang(the<FriendsManager>().isMyFriends(_place.info.playerId) ? "friend_1024" : "friend_1023"));
}

// Adding goes ahead at once, removing waits for the player's consent. The label is not changed
// here but when the reply reaches the module. The alert's handler holds the id by value, so it
// keeps its meaning even if the panel has since moved on to another object.
void WildPlayerInfoPanel::toggleFriend() const {
    const Int64 id = _place.info.playerId;
    if (!the<FriendsManager>().isMyFriends(id)) return void(the<FriendsManager>().tryToAdd(id));
    showAlert({.type = "WildPlayerDetailPanel.toRemoveFriends",
               .text = getLang("friend_1025", verbatim(_place.info.name)),
               .today = true},
              [id] { the<FriendsManager>().reqFriendsDeleteReq(id); });
}

}  // namespace ovri
