#include "ovri/module/commanderModule/CommanderModule.h"

#include "engine/format.h"
#include "ovri/core/requestOnce.h"
#include "ovri/data/HonourTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/InstallManager.h"
#include "ovri/manager/StoreManager.h"
#include "ovri/module/commanderModule/CommanderData.h"
#include "ovri/module/commanderModule/chip/ChipActiveAlert.h"
#include "ovri/module/commanderModule/chip/ChipAuraAlert.h"
#include "ovri/module/commanderModule/chip/WeaponAuraPanel.h"
#include "ovri/module/commanderModule/chip/WeaponSkillPanel.h"
#include "ovri/module/commanderModule/panel/DetailsPanel.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Bag.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/Proto/Research.h"
#include "ovri/net/Proto/Weapon.h"

namespace ovri {
namespace {

constexpr int DETAILS_TAB = 1, CHIPS_TAB = 2;
constexpr int FAILED = 0, SUCCEEDED = 1, UNLUCKY = 2;  // the results of replies

void tellRecovery(const ProsperRecoverRsp& reply) {
    if (isOpen("ProsperityMod")) return;  // which tells it itself
    if (reply.result == FAILED) showKey("commander_result_fail_text");
    if (reply.result == SUCCEEDED) showKey("commander_result_success_text");
}

void offerRenaming(const MallBuyItemRsp& reply) {
    const auto* bought = answeredRequest<MallBuyItemReq>();
    if (reply.result == SUCCEEDED && bought && std::ranges::count(InstallManager::RENAME_ITEMS, bought->id) > 0)
        open("InstallNameMod");
}

}  // namespace

void CommanderModule::initUI() {
    setTitle(getLang("commander_title_text"));
    hideBottomBg();
    addTab(getLang("commander_menuTab_text1"), [this] { return makePage<DetailsPanel>(); });
    addTab(getLang("commander_menuTab_text2"), [this] { return makePage<WeaponSkillPanel>(); });
    addTab(getLang("commander_menuTab_text3"), [this] { return makePage<WeaponAuraPanel>(); });
}

void CommanderModule::registerAll() {
    refreshOn<PlayerAttrNotify, BagChangeNotify, WeaponInfoNotify, ProsperActivateRsp, ChipSkillInfoRsp,
              ChipSkillUpgradeRsp, ChipAuraActivateRsp, PlayerSkillResetRsp>();
    const auto refresh = [this] {
        if (TabPage* shown = page(selectedIndex())) shown->refresh();
    };
    addEvent<ProsperRecoverRsp>([refresh](ProsperRecoverRsp& reply) {
        tellRecovery(reply);
        refresh();
    });
    addEvent<PlayerDecorateRsp>([refresh](PlayerDecorateRsp& reply) {
        const auto* honour = row<ShouXunCfg>(reply.type);
        if (honour && reply.result == SUCCEEDED) showKey("commander_10022", honour->shengwang);
        refresh();
    });
    addEvent<PlayerBuyEnergyRsp>([refresh](PlayerBuyEnergyRsp& reply) {
        if (reply.result == FAILED) showKey("commander_result_fail_text");
        refresh();
    });
    addEvent<CaptainUpgradeRsp>([this, refresh](CaptainUpgradeRsp& reply) {
        if (reply.result == UNLUCKY) showKey("commander_10046");
        if (reply.result != SUCCEEDED) return;
        refresh();
        if (DetailsPanel* details = getDetailPanel()) details->playTroopsEffect();
    });
    addEvent<PlayerSkillUpgradeRsp>([refresh](PlayerSkillUpgradeRsp& reply) {
        if (reply.result == SUCCEEDED) refresh();
    });
    addEvent<ChipSkillActivateRsp>([refresh](ChipSkillActivateRsp& reply) {
        if (the<CommanderManager>().isChipComplete(reply.id)) ChipActiveAlert::showPage(reply.id);
        refresh();
    });
    addEvent(EventName::SKILL_CHIP_AURA_TIPS, [](Int64 skillId) { ChipAuraAlert::showPage(skillId); });
    addEvent<PlayerSkillInfoRsp>([this] { openTab(DETAILS_TAB); });
    addEvent<MallBuyItemRsp>([](MallBuyItemRsp& reply) { offerRenaming(reply); });
    addEvent(EventName::PRESTIGE_LEVEL_CHANGE, [](Int64 level) { showKey("commander_10007", level); });
}

void CommanderModule::doLoad(const LoadData& data) {
    auto& commander = the<CommanderManager>();
    commander.reqChipSkillInfoReq();
    const auto* wanted = data.as<CommanderData>();
    if (wanted) _menu = wanted->param1;
    commander.checkChipActive();
    commander.checkAuraActive();
    wanted ? openTab(wanted->index) : openTab(data);
}

void CommanderModule::onSelectedTabFun(int index) {
    const auto menu = std::exchange(_menu, std::nullopt);
    if (auto* categories = dynamic_cast<WeaponMenuPage*>(page(index))) categories->chooseMenu(menu);
}

UIButton* CommanderModule::getTabBtn() const {
    return dynamic_cast<UIButton*>(_root->find(join("tab", CHIPS_TAB)));
}

DetailsPanel* CommanderModule::getDetailPanel() const {
    return static_cast<DetailsPanel*>(page(DETAILS_TAB));
}

UIPushButton* CommanderModule::getUpgradeBtn() const {
    return getDetailPanel() ? &getDetailPanel()->getUpgradeCommanderBtn() : nullptr;
}

SCREEN(CommanderModule)

}  // namespace ovri
