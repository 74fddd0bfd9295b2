#pragma once

#include "ovri/manager/ActivityManager.h"
#include "ovri/module/common/ClaimButton.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// What the windows of the timed gifts share: one activity, a button that claims its gift, and the wait until then.
class GiftModule : public PopupModule {
protected:
    struct Kind {
        UInt32 activity = 0;
        const char* title;
        const char* waitLabel;  // on the button
        const char* waitText;   // with the time left
        int first = 0;          // added to the seconds shown
        Outside outside = Outside::Blocks;
    };

    explicit GiftModule(const Kind& kind) : _kind(kind) {}

    /// Its own part of the box, above the button.
    virtual void putContent(Column& column) = 0;
    /// Draws the model anew: at the opening, and whenever the activity has changed.
    virtual void updatePanel() = 0;
    virtual void claim() = 0;
    virtual void onReady() { setStatus(ClaimStatus::READY); }

    /// Empty unless the activity runs.
    const ActState* state() const { return the<ActivityManager>().getActIconInfo(_kind.activity); }
    /// Empty until they have come.
    const ActInfoRsp* details() const { return the<ActivityManager>().getActivityDetailInfo(_kind.activity); }

    /// Ends a wait.
    void setStatus(Int64 status, const String& note = {});
    /// The button is grey until then, and onReady() follows.
    void await(TimeLeft left);

private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData& data, Unload reason) override;

    Kind _kind;
    Ref<ClaimButton> _claim;
    Ref<Text> _note;
};

}  // namespace ovri
