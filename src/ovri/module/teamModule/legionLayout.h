#pragma once

// What several of the legion's screens show in the same way.

#include "ovri/module/common/layout/Column.h"
#include "ovri/module/common/layout/Fact.h"
#include "ovri/module/common/layout/TableRow.h"
#include "widgets/UICheckBoxButtonGroup.h"
#include "widgets/UIPushButton.h"

namespace ovri {

/// Of a notice or a declaration, in characters.
constexpr int LONGEST_NOTICE = 50;

String postName(int post);
/// "12/16"; only the count for a level that the table lacks.
String headCount(Int64 members, int legionLevel);

/// A line for each value. The text of the key holds their labels, one on each line.
std::vector<Ref<Fact>> putFacts(Column& column, std::string_view labelsKey, const std::vector<String>& values,
                                double width);

// The lists of legions, members and applicants

constexpr double ROW_HEIGHT = 90, HEAD_ROOM = TableHead::HEIGHT + 6;
Ref<Node> putHead(Node& strip, TableColumns columns);
/// The key, narrow enough for a column.
UIPushButton::Options rowKey(UIPushButton::Options key);

/// Tick boxes, one below the other, of which one is ticked.
Ref<UICheckBoxButtonGroup> putChoice(Node& parent, String name, std::vector<String> labels, int selected = 1);
/// Between joining at once and by application; the index is the join type.
Ref<UICheckBoxButtonGroup> putJoinTypes(Node& parent, int selected);

}  // namespace ovri
