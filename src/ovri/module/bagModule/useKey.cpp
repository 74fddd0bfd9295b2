#include "ovri/module/bagModule/useKey.h"

#include "ovri/core/patience.h"
#include "ovri/net/Proto/Bag.h"

namespace ovri {

void putUseKey(Column& column, const String& text, Callback use) {
    const auto key = put<UIPushButton>(column, goldKey("sure", text, {}));
    key->onButtonClicked([&key = *key, use = std::move(use)] {
        key.setGray(true);
        beginWait(key);
        use();
    });
    const Callback free = [&key = *key] {
        endWait(key);
        key.setGray(false);
    };
    key->addEvent<BagUseItemRsp>(free);
    key->addEvent(REQUEST_FAILURES, free);
}

}  // namespace ovri
