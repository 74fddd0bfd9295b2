#pragma once

#include "engine/node.h"
#include "ovri/manager/BaseManager.h"

namespace ovri {

struct MaskState {
    Weak<Node> mask;
};

/// An unseen mask that keeps all touches from the game while a scripted sequence plays; see also TouchBlock.
/// Shows are not counted: the first hide takes it down. So does an error code, after which no sequence goes on.
class FullMaskManager : public Manager<MaskState> {
public:
    /// The reasons go to the log. The result is the mask, or empty if one was up already.
    Ref<Node> showMask(std::string_view reason);
    void hideMask(std::string_view reason = {});
    bool isShowing() const { return !_state.mask.expired(); }

private:
    void registerAll() override;
    void tearDown() override { hideMask("dispose"); }
};

}  // namespace ovri
