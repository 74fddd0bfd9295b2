#pragma once

#include "ovri/module/giftPacksModule/GiftModule.h"

namespace ovri {

/// The gift for coming back the next day.
class MorrowModule : public GiftModule {
public:
    MorrowModule();

private:
    void putContent(Column& column) override;
    void updatePanel() override;
    void claim() override;
    void onReady() override;

    bool _hasAsked = false;  // whether the gift is ready, when its time had come
};

}  // namespace ovri
