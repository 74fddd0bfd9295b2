/*
 * Opens a ring of operation keys around a building or a place on the map. The ring hangs in the
 * scene and moves with it, while a catcher in a screen layer watches for the touch that closes it.
 * doLoad() fills labels and keys from _subject, adds the ring to the scene, and then measures it
 * there to raise the name and make room. Details of a player's base arrive later through
 * showDetails(). Keys and catcher are kept for the next opening, so each opening has to reset what
 * the last one left.
 */
#include "ovri/module/buildModule/BuildCircleModule.h"

#include "engine/hittest.h"
#include "ovri/data/ModelTables.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/InstallManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/buildModule/headline.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Map.h"
#include "ovri/util/Angles.h"
#include "ovri/util/placeText.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/manager/SceneTouchManager.h"
#include "ovri/world/view/UpgradeSite.h"
#include "widgets/Bar.h"
#include "widgets/UIPushButton.h"

namespace ovri {
namespace {

constexpr double RADIUS = 105, PLATE_Y = 55;
constexpr double POP_TIME = 0.1, POP_SCALE = 1.23, REST_SCALE = 1.13;
constexpr double ABOVE_ALL_OBJECTS = 99'999'999, BELOW_ALL_SCREENS = -1;

int soundOf(Int64 buildingType) {
    switch (buildingType) {
        case BUILD_TYPE_CONTROL: return 3008;
        case GameDef::BUILD_TYPE_IRON: return 3050;
        case GameDef::BUILD_TYPE_COPPER: return 3028;
        case GameDef::BUILD_TYPE_OIL: return 3064;
        case GameDef::BUILD_TYPE_GUI: return 3032;
        default: return CLICK_SOUND;
    }
}

Point middleOf(const JianZhuCfg& slot) {
    auto* type = the<BuildManager>().getBuildingTypeCfg(the<BuildManager>().typeOf(slot.id));
    auto* model = type ? the<WorldManager>().getAvatarCfg(type->model_id) : nullptr;
    // The coordinate is where the model's origin lies, so its centre is taken off: {500, 300} with
    // a centerPos of {20, -40} gives {480, 340}. Without a model the coordinate itself serves.
    return Point{slot.coordinate[0], slot.coordinate[1]} - (model ? model->centerPos : Spot{});
}

bool isInScene(const Node* node) {
    const auto& scene = the<SceneManager>();
    return isWithin(node, &scene.getObjContainer()) || isWithin(node, &scene.getSceneContainer());
}

Rect screenArea() {
    return {0, 0, display::width(), display::height()};
}

/// Whether a finger would meet a key there, and no icon of the main screen or the edge of the screen.
bool isFree(Point key) {
    constexpr double REACH = 36;
    constexpr double STEPS[] = {-REACH, 0, REACH};
    // Tests nine points, each of which must pass. For a key at {200, 300} they lie at x 164, 200
    // and 236 and at y 264, 300 and 336.
    return std::ranges::all_of(STEPS, [&](double x) {
        return std::ranges::all_of(STEPS, [&](double y) {
            const Point place = key + Point{x, y};
            const Node* taker = frontAt(place);
            return screenArea().contains(place) && (!taker || isInScene(taker));
        });
    });
}

void setNameOfObject(int pos, NameType type) {
    if (auto* object = the<SceneManager>().getObj(pos)) object->setNameType(type);
}

/// The ring tells a building's name itself, since its keys lie over the plate.
void letNameOfBuilding(Int64 slot, bool show) {
    // The player's option has the last word, so closing the ring doesn't bring up names that are
    // switched off.
    const bool isWanted = show && the<InstallManager>().isOn(GameOption::BuildingNames);
    if (auto* building = the<SceneManager>().getObj(slot)) building->setNameVisible({.alwaysShow = isWanted});
}

}  // namespace

BuildCircleModule::BuildCircleModule() {
    // Lets the fade in popIn() reach the plates and keys; their own nodes cascade too, down to the
    // pictures.
    _root->setCascade(true);
    put<Picture>(_root, {.file = "image/build/build_bg.png"});
    _coordinates = putPlate(PLATE_Y);
    _name = putPlate(-PLATE_Y);
    _prosperityBar = put<Bar>(_root, {.y = -29, .width = 110, .height = 18});
    _prosperityText = putPlate(-8, {160, 22}, 15);

    // It only watches: the scene below still scrolls, and a tap on another building opens the ring there.
    _catcher = placed<Node>({.width = display::width(), .height = display::height(), .anchor = BOTTOM_LEFT});
    _catcher->setSwallow(false);
    // The flag is cleared at the start of a touch and set by a key's press, so the catcher must
    // see Began before the key does. At the end of the touch a pressed key is left to its own
    // click handler; closing here could take it away before the click arrives.
    _catcher->onTouch([this](const Touch& touch) {
        if (touch.phase == Phase::Began) _buttonTouched = false;
        if (touch.phase == Phase::Ended && !_buttonTouched) close();
        return true;
    });
}

void BuildCircleModule::dispose() {
    // The catcher is no child of the ring, so it is disposed separately.
    _catcher->dispose();
    UIModule::dispose();
}

Ref<Label> BuildCircleModule::putPlate(double y, Size size, double textSize) {
    const auto plate = put<Picture>(
        _root,
        {.file = "image/wildWorld/name_bg.png", .stretch = true, .y = y, .width = size.width, .height = size.height});
    plate->setCascade(true);
    // Centred for the plate's present size; whoever resizes the plate must move the label too, as
    // showLabels() does.
    return put<Label>(plate, {.size = textSize, .x = plate->width() / 2, .y = plate->height() / 2});
}

void BuildCircleModule::registerAll() {
    addEvent<MapPlayerDetailRsp>([this](MapPlayerDetailRsp& reply) { showDetails(reply.mapViewData); });
    addEvent(EventName::REFRESH_WORLD_ICON, [this] {
        if (!_root->inScene()) close();  // it went with the old scene
    });
}

void BuildCircleModule::doLoad(const LoadData& data) {
    const auto* subject = data.as<BuildCircleData>();
    _subject = subject ? *subject : BuildCircleData{};
    auto* slot = the<BuildManager>().getBuildingCfgById(_subject.id);
    // A place on the map needs no slot. For a building, slot is set from here on, which middleOf()
    // below relies on.
    if (!isOnMap() && !slot) return close();

    layer(LAYER::PLOT_LAYER).add(_catcher, BELOW_ALL_SCREENS);
    showLabels();
    if (showsBase()) the<WorldManager>().reqPlayerDetail(_subject.info->playerId);
    isOnMap() ? setNameOfObject(_subject.pos, NameType::Full) : letNameOfBuilding(_subject.id, false);
    placeButtons();

    // Must come before raiseName() and makeRoom(), which convert between the ring's place and the
    // screen.
    the<SceneManager>().getObjContainer().add(_root, ABOVE_ALL_OBJECTS);
    _root->setPosition(isOnMap() ? the<WorldUtil>().numToPix(_subject.pos) : middleOf(*slot));
    raiseName();
    makeRoom();
    popIn();
    playAudio(isOnMap() ? CLICK_SOUND : soundOf(the<BuildManager>().typeOf(_subject.id)));
}

void BuildCircleModule::doUnLoad(const LoadData&, Unload) {
    isOnMap() ? setNameOfObject(_subject.pos, NameType::Short) : letNameOfBuilding(_subject.id, true);
    // Detached and not disposed, since the next doLoad() adds it again.
    _catcher->detach();
    _root->stopTree();
}

void BuildCircleModule::showLabels() {
    _coordinates->setText(placeText(_subject.pos));
    _coordinates->parent()->setVisible(isOnMap());
    _name->setText(isOnMap() ? getLang("world_empty") : headlineOf(_subject.id));
    const bool isLot = !isOnMap() && the<BuildManager>().typeOf(_subject.id) == BUILD_TYPE_EMPTY_LOT;
    _name->parent()->setY(isLot ? 0 : -PLATE_Y);  // keys stand all round a lot
    // Measured after the text is set: a name 90 wide gets a plate of 114, one of 60 the least
    // width of 100.
    _name->parent()->setSize({std::max(100.0, _name->width() + 24), _name->parent()->height()});
    _name->setX(_name->parent()->width() / 2);
    // An object on the map shows its own full name instead, so this plate serves buildings and
    // empty tiles.
    _name->parent()->setVisible(!isOnMap() || !_subject.info);
    _prosperityText->parent()->setVisible(false);
    _prosperityBar->setVisible(false);
}

void BuildCircleModule::showDetails(const MapViewData& base) {
    if (!showsBase() || base.playerId != _subject.info->playerId) return;  // a late answer about another base
    // The keys read _subject when clicked, so an operation started from now on gets these details.
    _subject.info = MapObjectInfo::of(base);
    _prosperityText->setText(getLang("world_fanRong", base.fanRong, base.fanRongMax));
    _prosperityText->parent()->setVisible(true);
    _prosperityBar->setPercent(percent(base.fanRong, base.fanRongMax));
    _prosperityBar->setVisible(true);
}

void BuildCircleModule::placeButtons() {
    // The keys form a pool: all are taken off the ring, then as many as needed are put back and
    // new ones made if they run out. With 3 needed after 5, two stay without a parent, by which
    // makeRoom() knows to skip them.
    for (const Key& key : _keys) key.place->detach();
    std::size_t used = 0;
    for (const auto [operation, angle] : ringButtonsOf(_subject)) {
        auto* row = the<BuildManager>().getBuildingOperateCfg(operation);
        if (!row) continue;
        const String picture = join("image/build/build_icon_", row->pic_id, ".png");
        if (used == _keys.size()) {
            const auto place = placed<Node>({.name = join("btn", used + 1)});
            _keys.push_back({place, put<UIPushButton>(place, {.skin = picture})});
            place->forTree([](Node& node) { node.setCascade(true); });
        }
        const auto& [place, button] = _keys[used++];
        _root->add(place);
        place->setPosition(getRotationPoint(angle, {RADIUS, 0}));
        button->setName(std::to_string(operation));
        button->setButtonImageAll(picture);
        // A key from the pool still has the listeners of its last operation, and one tap would run
        // both.
        button->removeAllListeners();
        button->onButtonPressed([this] { _buttonTouched = true; });
        button->onButtonClicked([this, id = operation] {
            runRingOperation(id, _subject);
            close();
        });
    }
}

/// Above the time that an upgrade has left, about which the player is to decide.
void BuildCircleModule::raiseName() {
    auto* building = isOnMap() ? nullptr : the<SceneManager>().getObj(_subject.id);
    const Node* time = building ? building->find(UpgradeSite::TIME_PLATE) : nullptr;
    if (!time) return;
    constexpr double GAP = 2;
    const Point top = time->toWorld({time->width() / 2, time->height()});
    Node& plate = *_name->parent();
    // The plate is raised but not lowered, and half its height is added because y is its middle.
    // showLabels() resets y at each opening, so the raises don't add up.
    plate.setY(std::max(plate.y(), _root->toLocal(top).y / REST_SCALE + GAP + plate.height() / 2));
}

/// Moves the scene a little if some key could not be tapped where it is, or the labels not be read. The tutorial moves
/// it as it needs it.
void BuildCircleModule::makeRoom() {
    if (the<WorldManager>().isLock() || the<GuideManager>().getCurGuideId() != GuideManager::NO_GUIDE) return;
    constexpr double STEP = 40, FARTHEST = 360, TURN = 45, FULL_TURN = 360;
    constexpr double LABEL_REACH = 60;
    const auto& scene = the<SceneManager>();
    const Point middle = scene.getObjContainer().toWorld(_root->position());
    // Tests the ring as if it already stood shifted by way, at its final size: at a scene scale of
    // 1, a key 105 from the middle is looked for about 119 away.
    const auto hasRoom = [&](Point way) {
        return screenArea().grown(-LABEL_REACH).contains(middle + way) &&
               std::ranges::all_of(_keys, [&](const Key& key) {
                   return !key.place->parent() ||
                          isFree(middle + way + key.place->position() * (REST_SCALE * scene.getScale()));
               });
    };
    if (hasRoom({})) return;
    // Tries eight directions at each distance, from 40 up to 360, so the first fit is also among
    // the shortest moves.
    for (double distance = STEP; distance <= FARTHEST; distance += STEP) {
        for (double angle = 0; angle < FULL_TURN; angle += TURN) {
            const Point way = getRotationPoint(angle, {distance, 0});
            if (!hasRoom(way)) continue;
            // glideBy() takes the opposite of the way that the ring should go: to bring it 40 to
            // the right, it gets -40.
            return the<SceneTouchManager>().glideBy(-way);
        }
    }
    // If none of the 72 places fits, the ring is brought to just above the screen's centre.
    const Point alwaysFree = display::centre() + Point{0, 85};
    the<SceneTouchManager>().glideBy(middle - alwaysFree);
}

void BuildCircleModule::popIn() {
    // Opacity and scale are reset because the ring is used again. The scale has to end at
    // REST_SCALE, with which makeRoom() reckoned.
    _root->setOpacity(0);
    _root->setScale(1);
    _root->run(sequence({together({fadeIn(POP_TIME), scaleTo(POP_TIME, POP_SCALE)}), scaleTo(POP_TIME, REST_SCALE)}));
}

SCREEN(BuildCircleModule)

}  // namespace ovri
