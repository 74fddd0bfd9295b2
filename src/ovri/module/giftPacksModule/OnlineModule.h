#pragma once

#include "ovri/data/GiftTables.h"
#include "ovri/module/giftPacksModule/GiftModule.h"

namespace ovri {

/// The gifts for staying online. They come one after the other, each after a wait.
class OnlineModule : public GiftModule {
public:
    OnlineModule();

private:
    void putContent(Column& column) override;
    void updatePanel() override;
    void claim() override;
    void showGift(const ZaiXianlibaoCfg& gift);

    UInt32 _gift = 0;  // the one on show
    Ref<Node> _shelf, _items;
    Ref<Text> _heading;
};

}  // namespace ovri
