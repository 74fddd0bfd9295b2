#pragma once

#include "ovri/module/UIModule.h"
#include "ovri/module/buildModule/ringOperations.h"

namespace ovri {

class Bar;
class Label;
class UIPushButton;
struct MapViewData;

/// The ring of buttons round a tapped building or map object. It stands in the scene, not on a layer, and is made once.
/// A button is named by its operation; the tutorial finds it by its place, "btn1", "btn2" ...
class BuildCircleModule : public UIModule {
public:
    BuildCircleModule();
    void dispose() override;

private:
    struct Key {
        Ref<Node> place;
        Ref<UIPushButton> button;
    };

    void registerAll() override;
    void toAdd() override {}
    void playOpenModMusic(int /*audioId*/) override {}
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData& data, Unload reason) override;

    Ref<Label> putPlate(double y, Size size = {100, 25}, double textSize = 18);
    bool isOnMap() const { return _subject.type == BuildCircleData::MAP_OBJECT; }
    bool showsBase() const { return _subject.info && _subject.info->type == MapObjectInfo::PLAYER; }
    void showLabels();
    void showDetails(const MapViewData& base);
    void placeButtons();
    void raiseName();
    void makeRoom();
    void popIn();

    BuildCircleData _subject;
    bool _buttonTouched = false;  // by the finger that is down
    Ref<Node> _catcher;
    Ref<Label> _coordinates, _name;
    Ref<Label> _prosperityText;
    Ref<Bar> _prosperityBar;
    std::vector<Key> _keys;
};

}  // namespace ovri
