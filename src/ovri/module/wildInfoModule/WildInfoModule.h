#pragma once

#include "ovri/module/common/Popup.h"
#include "ovri/module/wildInfoModule/MapPlaceData.h"

namespace ovri {

/// The card of a base, a mine or pirates, with keys to share and bookmark the place and to get in touch with its owner.
/// The ring menu opens it with a MapPlace.
class WildInfoModule : public PopupModule {
private:
    void doLoad(const LoadData& data) override;

    bool isOthersBase() const;
    void putPortrait(Popup& box) const;
    void putName(Popup& box) const;
    void putFacts(Popup& box) const;
    void putKeys(Popup& box) const;

    MapPlace _place;
};

}  // namespace ovri
