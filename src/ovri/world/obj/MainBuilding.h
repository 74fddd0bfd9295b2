#pragma once

#include "ovri/world/obj/BaseBuilding.h"

namespace ovri {

class BuildingProgress;
class UIRichText;
class UpgradeSite;
struct JianZhuLeiXingCfg;

/// The building on a slot of the home base. Until it is built it is a grey ruin, under a lock or a hammer; from then on
/// it shows what goes on inside, and a tap opens its ring menu or its window.
class MainBuilding : public BaseBuilding {
public:
    explicit MainBuilding(const NamePlate::Options& plate = {});

    /// `record` is empty while the slot is locked. The whole look follows from the two.
    virtual void setData(Int64 slot, const BuildData* record);
    /// Another model, once it is built.
    void updateBuildingAvatar(Int64 modelId);

    // Each brings one sign up to date, if the building carries it.
    void refreshTime();
    void refreshBuildState();
    void updateBuildingProgress();
    /// The badge that calls the player.
    void updateTanHao();
    void addTeamPic();
    void setFirstNameString(const String& name);
    void removeCommanderPic();

    void showCompleteEffect();
    void showTouchEffect() override;
    void setNameVisible(NameShowing showing) override;

protected:
    void toOpen() override;

private:
    bool isBuilt() const { return _buildData && _buildData->lv > 0; }
    bool isMine() const;
    Int64 modelId() const;
    /// A place over or under the model's head.
    Point overHead(double height) const;

    void showSign();
    void showPictures();
    void showMerit();
    void showGeneral();
    void showYield();
    void showProgress();
    void createTanHaoTips();

    Int64 _buildType = 0;
    const JianZhuLeiXingCfg* _typeCfg = nullptr;
    bool _isRuin = false;
    Ref<Node> _pictures;  // all that setData() makes anew
    Ref<Picture> _general, _badge;
    Ref<UIRichText> _firstName;
    Ref<LegionEmblem> _emblem;
    Ref<UpgradeSite> _site;
    Ref<BuildingProgress> _buildingProgress;
};

}  // namespace ovri
