/*
 * Shows the player's avatar, VIP number, name, level, experience and energy, with taps that lead
 * to changing or explaining them. The constructor creates the widgets once, and updateDatas fills
 * them from the role record. It also starts a one-second timer that runs showEnergy for the
 * countdown to the next refill. showEnergy cancels that timer once the refill time has passed, so
 * the countdown resumes only with another updateDatas.
 */
#include "ovri/module/commanderModule/view/CommanderInfoView.h"

#include "ovri/data/CommanderTables.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/InstallManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/AvatarView.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/common/DigitRow.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/screens.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/util/TimeFormat.h"
#include "widgets/Bar.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr double AVATAR_X = 74, LEFT = 146, KEY_X = 586;
constexpr double NAME_Y = 120, EXPERIENCE_Y = 76, ENERGY_Y = 36;

// One card of any kind in RENAME_ITEMS is enough to open the screen; with none, only a message
// appears.
void onRename() {
    const auto isOwned = [](Int64 card) { return the<BagManager>().getBaseItemAmount(card) > 0; };
    std::ranges::any_of(InstallManager::RENAME_ITEMS, isOwned) ? open("InstallNameMod") : showKey("install_1006");
}

// Puts a caption and its bar at the same height. Both gauges are made here, so a change of
// position or size applies to the two alike.
Ref<Bar> putGauge(Node& view, const String& name, const String& caption, const String& image, double y,
                  Callback touched) {
    put<Text>(view, {.text = caption, .x = LEFT, .y = y});
    return put<Bar>(view, {.name = name,
                           .image = image,
                           .labelSize = 16,
                           .x = 372,
                           .y = y,
                           .width = 356,
                           .height = 24,
                           .touched = std::move(touched)});
}

}  // namespace

CommanderInfoView::CommanderInfoView(const Options& options) : Node(options) {
    putPlate(*this, {WIDTH, HEIGHT});
    putAvatar();
    _name = put<Text>(*this, {.style = Text::TITLE, .size = 24, .x = LEFT + 48, .y = NAME_Y, .width = 280});
    put<UIPushButton>(
        *this, {.name = "rename", .skin = "image/player/rename.png", .x = LEFT + 19, .y = NAME_Y, .click = onRename});
    _level = put<Text>(*this, {.size = 24, .align = Align::Right, .x = WIDTH - 22, .y = NAME_Y, .width = 126});

    _experience = putGauge(*this, "experienceBar", getLang("commander_exp_text"), "#common/progress4.png", EXPERIENCE_Y,
                           [] { the<CommanderManager>().showRoleExpTips(); });
    _energy = putGauge(*this, "energyBar", getLang("commander_energy_text"), "#common/progress2.png", ENERGY_Y,
                       [] { the<CommanderManager>().showRoleEnergyTips(); });
    put<UIPushButton>(*this,
                      {.name = "buyEnergy", .skin = "#common/btn_add.png", .x = KEY_X, .y = ENERGY_Y + 4, .click = [] {
                           the<CommanderManager>().checkBuyEnergy();
                       }});
}

// The avatar and the small change mark are children of the background picture, which takes the tap
// for the whole and whose centre places the avatar. The VIP row below is put on the view itself
// and lies outside that tap.
void CommanderInfoView::putAvatar() {
    const auto back = put<Picture>(*this, {.file = "image/common/install_headBg.jpg", .x = AVATAR_X, .y = 92});
    back->setName("changeHead");
    onTap(back, {.press = Press::Brighten}, [] { open("InstallPhotoMod"); });
    const Point middle = back->size().centre();
    _avatar = put<AvatarView>(back, {.x = middle.x, .y = middle.y});
    put<Picture>(back, {.file = "image/player/changeHeadPic.jpg", .x = back->width() - 10, .y = 10});

    const auto vip = put<ButtonRow>(*this, {.gap = 2, .x = AVATAR_X, .y = 24});
    put<Picture>(vip, {.file = "#common/vip_name.png"});
    _vip = put<DigitRow>(vip, {.type = NumType::Chat_vip, .gap = {-3, 0}});
}

void CommanderInfoView::updateDatas() {
    const PlayerData& role = the<RoleManager>().record();
    AvatarPieces pieces = ownAvatar();
    // The pendant is cleared in this local value just before it is shown, so this view draws the
    // avatar without one.
    pieces.pendant = 0;
    _avatar->show(pieces);
    // A negative VIP value is shown as 0.
    _vip->setNumber(std::max<Int64>(role.vip, 0));
    _name->setText(verbatim(role.jueSeMing));
    _level->setText(join("等级：", role.dengJi));
    _experience->setPercent(percent(role.jingYan, role.jingYanMax));
    _experience->setLabel(join(shortNumber(role.jingYan), "/", shortNumber(role.jingYanMax)));
    // The timer is started before the direct call on purpose: if the refill time has already
    // passed, showEnergy cancels the timer again at once. The direct call also spares the label a
    // wait for the first tick.
    every("updateEnergyTime", 1, [this] { showEnergy(); });
    showEnergy();
}

void CommanderInfoView::showEnergy() {
    const PlayerData& role = the<RoleManager>().record();
    _energy->show(role.nengLiang, role.nengLiangMax);
    // The server's last whole second may still lie ahead here.
    const double passed = std::max(std::floor(serverTime()) - role.nengLiangTime, 0.0);
    // With a server time of 1000.7 and a last refill at 990, 1000 - 990 = 10 seconds have passed,
    // and that much is taken off REFILL_SECONDS. A refill stamped 1001 would give -1; the floor of
    // 0 keeps the countdown from exceeding the full time.
    const double left = NengLiangCfg::REFILL_SECONDS - passed;
    // Exactly 0 is still shown, and the timer ends on the tick after it. Returning here leaves the
    // gauge as show() set it above, without a countdown.
    if (left < 0) return cancel("updateEnergyTime");
    _energy->setLabel(join(role.nengLiang, "/", role.nengLiangMax, "(", formatColonTime(left), ")"));
}

}  // namespace ovri
