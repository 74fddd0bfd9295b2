#pragma once

#include "ovri/module/common/layout/TableRow.h"

namespace ovri {

class UIPushButton;

/// A city in the legion's lists: with the time since when it is the legion's, or with its holder.
class CityListCell : public TableRow {
public:
    enum class Shows { Time, Holder };

    static TableColumns columns(Shows shows);

    explicit CityListCell(Shows shows);

    void show(Int64 cityId);

private:
    void showHolder();
    void showTime();
    void showYields() const;
    void travel() const;

    Shows _shows;
    Int64 _cityId = 0;
    Ref<UIPushButton> _go;
};

/// The heads of such a list.
void putCityHead(Node& strip, CityListCell::Shows shows);

}  // namespace ovri
