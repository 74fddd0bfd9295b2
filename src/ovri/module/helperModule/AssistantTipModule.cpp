#include "ovri/module/helperModule/AssistantTipModule.h"

#include <algorithm>

#include "engine/storage.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/InstallManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/manager/goToSite.h"
#include "ovri/module/armyModule/ArmyData.h"
#include "ovri/module/common/layout/kit.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr int GROWN_LEVEL = 25;  // of the control centre: who has come so far may do without hints
constexpr int LAST_LEVEL_WITHOUT_TIPS = 5, LOT_LEVEL = 10, LAST_LEVEL_WITHOUT_GATHERING = 12;
constexpr Point ICON{-42, 386};          // from the lower right corner of the screen
constexpr double ABOVE_THE_PRIZE = 380;  // the chest that waits beside the icon must stay in reach
constexpr double LEAST_WIDTH = 220, TEXT_SIZE = 20, LINK_SIZE = 22;

String hideTipKey() {
    return join(GameDef::ASSISTANT_HIDE_TIP, the<RoleManager>().getRoleId().value_or(0));
}

bool isGuided() {
    return the<GuideManager>().getCurGuideId() != GuideManager::NO_GUIDE;
}

bool isMine(const BuildData& building) {
    constexpr UInt32 FIRST = 7, LAST = 11;
    return building.type >= FIRST && building.type <= LAST;
}

void putLink(Node& bubble, std::string_view key, Point anchor, double x, Callback touched) {
    put<UIRichText>(bubble,
                    {.x = x, .y = 10, .anchor = anchor, .touched = [touched](const String&, Point) { touched(); }})
        ->setTable({RichTextRun{.text = getLang(key),
                                .size = LINK_SIZE,
                                .colour = LABEL_COLOR_1,
                                .underlined = true,
                                .touchable = true,
                                .name = String(key)}});
}

}  // namespace

AssistantTipModule::AssistantTipModule() {
    put<UIPushButton>(_root, {.name = "assistant",
                              .skin = "image/guide/assistant.png",
                              .scale = 0.85,
                              .x = display::width() + ICON.x,
                              .y = ICON.y,
                              .click = [] { open("AssistantMod"); }});
}

void AssistantTipModule::registerAll() {
    addEvent<BuildUpgrateRes>([this](const BuildUpgrateRes& reply) {
        if (isMine(reply.buildData) && reply.buildData.lv == 0) check();
    });
    // The keys of a building's ring may lie under the bubble.
    const auto stepAside = [this](const String& screen, bool visible) {
        if (screen == "BuildCircleMod" && _bubble) _bubble->setVisible(visible);
    };
    addEvent(LOADED, [stepAside](const String& screen) { stepAside(screen, false); });
    addEvent(UNLOADED, [stepAside](const String& screen) { stepAside(screen, true); });
    // Nor may it lie beside what a guide points at.
    addEvent(EventName::ADD_GUIDE, [this] { clear(); });
    addEvent(EventName::BUILD_CONTROL_LEVEL_UP, [this](const BuildData& centre) {
        if (centre.lv == GROWN_LEVEL) return showTip(Tip::Grown);
        const auto& buildings = the<BuildManager>();
        const auto lot = buildings.isUnlockEmptyResource(static_cast<int>(centre.lv));
        // A cancelled upgrade tells of its old level again, whose lot may have been built on.
        if (!lot || buildings.typeOf(*lot) != BUILD_TYPE_EMPTY_LOT || the<RoleManager>().getLevel() < LOT_LEVEL) return;
        _lot = *lot;
        showTip(Tip::EmptyLot);
    });
}

void AssistantTipModule::doLoad(const LoadData& /*data*/) {
    clear();
    check();
}

void AssistantTipModule::clear() {
    _tip = Tip::None;
    hideTip();
}

void AssistantTipModule::check() {
    if (isGuided()) return clear();
    const int level = the<RoleManager>().getLevel();
    const auto& buildings = the<BuildManager>();
    if (buildings.getControlCenterLv() == GROWN_LEVEL && !storage().getBool(hideTipKey())) {
        storage().setBool(hideTipKey(), true);
        return showTip(Tip::Grown);
    }
    if (const Int32 lot = buildings.hasEmptyResource(); lot != 0 && lot != _declinedLot && level >= LOT_LEVEL) {
        _lot = lot;
        return showTip(Tip::EmptyLot);
    }
    const auto troop = the<WorldManager>().hasGatherComplete();
    if (troop && troop != _declinedTroop && level > LAST_LEVEL_WITHOUT_GATHERING) return showTip(Tip::Gathered);
    hideTip();
}

void AssistantTipModule::showTip(Tip tip) {
    if (tip <= _tip || isGuided() || the<RoleManager>().getLevel() <= LAST_LEVEL_WITHOUT_TIPS) return;
    _tip = tip;
    if (_bubble) _bubble->remove();

    // Its texts are short: a line each.
    const auto words = make<Text>(
        Text::Options{.text = getLang(join("main_assistant_tip", static_cast<int>(tip))), .size = TEXT_SIZE});
    const Size size{std::max(words->width() + 40, LEAST_WIDTH), words->height() + 74};
    _bubble = put<Picture>(_root, {.file = "image/guide/guide_bubble.png",
                                   .stretch = true,
                                   .x = display::width() + ICON.x - 44,
                                   .y = ABOVE_THE_PRIZE,
                                   .width = size.width,
                                   .height = size.height,
                                   .anchor = BOTTOM_RIGHT});
    onTap(_bubble, [this] { follow(); });
    _bubble->add(words);
    words->setPosition({20, size.height - 30});

    constexpr std::string_view KNOWN = "main_assistant_known";
    const bool grown = tip == Tip::Grown;
    putLink(*_bubble, grown ? "main_assistant_need" : KNOWN, BOTTOM_LEFT, 20, [this] { decline(); });
    putLink(*_bubble,
            grown                   ? "main_assistant_no_need"
            : tip == Tip::SwitchOff ? "main_assistant_set"
                                    : "main_assistant_go",
            BOTTOM_RIGHT, size.width - 20, [this] { follow(); });
}

/// He has heard it; coming home again is no reason to repeat it.
void AssistantTipModule::decline() {
    if (_tip == Tip::EmptyLot) _declinedLot = _lot;
    if (_tip == Tip::Gathered) _declinedTroop = the<WorldManager>().hasGatherComplete();
    hideTip();
}

void AssistantTipModule::hideTip() {
    if (std::exchange(_tip, Tip::None) == Tip::SwitchOff) {
        the<InstallManager>().systemOption(GameOption::AssistantTips, 0);
    }
    if (const auto bubble = std::exchange(_bubble, nullptr)) bubble->remove();
}

void AssistantTipModule::follow() {
    switch (_tip) {
        case Tip::None: return;
        case Tip::Grown: return showTip(Tip::SwitchOff);
        case Tip::Gathered: open("ArmyMod", ArmyData{.tabId = ArmyData::TASKS}); break;
        case Tip::EmptyLot: goToSite(_lot); break;
        case Tip::SwitchOff: open("InstallGameMod"); break;
    }
    hideTip();
}

SCREEN(AssistantTipModule)

}  // namespace ovri
