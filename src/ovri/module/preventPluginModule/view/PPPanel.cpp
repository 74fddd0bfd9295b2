/*
 * Deals four answers to a sum over four buttons in random order. The panel tells each cell whether
 * it is right, and a tapped cell sends that out as an event, so neither needs to know the quiz.
 */
#include "ovri/module/preventPluginModule/view/PPPanel.h"

#include "engine/format.h"
#include "engine/loop.h"
#include "ovri/event/EventName.h"

namespace ovri {

PPCell::PPCell(const Options& options) : UIPushButton(options) {
    // Reads _isRight at the tap, so the same button serves a new sum after setData.
    onButtonClicked([this] { dispatchEvent(EventName::PP_CHECK_IS_TRUE, _isRight); });
}

void PPCell::setData(int place, int value, bool isRight) {
    _isRight = isRight;
    setButtonLabelString(join(String(1, static_cast<char>('A' + place - 1)), ". ", value));
}

PPPanel::PPPanel(const Options&) {
    constexpr Size PITCH{250, 72};
    setSize({2 * PITCH.width, 2 * PITCH.height});
    for (int i = 0; i < std::ssize(_cells); ++i) {
        const int column = i / 2, line = i % 2;
        _cells[i] = put<PPCell>(*this, {.name = join("answer", i + 1),
                                        .text = "",
                                        .size = ButtonSize{220, 56, 24},
                                        .x = PITCH.width * (column + 0.5),
                                        .fromTop = PITCH.height * (line + 0.5)});
    }
}

void PPPanel::updataData(int a, int b) {
    const int sum = a + b;
    // The offsets differ and none is 0, so exactly one answer is right: 12 + 30 gives 42, 37, 45
    // and 41.
    std::vector choices{sum, sum - 5, sum + 3, sum - 1};
    for (int place = 0; const auto& cell : _cells) {
        const auto dealt = choices.begin() + loop().random(0, static_cast<int>(choices.size()) - 1);
        cell->setData(++place, *dealt, *dealt == sum);
        // Taking out the dealt value keeps it from appearing twice.
        choices.erase(dealt);
    }
}

}  // namespace ovri
