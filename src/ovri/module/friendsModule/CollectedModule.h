#pragma once

#include "ovri/module/common/Popup.h"
#include "ovri/module/friendsModule/contactViews.h"

namespace ovri {

/// Saves a place of the map as a bookmark, with the marks that the player chooses. It is opened with a MapPlace.
class CollectedModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData& data, Unload reason) override;

    Ref<MarkToggles> _toggles;  // those of the last opening too: the next begins with their marks
};

}  // namespace ovri
