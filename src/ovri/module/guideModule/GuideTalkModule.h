#pragma once

#include "ovri/module/UIModule.h"
#include "ovri/module/common/GainHold.h"
#include "ovri/module/guideModule/GuideTalkData.h"

namespace ovri {

class Text;

/// One line of the tutorial's dialogue: a figure slides in at one side, a panel with the text opens before it, and a
/// tap anywhere goes on.
class GuideTalkModule : public UIModule {
public:
    void dispose() override;

private:
    struct Line;
    struct Speaker;

    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData& data, Unload reason) override;

    void putFigure(const Line& line, Point at);
    void putPanel(const Line& line, Point at);
    void playVoice(Int64 id);
    bool touched(const Touch& touch);
    void end();

    Callback _callBack;
    std::optional<GainHold> _hold;  // gains would run across the speaker's face
    bool _ready = false;            // the entrance is over
    Int64 _voice = 0;
};

}  // namespace ovri
