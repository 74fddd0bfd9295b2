#pragma once

#include "ovri/module/common/layout/ListRow.h"

namespace ovri {

class Countdown;
class ModelView;
struct BuildData;

/// A building in the quick-build list. Its main button is named by what it does: "jianZao", "jiaSu", "free", "helped".
class QuickBuildCell : public ListRow {
public:
    QuickBuildCell();
    void show(const BuildData& record);

private:
    void showRunning(double totalTime);
    void showIdle();
    void showOffer();
    void setAction(const String& action, const String& picture, bool enabled);
    void setSecondButton(const char* skin, const char* picture);
    void onSpeedClick();
    void onCancelClick();

    UInt16 _slot = 0;
    bool _running = false;
    Ref<ModelView> _model;
    Ref<Node> _clock, _freeMark;
    Ref<Text> _time;
    Ref<Countdown> _progress;
    Ref<UIPushButton> _second, _main;
};

}  // namespace ovri
