#pragma once

#include "engine/picture.h"
#include "ovri/module/common/layout/Text.h"

namespace ovri {

/// A text after the icon of the arena's score, which lies in no bag and so can't be a Price. Its anchor is the centre.
class ScoreLabel : public Node {
public:
    struct Options {
        double size = Text::NAME.size;
        PLACE
    };

    explicit ScoreLabel(const Options& options);

    /// It is hidden until then.
    void show(String text, Colour colour);

private:
    Ref<Text> _text;
};

}  // namespace ovri
