#pragma once

#include "engine/picture.h"
#include "widgets/display.h"

namespace ovri {

/// How a part of a bar is shown: by squeezing the whole picture, or by cutting it off.
enum class Fill { Scale, Clip };

/// The filled part of a bar or slider, without background or text. Its anchor is the lower left corner.
class UILoadingBar : public Node {
public:
    struct Options {
        String image;
        std::optional<Rect> insets;
        Fill fill = Fill::Scale;
        bool fromRight = false;
        double percent = 0;
        PLACE
    };

    explicit UILoadingBar(const Options& options);

    /// Kept within 0 and 100; what is no number counts as 0.
    void setPercent(double percent);
    double getPercent() const { return _percent; }
    /// Which end it fills from. The picture is mirrored along with it.
    void setFromRight(bool fromRight);
    void setBarImage(std::string_view image) { _picture->setPicture(image); }
    /// Of the full bar.
    void setSize(Size size) override;

private:
    Ref<Picture> _picture;
    Fill _fill;
    bool _fromRight;
    double _percent = 0;
};

}  // namespace ovri
