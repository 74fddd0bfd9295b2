#pragma once

#include "engine/hittest.h"
#include "engine/node.h"
#include "widgets/Handler.h"

namespace ovri {

/// How a node answers the finger.
enum class Press { None, Shrink, Brighten, Darken };

/// In place of TAP_SLIP on a map, which the finger drags from there on.
inline constexpr double MAP_TAP_SLIP = 10;

struct TapOptions {
    double limit = TAP_SLIP;
    Press press = Press::None;
    Ref<Node> look;               // the child that shows the press, where the node itself does not
    std::optional<Size> diamond;  // taps count only on this ground area around the node's anchor
    bool swallow = true;          // never from a list that the node lies in
};

/// Makes any node tappable, in place of its touch handler. The function takes the Touch, or nothing.
///
///     onTap(row, {.press = Press::Shrink}, [id = mail.id] { openMail(id); });
void onTap(Borrowed<Node> node, const TapOptions& options, Handler<const Touch&> tapped);
void onTap(Borrowed<Node> node, Handler<const Touch&> tapped);

/// Adds an unseen tap area for a footprint on the slanted ground. It leaves the touch to the ground behind it, too.
Ref<Node> create45Touch(Borrowed<Node> parent, Size footprint, Callback tapped, double z = 0);

/// Each takes the place on the screen, or nothing.
struct LongPressListeners {
    Handler<Point> click;
    Handler<Point> longPress;  // once, while the finger is still down
    Handler<Point> pressEnd;   // the finger lifts after a long press
};

/// Tells a click from a long press, in place of the node's touch handler. Nodes behind get the touch as well;
/// one that scrolls a list is neither.
void registerLongPressAndClickEvent(Borrowed<Node> node, LongPressListeners listeners);

/// Whether a point of the screen lies on the node or one of its visible descendants.
bool checkCollision(Borrowed<Node> node, Point point);

}  // namespace ovri
