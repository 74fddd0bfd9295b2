#pragma once

#include "ovri/module/UIModule.h"

namespace ovri {

/// The assistant at the edge of the main screen. A tap opens her menu, and now and then she has a hint: a link follows
/// it, another sends it away. A more important one takes its place.
class AssistantTipModule : public UIModule {
public:
    AssistantTipModule();

private:
    /// By importance.
    enum class Tip { None, Gathered, EmptyLot, Grown, SwitchOff };

    void registerAll() override;
    void doLoad(const LoadData& data) override;

    void clear();
    void check();
    void showTip(Tip tip);
    void decline();
    void hideTip();
    void follow();

    Tip _tip = Tip::None;
    Int32 _lot = 0;  // the one of which EmptyLot speaks
    Int32 _declinedLot = 0;
    std::optional<Int64> _declinedTroop;
    Ref<Node> _bubble;
};

}  // namespace ovri
