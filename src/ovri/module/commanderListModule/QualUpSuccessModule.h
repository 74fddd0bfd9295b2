#pragma once

#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

class GeneralAttributeGrid;
class GeneralPortrait;
struct GeneralUpQualRsp;

/// A general at his quality beside the same at the next, and what the step costs. It moves on with each step, and
/// closes at the highest quality. It is opened with a GeneralRef.
class QualUpSuccessModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void onRaised(const GeneralUpQualRsp& reply);
    void showStep();

    UInt32 _id = 0;
    Ref<GeneralPortrait> _before, _after;
    Ref<GeneralAttributeGrid> _attributes;
    Ref<Text> _bonus, _skillCap;
    Ref<ButtonRow> _costs;
};

}  // namespace ovri
