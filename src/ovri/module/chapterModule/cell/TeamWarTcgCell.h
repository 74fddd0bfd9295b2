#pragma once

#include "ovri/module/common/layout/ListRow.h"

namespace ovri {

class Price;

/// A war technology of the legion, and the key that learns its next level.
class TeamWarTcgCell : public ListRow {
public:
    explicit TeamWarTcgCell(int technology);

    void refresh();

private:
    int _technology;
    Ref<Price> _price;
    Ref<Text> _chance;
};

}  // namespace ovri
