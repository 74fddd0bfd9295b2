#pragma once

#include "ovri/module/UIModule.h"

namespace ovri {

class BottomIconsPanel;
class HeaderPanel;
class MainChatInfoPanel;
class MainIconsProcess;
class SkillsAlert;
class TopResourcePanel;
struct SystemOptionRsp;

/// The frame that stays over the base and the world all day: header, resources, chat line and bottom bar. The other
/// icons lie on a screen of their own, MainIconsModule.
class MainModule : public UIModule {
public:
    MainModule();
    void dispose() override;

    void showOrHideUI(bool show) { _root->setVisible(show); }
    /// Tells that the trial of a VIP level has ended, if the tutorial has kept that back. It calls this at its end.
    void checkOutVipExpire();

    HeaderPanel& getHeaderPanel() const { return *_header; }
    TopResourcePanel& getTopResourceP() const { return *_resources; }
    MainChatInfoPanel& getMainChatInfoP() const { return *_chat; }
    BottomIconsPanel& getBottomIconsP() const { return *_bottom; }

private:
    void registerAll() override;
    void doLoad(const LoadData&) override;
    void doUnLoad(const LoadData&, Unload) override;
    void redraw();
    void showSkills();
    void hideSkills();

    Ref<MainIconsProcess> _badges;
    Ref<HeaderPanel> _header;
    Ref<TopResourcePanel> _resources;
    Ref<BottomIconsPanel> _bottom;
    Ref<MainChatInfoPanel> _chat;
    Ref<SkillsAlert> _skills;
    bool _trialHasEnded = false;  // and the player doesn't know yet
};

}  // namespace ovri
