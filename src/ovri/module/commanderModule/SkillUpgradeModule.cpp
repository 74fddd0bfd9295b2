#include "ovri/module/commanderModule/SkillUpgradeModule.h"

#include "engine/animation.h"
#include "engine/format.h"
#include "ovri/core/addEvents.h"
#include "ovri/core/requestOnce.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/StoreManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/commanderModule/SkillUpgradeData.h"
#include "ovri/module/common/alerts/Window.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/CostRows.h"
#include "ovri/module/common/view/SkillCell.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Bag.h"
#include "ovri/net/Proto/Research.h"
#include "widgets/onTap.h"

namespace ovri {

namespace {

constexpr double WIDTH = 530, COSTS_WIDTH = 500, AROUND_COSTS = 250, COSTS_TOP = 170, BUTTON_Y = 44, ICON_X = 65,
                 ICON_TOP = 60;
constexpr Size AT_THE_TOP{448, 388};

/// Nothing at the highest level.
const Cost* nextCost(Int64 skillId) {
    const auto& commander = the<CommanderManager>();
    return commander.getUpgradeSkillCfg(skillId, commander.getChipSkillLv(skillId) + 1);
}

/// Why the upgrade can't be had; empty for items, which gold makes up for.
String obstacle(const Requirement& need) {
    switch (need.type) {
        case Requirement::Type::Named: return getLang("commander_10036");
        case Requirement::Type::Unit: {
            const auto* unit = the<ArmoryManager>().getWeaponCfgById(need.id());
            return getLang("commander_10038", unit ? unit->name : need.key);
        }
        case Requirement::Type::Skill: {
            const auto* skill = row<SkillCfg>(need.id());
            return getLang("commander_10037", skill ? skill->name : need.key);
        }
        case Requirement::Type::Item: break;
    }
    return {};
}

void describe(Node& plate, const SkillCfg& skill, int level) {
    const double room = plate.width() - 44;
    put<SkillCell>(plate,
                   {.showLv = false, .tap = SkillCell::Tap::Nothing, .size = 84, .x = ICON_X, .fromTop = ICON_TOP})
        ->setItemDatas(skill.id);
    put<Text>(plate, {.text = join(skill.name, " ", getLang("common_role_level", level)),
                      .style = {24, COLOR_MILK_WHITE},
                      .x = 124,
                      .fromTop = 40,
                      .width = room - 102});
    put<Text>(plate, {.text = skill.dec, .x = 22, .fromTop = 122, .width = room});
    if (level > 0) put<Text>(plate, {.text = effectText(skill, level), .x = 22, .fromTop = 147, .width = room});
}

}  // namespace

void SkillUpgradeModule::registerAll() {
    addEvent<ChipSkillUpgradeRsp>([this] { onUpgraded(); });
    // A package that is opened meanwhile may bring books.
    addEvents<BagChangeNotify, ChipSkillInfoRsp>(*this, [this] { updateDatas(); });
    addEvent(EventName::CLOSE_COSTPANEL_ALERT, [this] { close(); });
}

void SkillUpgradeModule::doLoad(const LoadData& data) {
    const auto* wanted = data.as<SkillUpgradeData>();
    if (!wanted || !row<SkillCfg>(wanted->skillId)) return close();
    _skillId = wanted->skillId;
    if (_panel) _panel->dispose();
    _panel = put<Node>(_root, {.x = display::cx(), .y = display::cy()});
    const auto backdrop =
        put<ColourLayer>(_panel, {.opacity = 100, .x = -display::cx(), .y = -display::cy(), .anchor = BOTTOM_LEFT});
    onTap(backdrop, [this] { close(); });
    // Beside the content, which is made anew while a finger may be on its way to the next level.
    _upgrade = put<UIPushButton>(_panel, {.name = "upgrade",
                                          .text = getLang("common_upgrade_text"),
                                          .skin = BUTTON_YELLOW,
                                          .size = BUTTON_SIZE_4,
                                          .audioId = NO_SOUND,
                                          .z = 1,
                                          .click = [this] { onClickBtnUpgrade(); }});
    updateDatas();
}

void SkillUpgradeModule::updateDatas() {
    const SkillCfg* skill = row<SkillCfg>(_skillId);
    if (!skill) return;
    const int level = the<CommanderManager>().getChipSkillLv(_skillId);
    const Cost* cost = level < skill->lv_max ? nextCost(_skillId) : nullptr;
    _upgrade->setVisible(cost != nullptr);
    if (_content) _content->dispose();
    _content = putTipsBackground(_panel, AT_THE_TOP);
    onTap(_content, [] {});
    if (cost) {
        const auto costs = put<CostRows>(_content, {.gap = 25, .x = (WIDTH - COSTS_WIDTH) / 2, .width = COSTS_WIDTH});
        costs->setData(cost);
        _content->setSize({WIDTH, costs->getHeight() + AROUND_COSTS});
        costs->setY(_content->height() - COSTS_TOP);
        _upgrade->setY(BUTTON_Y - _content->height() / 2);
    } else {
        const Point middle = AT_THE_TOP.centre();
        put<Picture>(_content, {.file = "image/player/line1.png", .x = middle.x, .fromTop = COSTS_TOP});
        put<Text>(_content, {.text = getLang("commander_10025"),
                             .style = {24, COLOR_5},
                             .align = Align::Centre,
                             .x = middle.x,
                             .y = middle.y - 30});
    }
    describe(*_content, *skill, level);
}

void SkillUpgradeModule::onClickBtnUpgrade() const {
    auto& commander = the<CommanderManager>();
    const Cost* cost = nextCost(_skillId);
    if (!cost || mustWaitFor<ChipSkillUpgradeReq, MallBuyItemReq>()) return;
    Int64 price = 0;
    for (const Requirement& need : requirementsOf(*cost)) {
        if (need.shortfall() == 0) continue;
        if (const String reason = obstacle(need); !reason.empty()) return showWord(reason);
        if (const auto* good = the<StoreManager>().getShopConfig(need.id())) price += good->price * need.shortfall();
    }
    if (price == 0) return commander.reqChipSkillUpgradeReq(_skillId, CommanderManager::Books::Held);
    showAlert(
        {.type = "SkillUpgradeModule:doBuyItems", .text = getLang("commander_10027", price), .today = true},
        [id = _skillId] { the<CommanderManager>().reqChipSkillUpgradeReq(id, CommanderManager::Books::BuyMissing); });
}

void SkillUpgradeModule::onUpgraded() {
    if (the<GuideManager>().getCurGuideId() == GameDef::MANDATORY_GUIDE_ID) return close();
    updateDatas();
    if (!_content) return;
    playFrames(put<Picture>(_content, {.x = ICON_X, .fromTop = ICON_TOP - 25}), "skillUpgradeComplete",
               {.interval = 0.1, .removeAtEnd = true});
}

SCREEN(SkillUpgradeModule)

}  // namespace ovri
