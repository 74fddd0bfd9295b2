#pragma once

#include "widgets/TextEntry.h"
#include "widgets/UIPushButton.h"

namespace ovri {

/// Calls `step` at a click of the button, and again and again while it is held for more than a second.
void stepWhileHeld(UIPushButton& button, const Callback& step);

/// A count on a bar between a minus and a plus button. The node is the bar, and its anchor is the centre.
class Stepper : public Picture {
public:
    struct Options {
        Int64 count = 1;
        Int64 min = 1;
        Int64 max = 1;
        Int64 step = 1;
        bool showsMax = false;  // "3/10"
        bool maxButton = false;
        bool minButton = false;
        bool typed = false;  // a tap on the count opens the entry line
        Skin plus = "#common/btn_add.png";
        Skin minus = "#common/btn_minus.png";
        double buttonGap = 20;  // from the ends of the bar to the middles of its buttons
        String background = "#common/input_bg.png";
        PLACE
        std::function<bool(Int64)> accepts;  // may refuse a count
        Handler<Int64> changed;              // after every count that is accepted, also the same one again
    };

    explicit Stepper(const Options& options);

    Int64 count() const { return _options.count; }
    /// The limits hold for steps only: this may leave them.
    void setCurCount(Int64 count);

    // These change neither the count nor its text.
    Int64 getMinCount() const { return _options.min; }
    Int64 getMaxCount() const { return _options.max; }
    void setMinCount(Int64 min) { _options.min = min; }
    void setMaxCount(Int64 max) { _options.max = max; }
    void setVar(Int64 step) { _options.step = step; }

private:
    void addCountField();
    void addStepButton(const String& name, const Skin& skin, double x, int direction);
    void addLimitButton(const String& text, double x, Callback click);
    void takeTyped(const String& text);
    void showCount();

    Options _options;
    Ref<TextEntry> _field;
};

}  // namespace ovri
