#pragma once

#include "engine/picture.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

class Text;

/// A requirement of a prosperity level, met or not.
class CompletionCell : public Node {
public:
    static constexpr double WIDTH = 630, HEIGHT = 51, GAP = 4;

    CompletionCell();

    /// `threshold` is the prosperity that the level asks for.
    void updateCell(IdAmount need, Int64 threshold);
    bool getIsEnough() const { return _isMet; }

private:
    void show(bool isMet, const String& text);

    bool _isMet = false;
    Ref<Text> _text;
    Ref<Picture> _mark;
};

}  // namespace ovri
