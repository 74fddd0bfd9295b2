#pragma once

#include <map>

#include "ovri/core/Service.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/alerts/tips.h"

namespace ovri {

/// What a touch beside a tooltip does.
enum class Backdrop { Closes, Blocks };

struct TooltipOptions {
    String type;
    Backdrop backdrop = Backdrop::Closes;
    double dim = BACKDROP_DIM;
    Callback clickMaskHandler;  // in place of the closing
};

struct TextTipsOptions {
    String type = AlertType::TANHAO_TIPS_TEXT;
    String text;        // may have colour runs
    Ref<Node> content;  // in place of the text
    double textSize = 20;
    double width = ALERT_SIZE.width;  // the height follows the content
    double dim = BACKDROP_DIM;
    Callback clickMaskHandler;
};

enum class AutoConfirm { No, AfterCountdown };

/// Shows the modal boxes: questions, the offer to reconnect, and tooltips. It keeps one box for each alert type.
/// A box closes by its dispose(), which frees its type.
class AlertManager : public Service {
public:
    Ref<Node> showAlert(const AlertOptions& options, FinishHandler finish = {});
    /// A fatal alert whose one button quits the game.
    void showLeaveTips(String alertType, String tips);
    /// OK answers YES, "离开" NO. Like a fatal alert, it first clears away what would cover it.
    void showReloginAlert(const String& alertType, const String& text, AutoConfirm confirm, FinishHandler clickHandler);

    /// Shows what `build` makes around its origin, in the middle of the screen. Nothing is built while a box of the
    /// type is open, and `build` may make nothing.
    Ref<Node> showTooltip(const TooltipOptions& options, const std::function<Ref<Node>()>& build);
    void showPureTextTipsAlert(const TextTipsOptions& options);
    void showPropertyTipsAlert(const String& alertType, const String& text);

    // The tooltips of the game's things. An id of 0 opens none, one without a row an empty one.
    void showItemTipsAlert(const String& alertType, const ItemTips& tips);
    void showEquipTipsAlert(const String& alertType, const EquipTips& tips);
    void showBuildInfoTipsAlert(const String& alertType, Int64 buildType, int buildLv = 0);
    void showCommanderTipsAlert(const String& alertType, Int64 generalId);
    void showSkillTipsAlert(const String& alertType, Int64 skillId, int skillLv);
    void showShipSkillTipsAlert(const String& alertType, Int64 skillId);
    void showShipTipsAlert(const String& alertType, const ShipTips& tips);
    void showWeaponTipsAlert(const String& alertType, const WeaponTips& tips);
    void showWeaponAttTipsAlert(const String& alertType, const WeaponAttTips& tips);
    void showWeaponDetialTipsAlert(const String& alertType, Int64 weaponId);

    Node* getAlert(std::string_view alertType) const;
    std::vector<String> openAlerts() const;
    bool hasAlert() const { return !openAlerts().empty(); }
    bool showsTooltip() const;
    void clearAlert(std::string_view alertType);
    void clearAlertAll();

private:
    void registerAll() override;
    void tearDown() override { clearAlertAll(); }

    void present(const String& alertType, const Ref<Node>& box, LAYER onLayer, double order);

    std::map<String, Weak<Node>, std::less<>> _boxes;
};

}  // namespace ovri
