#pragma once

#include "widgets/UILoadingBar.h"

namespace ovri {

/// `value` of `total`, from 0 to 100; 0 where the total is not above 0.
double percent(double value, double total);

/// The progress bar: a background, the filled part and a text in the middle. Its anchor is the centre.
///
///     put<Bar>(row, {.image = "#common/progress4.png", .labelSize = 16, .x = 293, .y = 22, .width = 310})->show(3, 8);
class Bar : public Node {
public:
    static constexpr Size DEFAULT_SIZE{200, 20};

    struct Options {
        String name;
        String image = "#common/progress1.png";          // 1 green, 2 orange, 3 red, 4 blue
        String background = "#common/progress_bg2.png";  // may be empty
        std::optional<Rect> insets;                      // of both; BAR_INSETS for the standard background
        Point padding{2, 2};                             // from the background's edges to the filled part
        Fill fill = Fill::Scale;
        bool levelColours = false;  // the picture follows the value: green from 70, yellow from 30, else red
        double percent = 1;
        String text;
        double labelSize = DEFAULT_TTF_FONT_SIZE;
        std::optional<Point> labelAt;
        PLACE
        Callback touched;  // when a finger goes down on it; the touch goes on to what lies behind
    };

    explicit Bar(const Options& options);

    void setPercent(double percent);
    double getPercent() const { return _fill->getPercent(); }
    /// Fills to `value` of `total` and writes "value/total", also where the value is more.
    void show(Int64 value, Int64 total);
    void setLabel(String text) { _label->setText(std::move(text)); }
    Label& getLabel() const { return *_label; }
    void setBarImage(std::string_view image) { _fill->setBarImage(image); }

private:
    Ref<UILoadingBar> _fill;
    Ref<Label> _label;
    bool _levelColours;
};

}  // namespace ovri
