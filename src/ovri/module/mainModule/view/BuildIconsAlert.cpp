/*
 * Shows the building, production and research queues and the offer of another queue as a column of
 * shortcuts. updateDatas() counts busy and available places, and showQueue() turns them into a
 * countdown, a share or an empty foot, which an offer of free completion or help may then replace.
 * At the end updataPos() hides what is not available and closes the gaps. The countdowns ask the
 * managers again at each tick, so they follow changed times without a refresh.
 */
#include "ovri/module/mainModule/view/BuildIconsAlert.h"

#include "engine/format.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/ResearchManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/buildModule/BuildingData.h"
#include "ovri/module/mainModule/view/QuickIconCell.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

constexpr double PITCH = 70;
constexpr const char *FREE = "image/ArmyTask/free.png", *HELP = "image/ArmyTask/help.png";

double soonest(const std::vector<double>& times) {
    // The 0 for an empty list ends a countdown in QuickIconCell.
    return times.empty() ? 0 : std::ranges::min(times);
}

double nextBuilding() {
    const auto& builds = the<BuildManager>();
    std::vector<double> times;
    for (const BuildData& building : builds.getBuildDatas()) {
        // Idle buildings are left out, or their 0 would win the minimum and end the countdown at
        // once.
        if (building.leftTime != 0) times.push_back(builds.secondsLeft(building.id));
    }
    return soonest(times);
}

std::vector<double> productionTimes() {
    std::vector<double> times;
    for (const auto& factory : the<BuildManager>().getNewArmoryList()) {
        for (const auto& entry : factory.list) {
            // Only units in status 1 are listed, so the length of the list also serves
            // updateDatas() as the number of busy places.
            if (entry.unit.status == 1) times.push_back(entry.left().seconds());
        }
    }
    return times;
}

double nextTechnology() {
    const ResearchListInfo* tech = the<ResearchManager>().runningTech();
    // With 600 in total and begun 450 ago, 150 are left. An overdue technology gives a negative
    // number, which the countdown treats like 0.
    return tech ? tech->totalTime - (serverTime() - tech->beginTime) : 0;
}

/// A full queue counts down to its next free place; any other tells how many are in use.
void showQueue(QuickIconCell& cell, Int64 busy, Int64 places, std::function<double()> secondsLeft) {
    // The badge counts the free places: 2 busy of 3 give a badge of 1 and the share 2/3, while 3
    // of 3 give 0 and the countdown.
    cell.setStackValue(places - busy);
    if (busy >= places) return cell.showCountdown(std::move(secondsLeft));
    busy > 0 ? cell.showShare(join(busy), join(places)) : cell.showNothing();
}

void openFirstFactory() {
    const auto factories = the<BuildManager>().getNewArmoryList();
    if (factories.empty()) return;
    const Int32 slot = factories.front().id;
    const auto place = std::ranges::find(BuildManager::FACTORIES, slot) - std::begin(BuildManager::FACTORIES);
    // The index counts from 1, so the first entry of FACTORIES gets 1.
    open("ArmoryMod", BuildingData{.id = slot, .index = static_cast<int>(place) + 1});
}

}  // namespace

BuildIconsAlert::BuildIconsAlert(const Options& options) : Node(options) {
    const auto putCell = [this](const char* name, const char* picture, Callback click) {
        return put<QuickIconCell>(
            *this, {.name = name, .image = join("#main/quick_newIcon_", picture, ".png"), .click = std::move(click)});
    };
    _build = putCell("quickBuild", "build", [] { open("QuickBuildMod"); });
    _produce = putCell("produceArmory", "armory", openFirstFactory);
    _research = putCell("scientific", "keYan", [] { open("ResearchMod", TabData{1}); });
    _buy = putCell("buyQueue", "buyQueue", [] { the<BuildManager>().offerQueue("BuildIconCell:onBuy"); });
}

void BuildIconsAlert::updateDatas() {
    const auto& builds = the<BuildManager>();
    const auto& research = the<ResearchManager>();
    const PlayerData& role = the<RoleManager>().record();

    const int busy = builds.busyQueues();
    // The places are the sum of busy and free ones, so the queue is full when none is free.
    showQueue(*_build, busy, busy + builds.getFreeListNum(), nextBuilding);
    const auto activity = builds.getBuildState();
    // Offers have to follow showQueue(), because whatever is shown last at the foot replaces what
    // was there.
    if (activity == BuildManager::Activity::Free) _build->showOffer(FREE);
    if (activity == BuildManager::Activity::Help) _build->showOffer(HELP);

    // Each factory that has been built, that is, with a level above 0, gives one place.
    const auto factories =
        std::ranges::count_if(BuildManager::FACTORIES, [&](Int32 slot) { return builds.levelOf(slot) > 0; });
    showQueue(*_produce, std::ssize(productionTimes()), factories, [] { return soonest(productionTimes()); });

    showQueue(*_research, research.getCurListNum(), role.keJiDL, nextTechnology);
    if (research.isTechCanHelp()) _research->showOffer(HELP);

    _buy->setStackValue(builds.queuesOnSale());
    updataPos();
}

void BuildIconsAlert::updataPos() {
    const auto& builds = the<BuildManager>();
    _build->setVisible(the<RoleManager>().getLevel() >= commonSettings().kuaisu_open);
    _produce->setVisible(builds.getTaskBuildObjByType(BUILD_TYPE_TANK_FACTORY).has_value());
    _research->setVisible(builds.getTaskBuildObjByType(BUILD_TYPE_RESEARCH).has_value());
    _buy->setVisible(builds.moreQueuesExist());

    int shown = 0;
    for (const auto& cell : {_build, _produce, _research, _buy}) {
        // The counter rises only for visible cells. With research hidden, the other three stand at
        // 0, -70 and -140.
        if (cell->visible()) cell->setY(-PITCH * shown++);
    }
}

}  // namespace ovri
