#pragma once

#include "engine/text.h"

namespace ovri {

/// Frame rate, frame time and texture memory, in the lower left corner of the screen.
class FrameStatistics : public Label {
public:
    FrameStatistics();

private:
    void refresh();
};

}  // namespace ovri
