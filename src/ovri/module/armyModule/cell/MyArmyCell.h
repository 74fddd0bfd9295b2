#pragma once

#include "engine/picture.h"
#include "ovri/manager/ArmoryManager.h"

namespace ovri {

class Text;

/// A unit type in the garage, named "unit" and its id: in colour with its name and number, or grey if the player has
/// none. A tap opens its tip. Its anchor is the centre.
class MyArmyCell : public Node {
public:
    struct Options {
        PLACE
    };

    explicit MyArmyCell(const Options& options);

    void setData(const ArmoryManager::SeriesEntry& entry);

private:
    void onTapped() const;

    Int64 _unitId = 0;
    Ref<Picture> _frame, _icon;
    Ref<Text> _name, _count;
};

}  // namespace ovri
