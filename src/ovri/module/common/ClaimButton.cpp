/*
 * A push button whose greyness and label both follow from one stored status. Callers feed it
 * through setStatus, and the stored value also lets the button recover when a request fails.
 */
#include "ovri/module/common/ClaimButton.h"

#include "ovri/core/requestOnce.h"
#include "ovri/module/language.h"

namespace ovri {

ClaimButton::ClaimButton(const Options& options)
    : UIPushButton({.name = options.name,
                    .text = "",
                    .skin = BUTTON_YELLOW,
                    .size = options.size,
                    .width = options.width,
                    .height = options.height,
                    .anchor = options.anchor}),
      _text(options.text.value_or(getLang("common_10001"))),
      _early(options.early.value_or(_text)) {
    setStatus(ClaimStatus::NOT_YET);
    onButtonClicked([this, waits = options.waits, click = options.click] {
        // Greyed before the callback, so that a status set within the callback has the last word.
        if (waits) setGray(true);
        if (click) click();
    });
    // A refusal brings no new status, so the last one is applied again, which lifts the grey of
    // the tap.
    if (options.waits) addEvent(REQUEST_FAILURES, [this] { setStatus(_status); });
}

void ClaimButton::setStatus(Int64 status) {
    _status = status;
    setGray(status != ClaimStatus::READY);
    // A status of 3 reads as claimed, and one below READY shows the early text.
    setButtonLabelString(status >= ClaimStatus::CLAIMED ? getLang("common_10002")
                         : status == ClaimStatus::READY ? _text
                                                        : _early);
}

}  // namespace ovri
