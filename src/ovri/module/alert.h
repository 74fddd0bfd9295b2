#pragma once

#include "ovri/data/Layer.h"

// Asking the player: all that most code needs of the alert service.

namespace ovri {

/// The kind of a box, and the tag of a pressed button. YES_NO has two buttons; every other kind has one, tagged OK.
enum class AlertMode { YES = 1, NO = 2, YES_NO = 3, OK = 4, CANCEL = 8 };

/// The do-not-ask-again choices. Each is also the label of its tick box.
namespace AlertNoShowTips {
inline constexpr const char* NO_TIP_TODAY = "今日不再提示";
inline constexpr const char* NO_TIP_EVER = "不再提示";
inline constexpr const char* NO_TIP_TODAY_AND_BUYUSE = "今日不再提示，且自动购买并使用";
inline constexpr const char* NO_TIP_THIS_LOGIN = "本次登陆不再提示";
}  // namespace AlertNoShowTips

/// The alert types that several places share. All others name their class and handler.
namespace AlertType {
inline constexpr const char* COMMON_SHOW_ERROR = "common_show_error";
inline constexpr const char* BUY_SHOUXUN = "BUY_SHOUXUN";
inline constexpr const char* TANHAO_TIPS_TEXT = "TANHAO_TIPS_TEXT";
inline constexpr const char* OTHER_PLACES_LANDING_ALERT = "OTHER_PLACES_LANDING";
inline constexpr const char* USE_ITEMS_TIPS_ALERT = "USE_ITEMS_TIPS_ALERT";
}  // namespace AlertType

inline constexpr Size ALERT_SIZE{440, 235};

/// The back key presses a "no" that only declines. It spares one that does something of its own.
enum class NoKey { Declines, Acts };

struct AlertOptions {
    String type;         // one box of a type is open at a time, and answers are remembered by it
    String text;         // may have colour runs
    Ref<Node> content;   // in place of the text
    bool today = false;  // offers NO_TIP_TODAY
    String noShowTip;    // offers another choice
    bool noShowTipSelect = false;
    AlertMode mode = AlertMode::YES_NO;
    String yesLabel = "确 定";
    String noLabel = "取 消";
    NoKey noKey = NoKey::Declines;
    double width = ALERT_SIZE.width;
    double height = ALERT_SIZE.height;
    double btnConY = -65;  // the row of buttons, from the middle of the box
    LAYER layer = LAYER::ALERT_LAYER;
    double childOrder = Order::ALERT;
    double dim = BACKDROP_DIM;
    Callback clickMaskHandler;  // hears touches beside the box

    /// The choice on offer; empty for none.
    String choice() const { return today ? AlertNoShowTips::NO_TIP_TODAY : noShowTip; }
};

struct AlertAnswer {
    AlertMode tag = AlertMode::YES;
    bool boxSelected = false;  // the choice on offer was ticked

    bool yes() const { return tag != AlertMode::NO; }
};

enum class AfterAnswer { Close, StayOpen };

/// What follows a question. A function without arguments is called for "yes" only. One that takes the AlertAnswer hears
/// every button, and may return an AfterAnswer. The box may outlive the window that asked: capture values.
class FinishHandler {
public:
    FinishHandler() = default;

    template <class Function>
    requires(!std::same_as<Function, FinishHandler>) FinishHandler(Function function)
        : _function([function = std::move(function)](AlertAnswer answer) mutable { return tell(function, answer); }) {}

    explicit operator bool() const { return static_cast<bool>(_function); }
    AfterAnswer operator()(AlertAnswer answer) const { return _function ? _function(answer) : AfterAnswer::Close; }

private:
    template <class Function>
    static AfterAnswer tell(Function& function, AlertAnswer answer) {
        if constexpr (std::invocable<Function&>) {
            if (answer.yes()) function();
        } else if constexpr (std::is_invocable_r_v<AfterAnswer, Function&, AlertAnswer>) {
            return function(answer);
        } else {
            function(answer);
        }
        return AfterAnswer::Close;
    }

    std::function<AfterAnswer(AlertAnswer)> _function;
};

/// Shows a question over everything else. No box, and an empty result, when one of its type is open or when the player
/// has asked not to be asked again: `finish` then hears "yes" at once, unless he can't have meant this question.
///
///     showAlert({.type = "BuildModule:onSpeedClick", .text = getLang("build_buy_time", gold), .today = true},
///               [slot] { the<BuildManager>().reqSpeedUpUpgrade(slot); });
Ref<Node> showAlert(const AlertOptions& options, FinishHandler finish = {});

/// An alert without which the game cannot go on. It lies on top of all others, and whatever would keep the player from
/// pressing it goes first. For a plain "sorry, goodbye" see AlertManager::showLeaveTips().
Ref<Node> fatalAlert(AlertOptions options, FinishHandler finish);

}  // namespace ovri
