#pragma once

#include "engine/picture.h"

namespace ovri {

/// The main screen's picker of the commander's active skills. A tap on one opens its window, just below.
class SkillsAlert : public Node {
public:
    explicit SkillsAlert(const Options& options);

    /// Hears each tap on the dimmed screen.
    void setClickCallBack(Callback tapped) { _tapped = std::move(tapped); }

private:
    Callback _tapped;
};

}  // namespace ovri
