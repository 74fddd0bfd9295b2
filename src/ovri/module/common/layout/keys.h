#pragma once

#include "widgets/UIPushButton.h"

// The three standard keys, as wide as their text needs. They go wherever a button's options do:
//
//     put<UIPushButton>(column, goldKey("sure", getLang("store_sureBtn"), [this] { buy(); }));

namespace ovri {

/// What the player came for; one on a screen or in a row.
UIPushButton::Options goldKey(String name, String text, ButtonListener click);
/// The ordinary one.
UIPushButton::Options blueKey(String name, String text, ButtonListener click);
/// Danger and cancelling.
UIPushButton::Options redKey(String name, String text, ButtonListener click);

}  // namespace ovri
