/*
 * Builds the top strip from two groups that take turns and a part that stays. The home group has
 * the portrait and three figures, the world group the map key and three captioned keys; both use
 * the same places, and changeShowBtn shows one and hides the other. The gauges and the clock hang
 * on the page itself and stay in both scenes. The constructor makes the controls and fills the
 * clock and the portrait, while the numbers wait for updateDatas on load.
 */
#include "ovri/module/mainModule/panel/HeaderPanel.h"

#include "engine/format.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/common/AvatarView.h"
#include "ovri/module/common/DigitRow.h"
#include "ovri/module/screens.h"
#include "ovri/util/NodeUtil.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/Bar.h"
#include "widgets/UIPushButton.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr Point PORTRAIT{46, 45};  // from the upper left corner
constexpr double KEY_X[] = {184, 366, 549}, KEY_FROM_TOP = 19;
constexpr double FIGURE_GAP = 5, WIDEST_FIGURE = 135;
constexpr int FAVOURITES_TAB = 3;

// `place` indexes KEY_X and must be 0, 1 or 2. Both groups use it, so a key of the one lies just
// where a key of the other does.
Ref<UIPushButton> putKey(Node& parent, int place, String name, Callback click) {
    return put<UIPushButton>(parent, {.name = std::move(name),
                                      .skin = "#main/main_alpha.png",
                                      .audioId = NO_SOUND,
                                      .x = KEY_X[place],
                                      .fromTop = KEY_FROM_TOP,
                                      .click = std::move(click)});
}

Ref<DigitRow> putDigits(Node& key, NumType type, double gap) {
    // Anchored at its left edge, which Figure::show relies on when it sets the number beside the
    // icon.
    return put<DigitRow>(key, {.type = type, .gap = {gap, 0}, .height = 22, .anchor = CENTER_LEFT});
}

// `name` names the row and also picks its icon file, as "exp" gives #main/image_exp.png. The tap
// belongs to the whole row, icon and bar together.
Ref<Bar> putGauge(Node& parent, const String& name, const String& colour, double fromTop, Callback tapped) {
    const auto row =
        put<Node>(parent, {.name = name, .fromTop = fromTop, .width = 95, .height = 14, .anchor = CENTER_LEFT});
    onTap(row, std::move(tapped));
    put<Picture>(row, {.file = join("#main/image_", name, ".png"), .x = 11, .y = 7});
    return put<Bar>(row, {.image = join("#main/progress_", colour, ".png"),
                          .background = "#main/progress_bg.png",
                          .padding = {1, 1},
                          .fill = Fill::Clip,
                          .x = 56,
                          .y = 7,
                          .width = 70,
                          .height = 10});
}

}  // namespace

HeaderPanel::HeaderPanel(Borrowed<Node> container) : BasePage(container) {
    // Only the strip and the portrait's corner take touches; the rest of the picture is clear.
    put<Picture>(_root, {.file = "#main/headBg.png", .fromTop = 0, .anchor = TOP_LEFT});
    for (const Size solid : {Size{display::width(), 42}, Size{97, 122}}) {
        put<Node>(_root, {.fromTop = 0, .width = solid.width, .height = solid.height, .anchor = TOP_LEFT})
            ->setTouchEnabled(true);
    }

    putHomeControls();
    putWorldControls();
    _experience = putGauge(*_root, "exp", "blue", 96, [] { the<CommanderManager>().showRoleExpTips(); });
    _energy = putGauge(*_root, "energy", "yellow", 110, [] { the<CommanderManager>().showRoleEnergyTips(); });

    const auto plate = put<Picture>(_root, {.file = "#main/time_bg.png", .fromTop = 121, .anchor = TOP_LEFT});
    _clock = put<DigitRow>(plate, {.type = NumType::Main, .x = 42, .y = 12, .height = 20});

    // These calls use the clock, the portrait and the two groups, so they must come after all of
    // them are made.
    updateSeverTime();
    updateHeadImage();
    changeShowBtn(SceneId::Home);
}

