#pragma once

#include "ovri/module/UIModule.h"

namespace ovri {

/// The pages of emoji over the chat's input. It stays for several choices, until a touch beside it.
class EmojiModule : public UIModule {
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData&, Unload) override { _root->removeChildren(); }
};

}  // namespace ovri
