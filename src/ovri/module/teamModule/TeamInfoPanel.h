/*
 * Declares the page of the player's own legion, whose widgets are built once by the constructor
 * and afterwards only refilled.
 */
#pragma once

#include "ovri/module/common/LegionEmblem.h"
#include "ovri/module/common/TabWindow.h"
#include "ovri/module/teamModule/LegionDialog.h"
#include "ovri/module/teamModule/MenuCell.h"

namespace ovri {

/// The player's legion at a glance, and the ways to all that it offers.
class TeamInfoPanel : public TabPage {
public:
    explicit TeamInfoPanel(Borrowed<Node> container);

    void refresh() override;

private:
    void registerAll() override;

    void putFooter();
    void putHeader(Node& strip);
    void putNotice(Node& strip);
    void putMenu();
    void updatePanel();
    void writeMail();
    void changeSettings();

    Ref<LegionEmblem> _emblem;
    Ref<Text> _name, _notice, _noNotice;
    // Level, chief and head count, in that order.
    std::vector<Ref<Fact>> _facts;
    Ref<GridOf<MenuCell, LegionFunction>> _menu;
    // Visible only while the player leads the legion.
    std::vector<Ref<UIPushButton>> _leaderKeys;
    DialogSlot _dialog{"TeamMod"};
    // Lives as long as the page, so it outlasts each mail dialog.
    String _mailDraft;
};

}  // namespace ovri
