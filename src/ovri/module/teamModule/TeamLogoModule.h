#pragma once

#include "ovri/module/common/LegionEmblem.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/teamModule/LogoPanel.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {

/// Every member may try icons and frames on the legion's emblem; its leaders buy them and put them in use.
class TeamLogoModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void putPreview(Node& banner);
    void onAttributes(const PlayerAttrNotify& push);

    bool showsIcons() const { return _kind == TeamLogoCfg::Kind::Icon; }
    Int32 selectedId() const { return static_cast<Int32>(showsIcons() ? _tried.icon : _tried.frame); }
    const LegionLogo* selected() const;
    void refresh();
    void updataTimeLabel();
    void onBuyClick() const;
    void onUseClick() const;

    TeamLogoCfg::Kind _kind = TeamLogoCfg::Kind::Icon;
    Emblem _tried;
    Ref<LegionEmblem> _preview;
    Ref<Text> _description, _time;
    Ref<Price> _price;
    Ref<UIPushButton> _buy, _use;
    Ref<LogoPanel> _icons, _frames;
};

}  // namespace ovri
