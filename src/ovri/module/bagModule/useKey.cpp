/*
 * Builds a key that locks itself at a press and is freed by events it listens to itself, so the
 * dialog has no state to keep for it.
 */
#include "ovri/module/bagModule/useKey.h"

#include "ovri/core/requestOnce.h"
#include "ovri/net/Proto/Bag.h"

namespace ovri {

void putUseKey(Column& column, const String& text, Callback use) {
    const auto key = put<UIPushButton>(column, goldKey("sure", text, {}));
    key->onButtonClicked([&key = *key, use = std::move(use)] {
        // Grey comes first: if use() failed at once, greying the key afterwards would undo its
        // release.
        key.setGray(true);
        use();
    });
    const Callback free = [&key = *key] { key.setGray(false); };
    key->addEvent<BagUseItemRsp>(free);
    key->addEvent(REQUEST_FAILURES, free);
}

}  // namespace ovri
