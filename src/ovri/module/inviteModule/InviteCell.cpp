/*
 * Shows a player with a box and reports changes of the box. A tap on the row only flips the box,
 * so both ways of choosing reach the listener through the box's own callback.
 */
#include "ovri/module/inviteModule/InviteCell.h"

#include "ovri/module/language.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {

InviteCell::InviteCell(std::function<void(Int64, bool)> chosen)
    : ListRow({.width = 602,
               .height = 123 - GAP,
               .tapped = [this] { _tick->setButtonSelected(!_tick->isButtonSelected()); }}),
      _head(putIcon<AvatarView>()),
      _tick(putAside<UICheckBoxButton>(
          {.name = "tick", .x = 24, .changed = [this, chosen](bool on) { chosen(_roleId, on); }})) {}

void InviteCell::show(const InviteMemInfo& player, bool selected) {
    // Set before the box, whose callback reads it: otherwise a change could be reported under the
    // previous player's id.
    _roleId = player.roleId;
    _head->show({.head = player.headId});
    setTitle(verbatim(player.roleName));
    setDetail(join("Lv. ", player.lv, "\n", getLang("rank_self_1"), getLang("common_10022"),
                   coloured(shortNumber(player.power), Text::GOLD.colour)));
    _tick->setButtonSelected(selected);
}

}  // namespace ovri
