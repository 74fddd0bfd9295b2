/*
 * Draws the small card of one map place into a popup, from top to bottom: portrait, name, facts
 * and keys. doLoad() stores the place first, because the drawing methods and the key handlers all
 * read it from _place. What is drawn depends on whether the place is a base, pirates or something
 * else, and for a base also on whether it is the player's own. The card asks for no data and is
 * not redrawn, so it shows what was known when it opened.
 */
#include "ovri/module/wildInfoModule/WildInfoModule.h"

#include "ovri/manager/FriendsManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/AvatarView.h"
#include "ovri/module/common/DigitRow.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/common/ModelView.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/language.h"
#include "ovri/module/wildInfoModule/placeActions.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/util/WorldUtil.h"
#include "ovri/util/placeText.h"

namespace ovri {
namespace {

constexpr double WIDTH = 610;
constexpr double HEAD_X = 80, HEAD_TOP = 150, MODEL_SIDE = 88;
constexpr double TEXT_X = 170, NAME_TOP = 115, FACTS_TOP = 150;
constexpr double KEYS_TOP = 270;
constexpr Size FACT_PITCH{235, 32}, KEY_PITCH{185, 88};
constexpr int KEYS_IN_ROW = 3;

struct CardKey {
    const char* name;  // its icon is named after it
    const char* label;
    std::function<void(Node& key)> action;
};

}  // namespace

void WildInfoModule::doLoad(const LoadData& data) {
    const auto* place = data.as<MapPlace>();
    // Without a MapPlace there is nothing to draw, so the window closes before a popup is made.
    if (!place) return close();
    _place = *place;

    // isOthersBase() reads _place, which must be set by now. Another player's base has four or
    // five keys and so a second row, which begins at 270 + 88 = 358 and would not fit into a
    // height of 338.
    Popup& box = popup({.title = getLang("world_info_title"), .width = WIDTH, .height = isOthersBase() ? 438. : 338.});
    put<Picture>(box, {.file = "#common/bg11.jpg", .x = WIDTH / 2, .fromTop = 90, .anchor = TOP_CENTER});
    putPortrait(box);
    putName(box);
    putFacts(box);
    putKeys(box);
    if (_place.info.isPirates()) put<HelpButton>(box, {.help = "zzdahd", .boxWidth = 600, .x = 550, .y = 188});
}

// The player's own base gives false, which leaves it with the share and collect keys alone.
bool WildInfoModule::isOthersBase() const {
    return _place.info.isBase() && _place.info.playerId != the<RoleManager>().getRoleId();
}

void WildInfoModule::putPortrait(Popup& box) const {
    const MapObjectInfo& info = _place.info;
    put<Picture>(box, {.file = "image/common/install_headBg.jpg", .x = HEAD_X, .fromTop = HEAD_TOP});
    if (info.isBase()) {
        // A base may come without its details. An empty record then stands in, so the avatar is
        // still built, from default pieces.
        const MapViewData base = info.base.value_or(MapViewData{});
        put<AvatarView>(
            box,
            {.pieces = {base.head, base.touBianKuang, base.maoZi, base.yanJing}, .x = HEAD_X, .fromTop = HEAD_TOP});
    } else if (info.isPirates()) {
        put<Picture>(box, {.file = "image/wildWorld/wild_pirate_icon.png", .x = HEAD_X, .fromTop = HEAD_TOP});
    } else {
        put<ModelView>(
            box,
            {.model = info.waixing_id, .x = HEAD_X, .fromTop = HEAD_TOP, .width = MODEL_SIDE, .height = MODEL_SIDE});
    }
}

void WildInfoModule::putName(Popup& box) const {
    const MapObjectInfo& info = _place.info;
    const auto name = put<Text>(box, {.text = join(verbatim(info.name), info.isBase() ? " Lv." : "  Lv.", info.lv),
                                      .style = Text::NAME,
                                      .size = 22,
                                      .x = TEXT_X,
                                      .fromTop = NAME_TOP});
    constexpr double NAME_ROOM = 310;
    // The badge is placed from the name's width, so a long name has to be narrowed before that. At
    // 310 the badge starts at 170 + 310 + 20 = 500, still inside the card's 610.
    if (name->width() > NAME_ROOM) name->setSize({NAME_ROOM, 0});
    if (!info.isBase()) return;
    const auto badge = put<Picture>(box, {.file = "image/common/cm_but_vip_normal.png",
                                          .x = TEXT_X + name->width() + 20,
                                          .fromTop = NAME_TOP,
                                          .anchor = CENTER_LEFT});
    // A base without details shows VIP 0.
    put<DigitRow>(badge, {.text = join(info.base ? info.base->vip : 0),
                          .type = NumType::Vip,
                          .gap = {-3, 0},
                          .x = badge->width() + 2,
                          .y = badge->height() / 2,
                          .height = 20,
                          .anchor = CENTER_LEFT});
}

void WildInfoModule::putFacts(Popup& box) const {
    // The position is known for every place, so it is the one fact that needs no base details.
    std::vector<String> facts{getLang("world_info_2", placeText(_place.pos))};
    if (const auto& base = _place.info.base) {
        // The braces copy facts.front() before the assignment replaces the vector, so the position
        // survives and becomes the second fact.
        facts = {getLang("world_info_1", legionNameOf(*base)), facts.front(),
                 getLang("world_info_3", rankNameOf(*base)), getLang("world_info_4", shortNumber(base->power))};
    }
    for (int i = 0; const String& fact : facts) {
        const auto [line, column] = std::div(i++, 2);
        const double x = TEXT_X + column * FACT_PITCH.width;
        // The right column is cut at the card's edge: at x = 405 only 205 remain, less 10 makes
        // 195, while the left column gets 235 - 10 = 225.
        put<Text>(box, {.text = fact,
                        .size = 20,
                        .x = x,
                        .fromTop = FACTS_TOP + line * FACT_PITCH.height,
                        .width = std::min(FACT_PITCH.width, WIDTH - x) - 10});
    }
}

void WildInfoModule::putKeys(Popup& box) const {
    std::vector<CardKey> keys{{"share", "common_10024", [this](Node& key) { sharePlace(_place, key); }},
                              {"collect", "common_10004", [this](Node&) { open("CollectedMod", _place); }}};
    if (isOthersBase()) {
        const Int64 owner = _place.info.playerId;
        keys.push_back({"chat", "world_detial_chat", [this](Node&) { chatWith(_place.info); }});
        keys.push_back({"mail", "world_sendMail", [this](Node&) { writeTo(_place.info); }});
        // Friendship is looked up once, while the card is drawn. Adding the player later does not
        // take this key away.
        if (!the<FriendsManager>().isMyFriends(owner)) {
            keys.push_back(
                {"add_friend", "world_detial_add_friend", [owner](Node&) { the<FriendsManager>().tryToAdd(owner); }});
        }
    }
    const int inRow = std::min(static_cast<int>(keys.size()), KEYS_IN_ROW);
    // Centres the first row. Two keys start at (610 - 185) / 2 = 212.5, three at (610 - 370) / 2 =
    // 120. A second row uses the same start, so five keys leave its right end empty.
    const double firstX = (WIDTH - KEY_PITCH.width * (inRow - 1)) / 2;
    for (int i = 0; const CardKey& key : keys) {
        const auto [line, column] = std::div(i++, inRow);
        const auto button = put<UIPushButton>(box, {.name = key.name,
                                                    .text = getLang(key.label),
                                                    .icon = join("image/wildWorld/icon_", key.name, ".png"),
                                                    .iconAt = {-40, 0},
                                                    .labelOffset = {30, 0},
                                                    .x = firstX + column * KEY_PITCH.width,
                                                    .fromTop = KEYS_TOP + line * KEY_PITCH.height});
        // The action is copied because the keys vector ends with this method. The button is passed
        // as a plain pointer, since its own handler holding a Ref to it would be a button that
        // holds itself.
        button->onButtonClicked([action = key.action, button = button.get()] { action(*button); });
    }
}

SCREEN(WildInfoModule)

}  // namespace ovri
