#include "ovri/module/common/askWhichWay.h"

#include "ovri/module/common/alerts/Window.h"

namespace ovri {

void askWhichWay(const AlertOptions& question, FinishHandler finish) {
    const auto box = showAlert(question, std::move(finish));
    if (!box) return;
    box->find("noBtn")->setName("otherBtn");  // the back key presses any usual "no"
    putCloseButton(put<Node>(*box, {.width = question.width, .height = question.height, .anchor = CENTER}), *box);
}

}  // namespace ovri
