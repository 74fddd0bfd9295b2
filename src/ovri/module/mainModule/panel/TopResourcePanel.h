#pragma once

#include "ovri/module/BasePage.h"
#include "ovri/module/mainModule/MainEventData.h"

namespace ovri {

class Picture;
class ResourceCell;

/// The five stocks on their paper strip, which hangs below and to the right of the page's position. Whoever hosts it
/// tells it when to redraw.
class TopResourcePanel : public BasePage {
public:
    enum class Tap { OpensStorage, DoesNothing };

    explicit TopResourcePanel(Borrowed<Node> container, Tap tap = Tap::OpensStorage);

    void updateDatas();

    /// A flash, or a glow that breathes until it is stopped. The end of a flash also ends the glow.
    void playFilter(const ResourceGlowData& glow);
    void onStopFilter();

private:
    void doLoad(const LoadData&) override { updateDatas(); }
    void breathe();

    Ref<Picture> _strip;
    std::vector<Ref<ResourceCell>> _cells;
    double _brightness = 1, _step = 0, _brightest = 1;
};

}  // namespace ovri
