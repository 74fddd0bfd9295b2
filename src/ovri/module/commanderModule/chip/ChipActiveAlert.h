#pragma once

#include "engine/node.h"

namespace ovri {

struct XinPianSkillCfg;

/// Tells what the player has gained by the last piece of a chip. Only its button closes it.
class ChipActiveAlert : public Node {
public:
    /// Does nothing while one is on show, or for an id without a row.
    static void showPage(Int64 skillId);

    explicit ChipActiveAlert(const XinPianSkillCfg& chip);

private:
    void putGain(const String& icon, const String& text, double x);
};

}  // namespace ovri
