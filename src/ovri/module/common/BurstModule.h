#pragma once

#include "ovri/module/UIModule.h"
#include "ovri/module/common/GainHold.h"

namespace ovri {

/// Announces something new over a darkened screen: in a burst of light its picture grows before turning rays, and a
/// plate tells its name. All stands around the middle of the screen.
class BurstModule : public UIModule {
protected:
    struct Burst {
        String title;       // a picture of words
        Ref<Node> picture;  // that has no parent yet
        double startScale = 0, scale = 1;
        std::vector<Int64> sounds;
    };

    static constexpr double ARRIVAL = 0.3;  // of the light that sets off the burst

    /// Call it once for each opening. The result is the plate, around whose middle the name belongs.
    Node& celebrate(const Burst& burst);
    Node& stage() const { return *_stage; }
    /// Under the plate, for what else there is to tell: its top middle is the origin.
    Node& putDetails(double height);
    /// Closes the screen, after `pressed`.
    Ref<Node> putSureKey(double y, Callback pressed = {});

    void toAdd() override;
    void showEffect() override {}

private:
    Ref<Node> _stage;
    GainHold _hold;  // gains would run across the news
};

}  // namespace ovri
