#pragma once

#include "ovri/net/Proto/Build.h"
#include "ovri/util/Avatar.h"
#include "ovri/world/obj/NamePlate.h"
#include "ovri/world/obj/SceneObject.h"

namespace ovri {

struct JianZhuCfg;

enum class Tappable { Yes, No };

/// Where in an object's box a tap fell, the better hit last. Boxes are far larger than their models, and on the crowded
/// base the air, shadow and smoke of one building lie over the walls of the next.
enum class Hit { Air, Model };

/// A thing on the home base or on a map: a model, a name plate, and an action when it is tapped. Each kind has a
/// setData() of its own, for what it is made from.
class BaseBuilding : public SceneObject {
public:
    /// `record` is empty while nothing is built on the slot.
    void setData(Int64 buildId, const BuildData* record);
    Int64 getId() const { return _buildId; }

    /// Shows a model with its effects; the plate moves to its head. The one on show stays as it is; one that the table
    /// lacks shows nothing.
    virtual void setAvatar(Int64 modelId, Tappable tappable = Tappable::Yes);
    /// Puts the plate, made now if need be, at the model's head.
    virtual void updateName(const PlateText& text);

    /// Answers a tap: darkens for a moment, and opens. Taps in that moment do nothing.
    virtual void showTouchEffect();

    // A face that shows the player's morale
    void createFacePic(Point at);
    void upateFacePic();
    void removeFacePic();

    void dispose() override;

protected:
    /// Makes the name plate with pictures of the kind's choice.
    void initUI(const NamePlate::Options& look = {});
    /// `rate` is in frames a second; 0 is a still picture.
    void toCreateAvatar(std::string_view path, Point at, double rate, Tappable tappable, double scale);
    /// Taps on this node count as taps on the object. The ground follows the same touch.
    void addAvatarListener(Node& node);
    /// The same for a footprint on the slanted ground around its position.
    void addGroundListener(Size footprint);
    virtual Point platePlace() const;
    /// Does nothing while `_createdEffect` is set.
    virtual void createEffects(const std::vector<AvatarEffect>& effects, double z = 0);

    /// A touch was a tap. The SceneTouchManager picks one of the objects that say so.
    virtual void doClick(const Touch& touch, Hit hit);
    /// Multiplies the model's colours; 1 takes the filter off.
    virtual void setAvatarFilter(double brightness);
    /// The end of the flash.
    virtual void filterChange();
    virtual void toOpen() {}

    Int64 _buildId = 0;
    const JianZhuCfg* _cfg = nullptr;
    std::optional<BuildData> _buildData;
    const MoXingCfg* _avatarCfg = nullptr;
    Ref<Picture> _avatar;
    std::vector<Ref<Picture>> _effects;
    bool _createdEffect = false;
    Ref<NamePlate> _nameContainer;
    bool _delayOpen = false;  // open after the flash instead of with it

private:
    void clickBuild(const Node& touched, const Touch& touch);
    void removeAvatar();
    void placePlate();

    Ref<Picture> _face;
    std::optional<Int64> _modelId;
    bool _hasBadge = false;
    bool _canOpen = false;
};

}  // namespace ovri
