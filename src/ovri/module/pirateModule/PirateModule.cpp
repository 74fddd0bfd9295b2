/*
 * Shows a fight for a stronghold as two lists of fighters and a bar of strength. doLoad asks for
 * the state of the war at a position, and each MapPirateWarSituationRsp then replaces both lists
 * and restarts the estimate of the strength. Between replies a clock of one second counts the
 * strength down from the last reported figures. doUnLoad stops the clock, empties the lists and
 * tells the server that the panel is closed.
 */
#include "ovri/module/pirateModule/PirateModule.h"

#include "ovri/data/WorldTables.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/language.h"
#include "ovri/module/pirateModule/PirateData.h"
#include "ovri/module/wildInfoModule/MapPlaceData.h"

namespace ovri {
namespace {

using Side = PirateCell::Side;

constexpr Int16 DESTROYED = 3;
constexpr double LIST_WIDTH = 310, LIST_TOP = 230, RIM = 5;
constexpr std::string_view CLOCK = "clock";

// Looks first at what the position itself holds, then at the object seen there, which counts only
// if its type is PIRATES. The result can be null, so callers have to check it.
const HaiDaoCfg* piratesAt(int pos) {
    const auto& world = the<WorldManager>();
    if (const HaiDaoCfg* settled = world.getPosInfo(pos).pirate) return settled;
    const MapViewData* seen = world.getViewPlayer(pos);
    return seen && seen->type == MapObjectInfo::PIRATES ? world.getHaiDaoById(seen->playerId) : nullptr;
}

/// A member of a legion is on the side that his legion leads, anybody else where he fights himself.
bool isOwnSide(const std::vector<MapViewData>& fighters) {
    const auto& role = the<RoleManager>();
    // The first in the list stands for the whole side, so an empty side is never the legion's own.
    if (role.isInGroup()) return !fighters.empty() && fighters.front().junTuanId == role.getGroupId();
    return std::ranges::any_of(fighters, [&](const MapViewData& each) { return each.playerId == role.getRoleId(); });
}

std::vector<PirateFighter> fightersOf(const std::vector<MapViewData>& players, bool hostile) {
    std::vector<PirateFighter> fighters;
    for (const MapViewData& player : players) fighters.push_back({player, hostile ? COLOR_RED : COLOR_2});
    return fighters;
}

}  // namespace

void PirateModule::registerAll() {
    addEvent<MapPirateWarSituationRsp>([this](MapPirateWarSituationRsp& war) {
        showFighters(war);
        followStrength(war.pirateInfo);
    });
}

void PirateModule::initUI() {
    hideBottomBg();
    _strength = put<Bar>(_root, {.name = "strength",
                                 .image = "#common/progress3.png",
                                 .padding = {3, 4.5},
                                 .labelSize = 20,
                                 .x = display::cx(),
                                 .fromTop = 120,
                                 .width = 584,
                                 .height = 25});
    _defenders = putSide(Side::Defender, "image/wildWorld/pirate_def_bg.jpg", RIM);
    _attackers = putSide(Side::Attacker, "image/wildWorld/pirate_atk_bg.jpg", display::width() - RIM - LIST_WIDTH);
}

// The heading ends RIM above LIST_TOP and the list begins at LIST_TOP: its height is the display's
// less 235, and it stands 5 above the bottom edge.
Ref<PirateModule::FighterList> PirateModule::putSide(Side side, const char* heading, double x) {
    put<Picture>(_root, {.file = heading, .x = x, .fromTop = LIST_TOP - RIM, .anchor = BOTTOM_LEFT});
    const char* nobody = side == Side::Defender ? "world_pirate_beaten" : "world_pirate_left_alone";
    auto list = put<FighterList>(_root, {.empty = getLang(nobody),
                                         .x = x,
                                         .y = RIM,
                                         .width = LIST_WIDTH,
                                         .height = display::height() - LIST_TOP - RIM,
                                         .anchor = BOTTOM_LEFT});
    list->makeCell = [side] { return make<PirateCell>(side); };
    return list;
}

void PirateModule::doLoad(const LoadData& data) {
    const auto* given = data.as<PirateData>();
    // Opened without a PirateData, the window falls back on the default position of that struct.
    const int pos = (given ? *given : PirateData{}).pos;
    const HaiDaoCfg* pirates = piratesAt(pos);
    setTitle(getLang("world_pirate_title", pirates ? pirates->name : ""));
    // A full bar stands in until the reply brings real figures.
    showStrength(100);
    the<WorldManager>().reqPirateWarInfo(pos);
}

void PirateModule::doUnLoad(const LoadData&, Unload) {
    // The clock would otherwise go on writing to the bar after the window is closed.
    cancel(CLOCK);
    showFighters({});
    the<WorldManager>().reqClosePiratePanel();
}

void PirateModule::showFighters(const MapPirateWarSituationRsp& war) {
    // Attacking takes precedence if the player is found on both sides. The side opposite his own
    // is shown in red; if he is on neither, both get COLOR_2.
    const bool attacks = isOwnSide(war.atkTroopList), defends = !attacks && isOwnSide(war.defTroopList);
    auto attackers = fightersOf(war.atkTroopList, defends);
    // The wait belongs to the head of the queue alone; the other attackers keep an empty
    // nextAttack.
    if (!attackers.empty()) attackers.front().nextAttack = TimeLeft::fromNow(war.waitTime);
    // The sources hold their own copies of the fighters, because the lists may ask again when the
    // reply is gone.
    _attackers->source = [attackers] { return attackers; };
    _defenders->source = [defenders = fightersOf(war.defTroopList, attacks)] { return defenders; };
    for (const auto& list : {_defenders, _attackers}) list->reload(Keep::Place);
}

void PirateModule::followStrength(const PirateInfo& pirates) {
    // hpCur is subtracted, so it counts as strength already lost: hpMax 1000 and hpCur 400 leave
    // 600.
    const double total = pirates.hpMax, left = total - pirates.hpCur, speed = pirates.hpSpeed;
    // Ends the countdown of the previous report, whether or not a new one follows.
    cancel(CLOCK);
    // Without speed nothing changes until the next report, so one drawing is enough and no clock
    // is started.
    if (speed == 0) return showStrength(pirates.status == DESTROYED ? 0 : percent(left, total));
    // Counts from the moment of the report rather than subtracting tick by tick, so late ticks do
    // not add up to an error. With 600 of 1000 left and speed 50, the first tick gives 550, the
    // next 550 - 50 = 500, and the twelfth reaches 0 and ends the clock.
    every(CLOCK, 1, {.delay = 0}, [=, this, since = now()] {
        // What is shown holds at the end of this second.
        const double rest = left - speed * (std::round(now() - since) + 1);
        showStrength(percent(rest, total));
        if (rest <= 0) cancel(CLOCK);
    });
}

void PirateModule::showStrength(double percent) {
    _strength->setPercent(percent);
    // The label drops the fraction while the bar keeps it: 55.9 is written as 55.
    _strength->setLabel(getLang("world_pirate_left_hp", static_cast<int>(percent)));
}

SCREEN(PirateModule)

}  // namespace ovri
