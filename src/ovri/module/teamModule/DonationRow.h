#pragma once

#include "ovri/manager/donations.h"
#include "ovri/module/common/layout/TableRow.h"

namespace ovri {

class ItemCell;
class UIPushButton;

/// One kind of donation: what the next one of the day costs, whether the player has it, and what it brings.
class DonationRow : public TableRow {
public:
    static constexpr double HEIGHT = 84;  // at least

    static TableColumns columns(DonationTo to, double width);

    /// For a technology, whose id the table of rows sets.
    DonationRow(DonationTo to, Int64 kind, Size size);

    void refresh(Int64 technology, bool takesMore);

private:
    void onClickBtn();
    void send(UInt32 key);

    DonationTo _to;
    Int64 _kind;
    Int64 _technology = 0;
    Donation _donation;
    Ref<ItemCell> _icon;
    Ref<Picture> _mark;
    Ref<UIPushButton> _button;
};

/// All six of them under their headings; with a height they fill it. Its anchor is the middle of its top.
class DonationTable : public Node {
public:
    struct Options {
        DonationTo to = DonationTo::Level;
        PLACE
    };

    explicit DonationTable(const Options& options);

    /// With a technology it shows donations to that; one at its top level takes none.
    void refresh(Int64 technology = 0, bool takesMore = true);

private:
    std::vector<Ref<DonationRow>> _rows;
    std::optional<std::pair<Int64, bool>> _shown;  // what refresh() was last told
};

}  // namespace ovri
