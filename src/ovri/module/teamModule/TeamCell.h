#pragma once

#include "ovri/module/common/layout/TableRow.h"
#include "ovri/net/Proto/Corps.h"

namespace ovri {

class ButtonRow;
class UIPushButton;

/// A legion in the list of all, or the key that asks for the next page.
class TeamCell : public TableRow {
public:
    /// A member of a legion can only look at others.
    enum class Mode { Browser, Member };
    /// Empty for the next page.
    using Entry = std::optional<CorpsBrief>;

    static TableColumns columns(Mode mode);

    explicit TeamCell(Mode mode);

    void show(const Entry& legion);

private:
    Int64 _corpsId = 0;
    Ref<ButtonRow> _keys;
    Ref<UIPushButton> _apply, _more;
};

}  // namespace ovri
