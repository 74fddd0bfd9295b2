#pragma once

#include "engine/tables.h"

namespace ovri {

/// An emoji, in the order of the picker.
struct EmojiCfg {
    Int64 id = 0;
    String file;
    TABLE("EmojiCfg", id, file)

    String frame() const { return "#emoji2plist/" + file; }
};

/// The template of a notice.
struct GongGaoCfg {
    /// The notice that has no row: its tag brings the text.
    static constexpr Int64 FREE_TEXT = 99;

    Int64 id = 0;
    String content;  // chat markup with "%s" and "%d"
    String title;    // stands for the sender
    int show = 0;    // 1: also on the notice line
    String bg;       // of that line; empty for the usual one
    int show_1 = 0;  // the server's
    TABLE("GongGaoCfg", id, content, title, show, bg, show_1)
};

}  // namespace ovri
