#pragma once

#include "widgets/Bar.h"
#include "widgets/Handler.h"

namespace ovri {

/// Chooses a number by a thumb that is dragged along a track. The value is a real number; a count is its floor.
/// Its anchor is the centre.
class UIEasySlider : public Node {
public:
    struct Options {
        String name;
        double min = 0;
        double max = 100;
        double value = 0;  // at the start, without a call
        String image = "#common/progress1.png";
        String background = "#common/progress_bg2.png";
        String thumb = "#common/slider_thumb.png";
        std::optional<Rect> insets = BAR_INSETS;
        Fill fill = Fill::Scale;
        PLACE
        Handler<double> changed;
        Callback dragEnded;
    };

    explicit UIEasySlider(const Options& options);

    // All three keep the value within the range and call `changed`, also if it stays the same.
    void setValue(double value);
    void addValue(double delta) { setValue(_value + delta); }
    void setRange(double min, double max);

    double getValue() const { return _value; }
    double getMinValue() const { return _min; }
    double getMaxValue() const { return _max; }
    void setEnabled(bool enabled) { _thumb->setTouchEnabled(enabled); }
    void onSliderValueChanged(Handler<double> changed) { _changed = std::move(changed); }
    void onSliderEndChanged(Callback dragEnded) { _dragEnded = std::move(dragEnded); }

private:
    /// The way that the thumb can go.
    double travel() const { return std::max(width() - _thumb->width(), 0.0); }
    void showValue(double value);
    void follow(const Touch& touch);

    Ref<UILoadingBar> _fill;
    Ref<Picture> _thumb;
    double _min;
    double _max;
    double _value = 0;
    double _draggedTo = 0;  // apart from the thumb's place, since a listener may round the value
    Handler<double> _changed;
    Handler<double> _dragEnded;
};

}  // namespace ovri
