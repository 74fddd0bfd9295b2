#pragma once

#include <array>
#include <map>

#include "ovri/manager/BaseManager.h"
#include "ovri/world/SceneEvents.h"
#include "ovri/world/obj/God.h"
#include "ovri/world/obj/SceneObject.h"
#include "ovri/world/render/Viewport.h"

namespace ovri {

class TileScene;
struct JianZhuCfg;

/// The name of a scene object. The number 101 and the text "101" are the same.
struct ObjectId {
    ObjectId(std::integral auto number) : text(std::to_string(number)) {}
    ObjectId(String name) : text(std::move(name)) {}
    ObjectId(const char* name) : text(name) {}

    String text;
};

/// The two registries: on a map, a decoration and an object may have the same position for their id.
enum class ObjectLayer { Objects, Decorations };

struct NewObject {
    God::Type type;
    ObjectId id;
    Point at;  // in scene pixels
    ObjectLayer layer = ObjectLayer::Objects;
};

struct ZoomOptions {
    Focus focus = Focus::Follows;
    bool forced = false;  // the limits do not hold
};

/// A step of a drag or a glide may skip the cull.
enum class Cull { Always, Throttled };

/// Whether what the first tutorial keeps out of sight stays so.
enum class Tutorial { Heeded, Ignored };

struct SceneState {
    using Registry = std::map<String, Ref<SceneObject>>;

    std::optional<SceneId> sceneId;
    const ChangJingCfg* scene = nullptr;
    Viewport viewport;
    bool breathArmed = false;
    std::optional<double> lastThrottledCull;
    std::array<Registry, 2> registries;
    Ref<TileScene> ground;
    Ref<Node> effects, objects, clouds;
};

/// The one scene under all screens: its ground, its camera and its objects, of which only those near the view are in
/// the tree. It works only when asked, never by the frame. Scaled pixels are scene pixels times the zoom.
class SceneManager : public Manager<SceneState> {
public:
    /// Makes the scene ready for a login: it takes touches, and its first entry zooms out slowly.
    void init();
    /// Enters a scene, or moves the camera in the one on show. `focus` is in scene pixels.
    void toViewWorld(SceneId id, std::optional<Point> focus = {}, std::optional<double> zoom = {});
    /// Empty while no scene is on show.
    std::optional<SceneId> getSceneId() const { return _state.sceneId; }
    void clearAll();

    // The camera, in scaled pixels

    Point getFocusPoint() const { return _state.viewport.focusPoint(); }
    Rect getViewRect() const { return _state.viewport.viewRect(); }
    void focusToPt(Point focus) { renderScene({.pt = focus}); }
    double getScale() const { return _state.viewport.scale(); }
    void setScale(double zoom, const ZoomOptions& options = {});
    /// The least zoom at which the ground still fills the screen.
    double fillingScale() const;
    /// Ends the slow zoom-out of the first entry where it is.
    void stopBreath();
    void renderScene(const SceneRedraw& redraw = {});

    // The objects

    /// Makes and places an object, and hands it `data`, if any. It shows from the next frame on.
    /// One that had the id is disposed.
    ///
    ///     addObj<ShipBuilding>({God::SHIP_BUILDING, join("ship_", index), berth.pos}, carrier, index);
    template <std::derived_from<SceneObject> T = SceneObject, class... Data>
    T& addObj(const NewObject& wanted, Data&&... data) {
        T& object = dynamic_cast<T&>(createObj(wanted));
        if constexpr (sizeof...(Data) > 0) object.setData(std::forward<Data>(data)...);
        return object;
    }
    /// Takes in an object that was made elsewhere. One that had the id only leaves the registry.
    void storeObj(const ObjectId& id, Ref<SceneObject> object);
    /// Empty if there is none, or one of another class. Keep the id beyond the frame, never the pointer.
    template <std::derived_from<SceneObject> T = SceneObject>
    T* getObj(const ObjectId& id, ObjectLayer layer = ObjectLayer::Objects) {
        return dynamic_cast<T*>(findObj(id, layer));
    }
    void removeObj(const ObjectId& id, ObjectLayer layer = ObjectLayer::Objects);
    void removeAllObjs();
    /// Puts the objects near the view into the tree, and takes the others out.
    void renderObjs(Cull cull = Cull::Always);
    void setBuildingNameVisible(NameShowing showing);

    // The population. Each may be called again to bring its objects up to date.

    void initMainBuilding();
    /// One slot of the scene on show.
    void placeBuilding(const JianZhuCfg& slot);
    void initWeapon();
    void placeRefugee(UInt32 id);
    void initShip(Tutorial tutorial = Tutorial::Heeded);
    void initPatrol(int prosperityLevel);

    /// These two move and zoom with the camera: their children are placed in scene pixels.
    Node& getSceneContainer() const;
    Node& getObjContainer() const { return *_state.objects; }
    /// These two stand still on the screen, below and above the objects, and are emptied at every entry.
    Node& getEffectContainer() const { return *_state.effects; }
    Node& getCloudContainer() const { return *_state.clouds; }

private:
    void registerAll() override;
    void setUp() override;
    void tearDown() override;

    void enter(SceneId id, Point focus, double zoom);
    void initObjs();
    void initDecorate();
    void initNanMin();
    void applyScale(double zoom, Focus focus);
    void toBreath();
    bool cullIsDue();
    SceneObject& createObj(const NewObject& wanted);
    SceneObject* findObj(const ObjectId& id, ObjectLayer layer);
    SceneState::Registry& registryOf(ObjectLayer layer) { return _state.registries[static_cast<int>(layer)]; }
};

}  // namespace ovri
