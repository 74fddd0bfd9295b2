#pragma once

#include "ovri/module/giftPacksModule/GiftModule.h"

namespace ovri {

/// Twenty boxes of supplies, each after a wait. The last holds five times as much.
class SentGoodsModule : public GiftModule {
public:
    SentGoodsModule();

private:
    void putContent(Column& column) override;
    void updatePanel() override;
    void claim() override;
    void onReady() override;

    Ref<Node> _x5;
    Ref<Text> _left;
};

}  // namespace ovri
