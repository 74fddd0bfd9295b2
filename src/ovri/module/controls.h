#pragma once

#include "engine/node.h"
#include "ovri/module/screens.h"

// How the tutorial finds what it points at. A screen only has to name its nodes: {.name = "upgrade", ...}.

namespace ovri {

/// The node of that name on an open screen; empty if there is none. Of several, shown ones go before hidden ones, then
/// the highest, then the leftmost. A number picks the one that has it after its name ("tab", 2 is "tab2"), else it
/// counts through those of one name, such as the rows of a list.
///
/// Tables may write a name as an accessor: "getCloseBtn" is "close", "getBtn1" is "btn1", "getTaskIcon" is "TaskIcon".
Node* findControl(ScreenName screen, std::string_view name, int number = 0);

/// Its middle, on the screen.
std::optional<Point> controlCentre(ScreenName screen, std::string_view name, int number = 0);

}  // namespace ovri
