#pragma once

#include "engine/picture.h"

namespace ovri {

/// The main screen's picker of the commander's active skills. A tap on one opens its window, just below.
class SkillsAlert : public Node {
public:
    explicit SkillsAlert(const Options& options);

    /// Hears each touch on the dimmed screen.
    void setClickCallBack(Callback touched) { _touched = std::move(touched); }

private:
    Callback _touched;
};

}  // namespace ovri
