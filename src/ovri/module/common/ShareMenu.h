#pragma once

#include "engine/picture.h"

namespace ovri {

enum class ChatChannel : UInt16;

/// Offers to send a message to the world's or the legion's chat, and tells when it has gone out. Its two buttons stand
/// above its position, over a dim screen; a touch beside them closes it.
///
///     put<ShareMenu>(card, {.message = link.text(), .x = button.x(), .y = button.y()});
class ShareMenu : public Node {
public:
    struct Options {
        String message;
        PLACE
    };

    explicit ShareMenu(const Options& options);

private:
    void onEnter() override;
    void share(ChatChannel channel);

    String _message;
    Ref<ColourLayer> _mask;
};

}  // namespace ovri
