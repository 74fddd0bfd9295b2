/*
 * Dresses a building for its upgrade and keeps the offered button up to date. Both buttons lie on
 * the same spot, and refreshBuildState() shows at most one of them, as currentOffer() decides. The
 * countdown calls it with each tick, so the offer can change without a call from outside. The
 * constructor does not start the countdown; the owner has to call refreshTime() for that.
 */
#include "ovri/world/view/UpgradeSite.h"

#include "engine/animation.h"
#include "engine/loop.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/Countdown.h"
#include "ovri/module/language.h"
#include "widgets/UIPushButton.h"

namespace ovri {
namespace {

constexpr double BUTTON_LIFT = 60;  // above the model's head
constexpr Point MINE_LIFT{0, 44};   // the next mine would hide its foot
constexpr double LAST_SECONDS = 2;  // too few to be worth a request
constexpr double SPARK_INTERVAL = 0.5;
constexpr Point BLOCK_START{88, 128}, BLOCK_WAY{34, 17};  // along the crane's jib

void strikeSpark(Node& scaffold) {
    const auto spark = put<Picture>(scaffold, {.x = 1.0 * loop().random(20, 100), .y = 1.0 * loop().random(25, 95)});
    // The spark removes itself after its last frame, so they do not pile up on the scaffold.
    playFrames(spark, "active_light", {.interval = 0.04, .removeAtEnd = true, .additive = true});
}

}  // namespace

UpgradeSite::UpgradeSite(const JianZhuCfg& slot, const JianZhuLeiXingCfg& type, const MoXingCfg& model)
    : _slot(static_cast<UInt16>(slot.id)) {
    putScaffold(type);
    const Point foot = model.footPos + (isMine(type.type) ? MINE_LIFT : Point());
    put<Picture>(
        *this,
        {.file = "image/wildWorld/name_bg.png", .stretch = true, .x = foot.x, .y = foot.y, .width = 130, .height = 28})
        ->setName(TIME_PLATE);
    // The countdown must not be started before the constructor is through: its tick uses _free and
    // _help, which are made further down.
    _time = put<Countdown>(*this, {.x = foot.x, .y = foot.y, .tick = [this](Int64) { refreshBuildState(); }});

    const Point above = model.headPos + Point{0, BUTTON_LIFT};
    _free = putButton("free", above, [this] { the<BuildManager>().reqSpeedUpUpgrade(_slot); });
    _help = putButton("help", above, [this] {
        the<TeamManager>().reqCorpsHelp(_slot, TeamManager::HELP_BUILDING);
        showKey("team_1179");
    });
}

void UpgradeSite::putScaffold(const JianZhuLeiXingCfg& type) {
    const auto [x, y, scale] = type.buildPos;
    // A scale of 0 would make the scaffold vanish, so 0 and less count as 1.
    const auto scaffold =
        put<Picture>(*this, {.file = "image/build/scaffold.png", .scale = scale > 0 ? scale : 1, .x = x, .y = y});
    // The block goes one second out and one second back by the same way, so it never drifts.
    put<Picture>(scaffold, {.file = "image/build/scaffold_block.png", .x = BLOCK_START.x, .y = BLOCK_START.y})
        ->run(forever(sequence({moveBy(1, BLOCK_WAY), moveBy(1, -BLOCK_WAY)})));
    // The lambda takes a plain reference because the action belongs to the scaffold itself: with a
    // Ref the node would keep itself alive.
    scaffold->run(forever(sequence({wait(SPARK_INTERVAL), call([&frame = *scaffold] { strikeSpark(frame); })})));
}

Ref<UIPushButton> UpgradeSite::putButton(const char* name, Point at, Callback click) {
    const String picture = join("image/build/bubble_", name, ".png");
    // `skin` points into `picture`, which therefore has to be a local that outlives this call.
    return put<UIPushButton>(*this,
                             {.name = name, .skin = picture.c_str(), .x = at.x, .y = at.y, .click = std::move(click)});
}

void UpgradeSite::refreshTime() {
    _time->start(the<BuildManager>().timeLeft(_slot), 0);
    // Otherwise the button would show the old offer until the next tick.
    refreshBuildState();
}

std::optional<SpeedUpOffer::Kind> UpgradeSite::currentOffer() const {
    if (the<BuildManager>().secondsLeft(_slot) <= LAST_SECONDS) return std::nullopt;
    return speedUpOffer(_slot).kind;
}

void UpgradeSite::refreshBuildState() {
    using Kind = SpeedUpOffer::Kind;
    const auto before = std::exchange(_offer, currentOffer());
    _help->setVisible(_offer == Kind::Help);
    _free->setVisible(_offer == Kind::Free);
    // This is sent when the offer turns into Free, and not again at each tick while it stays so.
    // `before` is what the last call stored.
    if (_offer == Kind::Free && before != Kind::Free) dispatchEvent(EventName::BUILD_IN_FREE_TIME);
}

}  // namespace ovri
