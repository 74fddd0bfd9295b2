#pragma once

#include "engine/node.h"

namespace ovri {

/// The full-screen mask in the hand of whoever plays a scripted sequence. As a member of a screen or node it cannot be
/// forgotten: the mask that it has put up falls with it.
class TouchBlock {
public:
    TouchBlock() = default;
    TouchBlock(const TouchBlock&) = delete;
    TouchBlock& operator=(const TouchBlock&) = delete;
    ~TouchBlock();

    /// The reason goes to the log.
    void show(std::string_view reason);
    /// Takes the mask down, whoever showed it.
    void hide(std::string_view reason = {});

private:
    Weak<Node> _mask;
};

}  // namespace ovri
