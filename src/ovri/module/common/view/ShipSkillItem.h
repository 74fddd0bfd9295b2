#pragma once

#include "engine/picture.h"

namespace ovri {

/// A slot of a carrier: empty, locked, or with a piece of equipment, which a tap explains. Its anchor is the centre.
class ShipSkillItem : public Picture {
public:
    struct Options {
        String name;
        PLACE
    };

    explicit ShipSkillItem(const Options& options);

    /// Also unlocks the slot. An id without a row draws nothing new.
    void updateData(Int64 itemId);
    void setLock(bool locked) { _lock->setVisible(locked); }

private:
    void showTip() const;

    Int64 _itemId = 0;
    Ref<Picture> _icon, _lock;
};

}  // namespace ovri
