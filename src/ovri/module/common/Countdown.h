#pragma once

#include "engine/node.h"
#include "ovri/util/TimeLeft.h"

namespace ovri {

class Bar;
class DigitRow;
class Label;

/// Shows the time that is left, as a text, on a bar that fills, or as digit pictures. It reads the clock whenever it
/// draws, so it is right after any pause. Its anchor is the centre.
///
///     put<Countdown>(row, {.left = left, .total = tech.totalTime, .x = 210, .y = 40, .width = 190,
///                          .done = [this] { refresh(); }});
class Countdown : public Node {
public:
    enum class Form {
        Chinese,  // "01分44秒"
        Latin,    // "01m44s"
        Digits,   // the same in the digit pictures of the main screen
    };

    struct Options {
        TimeLeft left;
        double total = 0;  // what the whole bar stands for
        int first = 0;     // added to the seconds shown: -1 where the first look already takes one off
        Form form = Form::Chinese;
        double size = 18;
        Colour colour;
        String image = "#common/progress4.png";
        PLACE           // with a width it has a bar
        Callback done;  // once for each time that runs out; a second later for one that is over at its start
        std::function<void(Int64 seconds)> tick;  // whenever the seconds shown change, say to price them
    };

    explicit Countdown(const Options& options);

    /// Counts another time.
    void start(TimeLeft left, double total);
    /// Stands still and calls nothing more.
    void stop() { cancelAllTimers(); }

    Int64 secondsShown() const { return _shown; }

private:
    Int64 secondsNow() const;
    void tick();
    void finish();
    void show(Int64 seconds);

    Options _options;
    Int64 _shown = 0;
    Ref<Bar> _bar;
    Ref<Label> _label;
    Ref<DigitRow> _digits;
};

}  // namespace ovri
