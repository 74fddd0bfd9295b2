/*
 * Sets an alert's no key to act as well, then lays a node of the alert's own size over it to carry
 * a close button.
 */
#include "ovri/module/askWhichWay.h"

#include "ovri/module/common/alerts/Window.h"

namespace ovri {

void askWhichWay(AlertOptions question, FinishHandler finish) {
    question.noKey = NoKey::Acts;
    const auto box = showAlert(question, std::move(finish));
    // Without a box there is nothing to hang the button on.
    if (!box) return;
    putCloseButton(put<Node>(*box, {.width = question.width, .height = question.height, .anchor = CENTER}), *box);
}

}  // namespace ovri
