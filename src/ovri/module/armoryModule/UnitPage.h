#pragma once

#include "ovri/manager/ProductionLine.h"
#include "ovri/module/common/TabWindow.h"

namespace ovri {

class ArmoryPropertyMovie;
class AttackDiagram;
class OrderBlock;
class Text;
class UINewPageView;
class UnitStrip;

/// Leafs through the units of a production line: a large picture, the strip of all of them, attributes, and the order.
class UnitPage : public TabPage {
public:
    /// A position that the line does not have means the nearest.
    UnitPage(Borrowed<Node> window, const ProductionLine& line, int position);

    void refresh() override;
    /// Without a slide.
    void jumpTo(int position);
    void hintLevelOf(int position);
    int position() const { return _position; }

private:
    void putStage(Node& stage);
    void putFacts(Node& panel);
    void slideTo(int position);
    void pointAt(int position);
    void onPageChange(int position);
    void refreshWeaponState();
    void refreshState();
    void onInfoClick() const;
    void onDescClick() const;
    String alertType(std::string_view handler) const;

    ProductionLine _line;
    int _position;
    std::map<const UnitRecipe*, Ref<Picture>> _pictures;  // of the pages that have been built
    Ref<UINewPageView> _pages;
    Ref<UnitStrip> _strip;
    Ref<Text> _name, _owned, _skill;
    Ref<ArmoryPropertyMovie> _bars;
    Ref<AttackDiagram> _targets;
    Ref<OrderBlock> _block;
};

}  // namespace ovri