void HeaderPanel::putHomeControls() {
    _home = put<Node>(_root);
    const auto frame = put<Picture>(_home, {.file = "#main/main_head_bg.png", .x = PORTRAIT.x, .fromTop = PORTRAIT.y});
    frame->setName("portrait");
    onTap(frame, {.press = Press::Brighten}, [] { open("CommanderMod"); });
    _portrait = put<AvatarView>(frame, {.side = 0.92 * AvatarView::HEAD_SIDE, .x = 43, .y = 44});
    _levelBox = put<Picture>(
        frame, {.file = "#common/itemNumBg.png", .stretch = true, .x = 80, .y = 6, .anchor = BOTTOM_RIGHT});
    _level = put<Label>(frame, {.size = 18, .x = 78, .y = 16, .anchor = CENTER_RIGHT});

    const auto vip = putKey(*_home, 0, "vip", [] { open("VipMod"); });
    _vip = {put<Picture>(vip, {.file = "#common/vip_name.png"}), putDigits(*vip, NumType::Vip, -5)};
    const auto power = putKey(*_home, 1, "power", [] { open("PowerUpMod"); });
    _power = {put<Picture>(power, {.file = "#main/icon_power.png"}), putDigits(*power, NumType::Main, -1)};
    const auto gold = putKey(*_home, 2, "gold", [] { open("VipRechargeMod"); });
    _gold = {put<Picture>(gold, {.file = "#common/gold.png"}), putDigits(*gold, NumType::Main, -1)};
}

void HeaderPanel::putWorldControls() {
    _world = put<Node>(_root);
    put<UIPushButton>(
        _world, {.name = "smallMap", .skin = "#main/icon_map.png", .x = PORTRAIT.x, .fromTop = PORTRAIT.y, .click = [] {
                     open("SmallWorldMod");
                 }});

    // One name yields both pictures: "skill" needs icon_skill.png and label_skill.png.
    const auto putCaptioned = [this](int place, const String& name, Callback click) {
        const auto key = putKey(*_world, place, name, std::move(click));
        put<Picture>(key, {.file = join("#main/icon_", name, ".png"), .x = -28});
        put<Picture>(key, {.file = join("#main/label_", name, ".png"), .x = 16});
    };
    putCaptioned(0, "search", [] { open("WildNearMod"); });
    putCaptioned(1, "collect", [] { open("FriendsMod", TabData{FAVOURITES_TAB}); });
    putCaptioned(2, "skill", [] { dispatchEvent(EventName::OPEN_SKILL); });
}

// Centres icon, gap and number as one group around x = 0 of the key. With an icon 30 wide and a
// number 65 wide, left is -(30 + 5 + 65) / 2 = -50; the icon's centre goes to -35, and the number
// runs from -15 to 50.
void HeaderPanel::Figure::show(String text) const {
    digits->setText(std::move(text));
    // Shrunk before it is measured, or the pair would be centred by the width of the unshrunk
    // number.
    shrinkToWidth(digits, WIDEST_FIGURE);
    const double left = -(icon->width() + FIGURE_GAP + digits->box().width) / 2;
    icon->setX(left + icon->width() / 2);
    digits->setX(left + icon->width() + FIGURE_GAP);
}

void HeaderPanel::updateDatas() {
    const PlayerData& role = the<RoleManager>().record();
    _experience->setPercent(percent(role.jingYan, role.jingYanMax));
    _energy->setPercent(percent(role.nengLiang, role.nengLiangMax));
    // A negative vip is shown as 0.
    _vip.show(join(std::max<Int64>(role.vip, 0)));
    _power.show(shortNumber(role.zhanDouLi));
    _gold.show(join(role.jinBi));
    _level->setText(join(role.dengJi));
    // Measured after the new text is set. Box and number are both held at their right edges, at 80
    // and 78, so the box grows to the left: a number 20 wide gets a box from 55 to 80, with 3 to
    // spare on the left and 2 on the right.
    _levelBox->setSize({_level->width() + 5, 20});
}

void HeaderPanel::updateSeverTime() {
    _clock->setText(localTime("%Ha%M", serverTime()));  // the picture of "a" is the colon
}

void HeaderPanel::updateHeadImage() {
    const auto& role = the<RoleManager>();
    _portrait->show({.head = role.getHeadId(), .cap = role.getMaoZiId(), .glasses = role.getYanJingId()});
}

void HeaderPanel::changeShowBtn(SceneId scene) {
    // Every scene but Home gets the world controls, so exactly one group is visible after this.
    _home->setVisible(scene == SceneId::Home);
    _world->setVisible(scene != SceneId::Home);
}

}  // namespace ovri
