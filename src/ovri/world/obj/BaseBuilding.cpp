#include "ovri/world/obj/BaseBuilding.h"

#include "engine/hittest.h"
#include "engine/load.h"
#include "engine/log.h"
#include "engine/texture.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/world/manager/SceneTouchManager.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr double FLASH_BRIGHTNESS = 0.4;
constexpr double FLASH_TIME = 0.1;
constexpr std::string_view FLASH = "filter";
constexpr double SHIFT_FOR_BADGE = 12;

/// Frames of a sheet are small figures, hard enough to hit: their whole box counts, like that of any other node.
Hit hitOn(const Node& node, Point at) {
    const auto* picture = dynamic_cast<const Picture*>(&node);
    const auto frame = picture ? textures().find(picture->file()) : std::nullopt;
    if (!frame || frame->source != frame->texture->area()) return Hit::Model;

    constexpr Pixel DARKEST_SHADOW = 200;  // as an alpha
    const Bitmap& bitmap = frame->texture->bitmap();
    const Point pixel = node.toLocal(at) * frame->texture->density();
    if (!(pixel.x >= 0 && pixel.x < bitmap.width && pixel.y >= 0 && pixel.y < bitmap.height)) return Hit::Air;
    const Pixel* row = bitmap.row(bitmap.height - 1 - static_cast<int>(pixel.y));
    return row[static_cast<int>(pixel.x)] >> 24 > DARKEST_SHADOW ? Hit::Model : Hit::Air;
}

}  // namespace

void BaseBuilding::setData(Int64 buildId, const BuildData* record) {
    _canOpen = false;
    _buildId = buildId;
    _cfg = the<BuildManager>().getBuildingCfgById(buildId);
    _buildData = record ? std::optional(*record) : std::nullopt;
}

void BaseBuilding::setAvatar(Int64 modelId, Tappable tappable) {
    if (std::exchange(_modelId, modelId) == modelId) return;
    removeAvatar();
    _avatarCfg = the<WorldManager>().getAvatarCfg(modelId);
    if (!_avatarCfg) return logLine(join("BaseBuilding:setAvatar-------no avatarCfg when id = ", modelId));
    toCreateAvatar(_avatarCfg->path, -_avatarCfg->centerPos, _avatarCfg->isAnimation, tappable, _avatarCfg->scale);
    createEffects(_avatarCfg->effects);
    if (_nameContainer) placePlate();
}

void BaseBuilding::toCreateAvatar(std::string_view path, Point at, double rate, Tappable tappable, double scale) {
    _avatar = put<Picture>(*this, {.scale = scale, .x = at.x, .y = at.y, .z = -1});
    _avatar->setCascade(true);
    showLook(_avatar, path, rate);
    if (tappable == Tappable::Yes) addAvatarListener(*_avatar);
}

void BaseBuilding::removeAvatar() {
    if (_avatar) std::exchange(_avatar, nullptr)->remove();
    _effects.clear();
    _createdEffect = false;
}

void BaseBuilding::createEffects(const std::vector<AvatarEffect>& effects, double z) {
    if (_createdEffect || !_avatar) return;
    for (const auto& old : std::exchange(_effects, {})) old->remove();
    for (const AvatarEffect& effect : effects) _effects.emplace_back(addAvatarEffect(_avatar, effect))->setZ(z);
    _createdEffect = !effects.empty();
}

void BaseBuilding::initUI(const NamePlate::Options& look) {
    if (_nameContainer) _nameContainer->remove();
    _nameContainer = put<NamePlate>(*this, look);
    _nameContainer->setZ(2);
}

void BaseBuilding::updateName(const PlateText& text) {
    if (!_nameContainer) initUI();
    _hasBadge = text.legion.has_value();
    _nameContainer->show(text);
    placePlate();
}

Point BaseBuilding::platePlace() const {
    return _avatarCfg ? _avatarCfg->headPos : Spot();
}

void BaseBuilding::placePlate() {
    _nameContainer->setPosition(platePlace() + Point{_hasBadge ? SHIFT_FOR_BADGE : 0, 0});
}

void BaseBuilding::createFacePic(Point at) {
    removeFacePic();
    _face = put<Picture>(*this, {.x = at.x, .y = at.y, .z = 2});
    upateFacePic();
}

void BaseBuilding::upateFacePic() {
    const auto* morale = the<RoleManager>().getMoraleKey();
    if (_face && morale) _face->setPicture(morale->icon);
}

void BaseBuilding::removeFacePic() {
    if (_face) std::exchange(_face, nullptr)->remove();
}

void BaseBuilding::addAvatarListener(Node& node) {
    node.setSwallow(false);
    node.onTouch(
        [listen = bind([this, &node](const Touch& touch) { clickBuild(node, touch); })](const Touch& touch) mutable {
            listen(touch);
            return true;
        });
}

void BaseBuilding::addGroundListener(Size footprint) {
    constexpr double BEHIND_ALL = -2;
    const auto tapped = [this] { the<SceneTouchManager>().clickBuilding(*this, Hit::Model); };
    create45Touch(*this, footprint, tapped, BEHIND_ALL);
}

void BaseBuilding::clickBuild(const Node& touched, const Touch& touch) {
    if (touch.phase == Phase::Began) _canOpen = true;
    if (!withinTapLimit(touch.at - touch.start) || touch.scrolled()) _canOpen = false;
    // A touch that the system cancels still counts. One that ends because its model has left the scene does not.
    if (touch.over() && std::exchange(_canOpen, false) && touched.inScene()) doClick(touch, hitOn(touched, touch.at));
}

void BaseBuilding::doClick(const Touch& /*touch*/, Hit hit) {
    the<SceneTouchManager>().clickBuilding(*this, hit);
}

void BaseBuilding::showTouchEffect() {
    if (isDisposed() || hasTimer(FLASH)) return;
    setAvatarFilter(FLASH_BRIGHTNESS);
    after(FLASH, FLASH_TIME, [this] { filterChange(); });
    if (!_delayOpen) toOpen();
}

void BaseBuilding::filterChange() {
    setAvatarFilter(1);
    if (!_delayOpen) return;
    resumeTap();
    toOpen();
}

/// A picture has one filter at a time, and a model that has turned grey must stay so.
void BaseBuilding::setAvatarFilter(double brightness) {
    if (_avatar && !_avatar->gray()) setTint(_avatar, brightness);
}

void BaseBuilding::dispose() {
    _cfg = nullptr;
    removeAvatar();
    SceneObject::dispose();
}

}  // namespace ovri
