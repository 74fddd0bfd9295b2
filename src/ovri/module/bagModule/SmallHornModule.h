#pragma once

#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"
#include "widgets/TextEntry.h"

namespace ovri {

/// What "SmallHornMod" is opened with.
struct HornData {
    UInt32 itemId = 0;  // 0 for the president's notice
    FIELDS(itemId)
};

/// Sends a short text to all players.
class SmallHornModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void takeText(const String& typed);
    void send() const;
    void finish(std::initializer_list<const char*> screensBehind);

    UInt32 _itemId = 0;
    String _notice;
    Ref<TextEntry> _entry;
    Ref<Text> _preview;
};

}  // namespace ovri
