#pragma once

#include "engine/picture.h"
#include "widgets/Handler.h"

namespace ovri {

class BlendMovie;
class CountPlate;

/// A slot of a carrier: empty, locked, or with a piece of equipment, which a tap explains. Its anchor is the centre.
class ShipSkillItem : public Picture {
public:
    static constexpr double SIDE = 80;

    struct Options {
        String name;
        PLACE
        Callback fill;  // a tap while it is empty
    };

    explicit ShipSkillItem(const Options& options);

    /// Also unlocks the slot. An id without a row draws nothing new.
    void updateData(Int64 itemId, Int64 count = 0);
    void clear();
    /// 0 while it is empty.
    Int64 getSkillId() const { return _skillId; }

    void setLock(bool locked);
    void setSelected(bool selected);
    /// Hears the id at a tap, in place of the tooltip.
    void setCallBack(Handler<Int64> callBack) { _callBack = std::move(callBack); }
    void showTip() const;

    /// A count of 0 plays until hideEffect().
    void showEffect(int count = 1);
    void hideEffect();

private:
    Int64 _skillId = 0;
    Handler<Int64> _callBack;
    Callback _fill;
    Ref<Picture> _icon;
    // Made when they are first needed.
    Ref<Picture> _lock, _frame;
    Ref<CountPlate> _count;
    Ref<BlendMovie> _effect;
};

}  // namespace ovri
