#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

class UIListView;
class UIRichText;

/// Lists the enemy troops that are marching on the player.
class AlarmModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void showAlarms();

    Ref<Picture> _warning;
    Ref<UIRichText> _words;
    Ref<UIListView> _list;
};

}  // namespace ovri
