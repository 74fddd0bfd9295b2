#pragma once

#include "ovri/manager/RankManager.h"
#include "ovri/module/common/layout/TableRow.h"
#include "widgets/UIPushButton.h"

namespace ovri {

/// The titles and widths of a ranking's four columns.
TableColumns rankColumns(RankType type, double width);
/// A ranking's value, which may be negative, in the short form.
String rankValueText(Int64 value);

/// A row of a ranking, or the key at its end that fetches the next page.
class RankCell : public TableRow {
public:
    RankCell(RankType type, double width);

    /// Without a row it shows the key.
    void show(const std::optional<RankData>& row);

private:
    void showName(const String& name, Colour colour);
    bool isOwn(const RankData& row) const;
    String levelText(const RankData& row) const;
    void onTapped() const;

    RankType _type;
    std::optional<RankData> _row;
    Ref<UIRichText> _name;
    Ref<UIPushButton> _more;
};

}  // namespace ovri
