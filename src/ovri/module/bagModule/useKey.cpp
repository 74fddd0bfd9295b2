#include "ovri/module/bagModule/useKey.h"

#include "ovri/event/EventName.h"
#include "ovri/net/Proto/Bag.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {

void putUseKey(Column& column, const String& text, Callback use) {
    const auto key = put<UIPushButton>(column, goldKey("sure", text, {}));
    key->onButtonClicked([&key = *key, use = std::move(use)] {
        key.setGray(true);
        use();
    });
    key->addEvent({EventKey{.opcode = BagUseItemRsp::opcode}, EventKey{.opcode = ErrCodeNotify::opcode},
                   EventName::NET_CONNECT_CLOSED, EventName::NET_CONNECT_OK},
                  [&key = *key] { key.setGray(false); });
}

}  // namespace ovri
