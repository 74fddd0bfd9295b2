#include "ovri/module/common/manager/AlertManager.h"

#include <algorithm>

#include "engine/hittest.h"
#include "ovri/data/EquipTables.h"
#include "ovri/data/ShipTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/FullMaskManager.h"
#include "ovri/module/UIManager.h"
#include "ovri/module/common/alerts/BuildInfoTipsAlert.h"
#include "ovri/module/common/alerts/CommanderTipsAlert.h"
#include "ovri/module/common/alerts/EquipTipsAlert.h"
#include "ovri/module/common/alerts/ItemTipsAlert.h"
#include "ovri/module/common/alerts/PropertyTipsAlert.h"
#include "ovri/module/common/alerts/PuretextTipsAlert.h"
#include "ovri/module/common/alerts/ReloginTipsAlert.h"
#include "ovri/module/common/alerts/ShipSkillTipsAlert.h"
#include "ovri/module/common/alerts/ShipTipsAlert.h"
#include "ovri/module/common/alerts/SkillTipsAlert.h"
#include "ovri/module/common/alerts/UIAlert.h"
#include "ovri/module/common/alerts/WeaponAttTipsAlert.h"
#include "ovri/module/common/alerts/WeaponDetailTipsAlert.h"
#include "ovri/module/common/alerts/WeaponTipsAlert.h"
#include "ovri/module/common/manager/AlertShowManager.h"
#include "ovri/module/language.h"
#include "ovri/platform/SDKManager.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr int ALERT_SOUND = 3042;
constexpr double UNCOVER_INTERVAL = 0.25;

bool checkType(std::string_view alertType) {
    if (alertType.empty()) showWord("请设置alertType");
    return !alertType.empty();
}

/// Waiting layer, curtain and mask wait for something that will not come any more, and would keep all touches.
void uncover() {
    dispatchEvent(EventName::CLOSE_WAITING_LAYER);
    dispatchEvent(EventName::STAR_PLAY_OPEN_EFFECT);
    if (auto* mask = installed<FullMaskManager>(); mask && mask->isShowing()) mask->hideMask("fatal alert");
}

/// What was under way when the box came, a retry or a scripted sequence, may put a cover up later.
void keepUncovered(Node& box) {
    box.every("uncover", UNCOVER_INTERVAL, {.delay = 0}, uncover);
}

}  // namespace

Ref<Node> showAlert(const AlertOptions& options, FinishHandler finish) {
    return the<AlertManager>().showAlert(options, std::move(finish));
}

Ref<Node> fatalAlert(AlertOptions options, FinishHandler finish) {
    options.layer = LAYER::PLOT_LAYER;
    options.childOrder = Order::FATAL_ALERT;
    // To say no here is to leave the game, and a press of the back key may have been meant for what lay beneath.
    options.noKey = NoKey::Acts;
    const Ref<Node> box = showAlert(options, std::move(finish));
    if (box) keepUncovered(*box);
    return box;
}

void AlertManager::registerAll() {
    addEvent(EventName::CLOSE_COSTPANEL_ALERT, [this] { clearAlertAll(); });
}

Ref<Node> AlertManager::showAlert(const AlertOptions& options, FinishHandler finish) {
    if (!checkType(options.type)) return nullptr;
    const bool isMeant = isMeantFor(options.type + options.text);
    if (finish && isMeant && the<AlertShowManager>().isNoNeedShow(options.type, options.choice())) {
        finish({AlertMode::YES});
        return nullptr;
    }
    playAudio(ALERT_SOUND);
    if (getAlert(options.type)) return nullptr;

    const auto box = make<UIAlert>(options, std::move(finish));
    present(options.type, box, options.layer, options.childOrder);
    addUIShowEffect(box, {.dim = options.dim, .click = options.clickMaskHandler});
    return box;
}

void AlertManager::showLeaveTips(String alertType, String tips) {
    fatalAlert({.type = std::move(alertType), .text = std::move(tips), .mode = AlertMode::OK},
               [] { the<SDKManager>().exitGame(); });
}

void AlertManager::showReloginAlert(const String& alertType, const String& text, AutoConfirm confirm,
                                    FinishHandler clickHandler) {
    if (!checkType(alertType) || getAlert(alertType)) return;
    const auto box = make<ReloginTipsAlert>(text, std::move(clickHandler));
    if (confirm == AutoConfirm::AfterCountdown) box->startCountdown();
    present(alertType, box, LAYER::PLOT_LAYER, Order::FATAL_ALERT);  // above any question
    addUIShowEffect(box);
    keepUncovered(*box);
}

