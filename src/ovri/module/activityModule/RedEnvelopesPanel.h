#pragma once

#include "ovri/module/activityModule/ActivityPanel.h"

namespace ovri {

struct Act_12011Cfg;

/// A pack that is paid in part with the tokens of red envelopes.
class RedEnvelopesPanel : public ActivityPanel {
public:
    RedEnvelopesPanel(Borrowed<Node> window, const ActState& activity);

    void updatePanel() override;

private:
    void putGirl();
    /// Empty until the details have come, and for one that has no row.
    const Act_12011Cfg* pack() const;
    Int64 tokens() const;
    void showPack(const Act_12011Cfg& pack);
    void onClickCollect() const;

    Ref<Node> _pack;
    Ref<UIPushButton> _buy;
};

}  // namespace ovri
