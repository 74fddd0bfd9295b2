#pragma once

#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/net/Proto/Prison.h"

namespace ovri {

/// A box above the prison window about one group of prisoners. It is drawn anew at each showing, and a request leaves
/// it open: the window hides it at the reply.
class PrisonerDialog {
public:
    PrisonerDialog() = default;
    PrisonerDialog(const PrisonerDialog&) = delete;
    virtual ~PrisonerDialog() { hide(); }

    /// Does nothing while it shows.
    void show(const PrisonerInfo& group);
    void hide();
    /// A group may be freed while the player still decides about it.
    bool isStillHeld() const;

protected:
    static constexpr double PORTRAIT_TEXT_X = 238;

    virtual void build() = 0;

    Column& openBox(std::string_view titleKey, LAYER onLayer = LAYER::FRAME_LAYER);
    /// The unit with the mark of a prisoner, two texts, and the key "tip" for the unit's tooltip of that type.
    Ref<Node> putPortrait(Column& column, const String& title, const String& detail, const String& tipsType) const;
    /// In the colour of its quality.
    String unitName() const;

    PrisonerInfo _group;

private:
    Ref<Popup> _box;
};

}  // namespace ovri
