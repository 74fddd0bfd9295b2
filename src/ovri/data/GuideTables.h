#pragma once

#include "engine/tables.h"
#include "ovri/data/IdAmount.h"
#include "ovri/data/Spot.h"

// The tutorial's script. A guide is a row of steps, a step one operation or several side by side. Both tables are
// folders with a file for each kind of guide; a column that a row leaves out keeps the value that stands here.
//
// The text columns hold fields with a "|" between them, of which none may be empty. Screens are named by their number
// in ModuleIdCfg, controls as findControl() takes them.
//
// A step in which the player orders something ends with the server's answer. Whoever loses his connection in between
// goes on as if he had left in the next step, and isn't asked to order again.

namespace ovri {

struct YinDaozongCfg {
    static constexpr Int32 NONE = -1;

    Int32 id = 0;
    std::vector<std::vector<Int64>> operate_ids;  // the steps
    Int32 next_id = NONE;                         // the guide that follows by itself
    std::vector<Int64> active_ids;                // the operations that must be over before it begins: none so far
    TABLE("YinDaozongCfg", id, operate_ids, next_id, active_ids)
};

enum class GuideAction : Int32 {
    ChangeScene = 1,  // scene|x|y|1 to travel there if it is on show: scene pixels at home, a tile on a map
    Click,            // darkness from 0 to 1; for a hole over a control of a screen: darkness|screen|control|number
    Talk,             // the line stands in tip_param
    Send,             // event|fields
    Block,            // keeps every touch away
    Nothing,
    OpenScreen,   // screen|tab|number
    CloseScreen,  // screen
};

/// When an operation is over.
enum class GuideEnd : Int32 {
    AtOnce,
    OnEvent,   // event, or the opcode of a message; "Modulable_Loaded|screen" or "Modulable_Unloaded|screen"
    OnButton,  // screen|control
    OnTalk,    // the player has tapped the line away
};

struct YinDaoxiCfg {
    Int64 id = 0;
    GuideAction type = GuideAction::Nothing;
    String param_1;
    GuideEnd complete_type = GuideEnd::AtOnce;
    String complete_param;
    Int32 basePoint = 5;            // the anchor of show_area: 1 to 9, as on a keypad with 1 at the lower left
    std::vector<double> show_area;  // x, y, width and height of the hole; width and height alone over a control;
                                    // x and y of a line
    bool suofang = false;           // the hole goes with the scene's zoom, and with zuobiao
    std::optional<Spot> zuobiao;    // scene pixels
    std::vector<double> weizhi;     // anchor, x, y from where the hole glides to its place
    Int32 direction = 0;            // 1: the hand leans in from below and the tip lies above; -1: the tip lies below
    String tip_param;               // the tip beside the hole; of a line:
                                    // text|speaker|any number for taps anywhere|1 for left|seconds of rest|voice|
                                    // 0 for no entrance|button
    Int32 renwu = 0;                // 0: the player has to; else a touch outside the hole ends the guide
    String click_event;             // sent by a touch outside, if he has to
    bool lock_map = false;          // the map cannot be dragged meanwhile
    bool lock_main = false;         // nor the icons at the bottom of the main screen
    Int32 diaoxian = 0;             // the guide that a login goes on with, if the player left here; 0: the same.
                                    // All operations of a step agree on it
    TABLE("YinDaoxiCfg", id, type, param_1, complete_type, complete_param, basePoint, show_area, suofang, zuobiao,
          weizhi, direction, tip_param, renwu, click_event, lock_map, lock_main, diaoxian)
};

/// The guides that one kind of event sets off.
struct YinDaogongnengCfg {
    Int32 id = 0;        // a GuideTrigger
    IdAmounts gongneng;  // the building or the stage, and its guide
    TABLE("YinDaogongnengCfg", id, gongneng)
};

}  // namespace ovri
