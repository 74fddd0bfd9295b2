/*
 * Fills a reusable list row with a player and reports changes of its tick box together with that
 * player.
 */
#include "ovri/module/common/view/ContactsCell.h"

#include "ovri/module/common/layout/kit.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {

ContactsCell::ContactsCell(double width, Ticked ticked) : ListRow({.width = width}) {
    // Reads the contact at the tap, so a reused cell reports the one it shows now.
    _box = putAside<UICheckBoxButton>(
        {.name = "tick", .click = [this, ticked] { ticked(_contact, _box->isButtonSelected()); }});
}

void ContactsCell::show(const Contact& contact, bool ticked) {
    _contact = contact;
    _avatar->show({.head = contact.head});
    setTitle(verbatim(contact.name));
    setDetail(join("Lv. ", contact.level, contact.power ? "    " + shortNumber(*contact.power) : ""));
    _box->setButtonSelected(ticked);
}

}  // namespace ovri
