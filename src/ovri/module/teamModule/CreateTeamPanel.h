/*
 * Declares a tab page that keeps references to its two entries and two check box groups, while its
 * private put methods take a Section as their form.
 */
#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/Section.h"
#include "ovri/module/teamModule/NoteEntry.h"

namespace ovri {

/// The form for founding a legion.
class CreateTeamPanel : public TabPage {
public:
    explicit CreateTeamPanel(Borrowed<Node> container);

private:
    void putName(Section& form);
    void putCosts(Section& form);
    void create() const;

    Ref<TextEntry> _name;
    Ref<NoteEntry> _notice;
    Ref<UICheckBoxButtonGroup> _joinType, _costType;
};

}  // namespace ovri