Ref<Node> AlertManager::showTooltip(const TooltipOptions& options, const std::function<Ref<Node>()>& build) {
    if (!checkType(options.type) || getAlert(options.type)) return nullptr;
    const Ref<Node> tooltip = build();
    if (!tooltip) return nullptr;

    Callback touched;
    if (options.backdrop == Backdrop::Closes) {
        touched = options.clickMaskHandler ? options.clickMaskHandler : [box = tooltip.get()] { box->dispose(); };
    }
    present(options.type, tooltip, LAYER::PLOT_LAYER, Order::ALERT);
    addUIShowEffect(tooltip, {.dim = options.dim, .click = std::move(touched)});
    return tooltip;
}

void AlertManager::showPureTextTipsAlert(const TextTipsOptions& options) {
    showTooltip({.type = options.type, .dim = options.dim, .clickMaskHandler = options.clickMaskHandler}, [&] {
        if (options.content) return make<PuretextTipsAlert>(options.content, options.width);
        return make<PuretextTipsAlert>(options.text, options.textSize, options.width);
    });
}

void AlertManager::showPropertyTipsAlert(const String& alertType, const String& text) {
    showTooltip({.type = alertType, .dim = 0}, [&] { return make<PropertyTipsAlert>(text); });
}

void AlertManager::showItemTipsAlert(const String& alertType, const ItemTips& tips) {
    if (tips.itemId == 0) return;
    showTooltip({.type = alertType}, [&] { return make<ItemTipsAlert>(tips); });
}

void AlertManager::showEquipTipsAlert(const String& alertType, const EquipTips& tips) {
    if (!row<PeiJianCfg>(tips.itemId)) return;
    showTooltip({.type = alertType}, [&] { return make<EquipTipsAlert>(tips); });
}

void AlertManager::showBuildInfoTipsAlert(const String& alertType, Int64 buildType, int buildLv) {
    if (buildType == 0) return;
    showTooltip({.type = alertType}, [&] { return make<BuildInfoTipsAlert>(buildType, buildLv); });
}

void AlertManager::showCommanderTipsAlert(const String& alertType, Int64 generalId) {
    if (generalId == 0) return;
    showTooltip({.type = alertType}, [&] { return make<CommanderTipsAlert>(generalId); });
}

void AlertManager::showSkillTipsAlert(const String& alertType, Int64 skillId, int skillLv) {
    if (skillId == 0) return;
    showTooltip({.type = alertType}, [&] { return make<SkillTipsAlert>(skillId, skillLv); });
}

void AlertManager::showShipSkillTipsAlert(const String& alertType, Int64 skillId) {
    if (skillId == 0) return;
    showTooltip({.type = alertType}, [&] { return make<ShipSkillTipsAlert>(skillId); });
}

void AlertManager::showShipTipsAlert(const String& alertType, const ShipTips& tips) {
    if (!row<HangMuCfg>(tips.shipId)) return;
    showTooltip({.type = alertType}, [&] { return make<ShipTipsAlert>(tips); });
}

void AlertManager::showWeaponTipsAlert(const String& alertType, const WeaponTips& tips) {
    if (tips.weaponId == 0) return;
    showTooltip({.type = alertType}, [&] { return make<WeaponTipsAlert>(tips); });
}

void AlertManager::showWeaponAttTipsAlert(const String& alertType, const WeaponAttTips& tips) {
    showTooltip({.type = alertType}, [&] { return make<WeaponAttTipsAlert>(tips); });
}

void AlertManager::showWeaponDetialTipsAlert(const String& alertType, Int64 weaponId) {
    if (weaponId == 0) return;
    showTooltip({.type = alertType, .backdrop = Backdrop::Blocks},
                [&] { return make<WeaponDetailTipsAlert>(weaponId); });
}

void AlertManager::present(const String& alertType, const Ref<Node>& box, LAYER onLayer, double order) {
    std::erase_if(_boxes, [](const auto& entry) { return entry.second.expired(); });
    _boxes[alertType] = box;
    box->setName(alertType);
    box->setPosition(display::centre());
    layer(onLayer).add(box, order);
}

Node* AlertManager::getAlert(std::string_view alertType) const {
    const auto found = _boxes.find(alertType);
    const Ref<Node> box = found == _boxes.end() ? nullptr : found->second.lock();
    return box && box->parent() ? box.get() : nullptr;
}

std::vector<String> AlertManager::openAlerts() const {
    std::vector<String> types;
    for (const auto& [type, box] : _boxes) {
        if (getAlert(type)) types.push_back(type);
    }
    return types;
}

bool AlertManager::showsTooltip() const {
    return std::ranges::any_of(_boxes, [](const auto& entry) {
        const Ref<Node> box = entry.second.lock();
        return box && box->parent() == &layer(LAYER::PLOT_LAYER) && box->z() == Order::ALERT;
    });
}

void AlertManager::clearAlert(std::string_view alertType) {
    if (Node* box = getAlert(alertType)) box->dispose();
}

void AlertManager::clearAlertAll() {
    for (const auto& [type, held] : std::exchange(_boxes, {})) {
        if (const auto box = held.lock()) box->dispose();
    }
}

MANAGER(AlertManager)

}  // namespace ovri
