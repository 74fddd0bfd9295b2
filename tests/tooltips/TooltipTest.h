#pragma once

#include "engine/picture.h"
#include "engine/text.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "tests/support/RoleTest.h"

namespace ovri {

inline constexpr Int64 IRON = 20000003, SKILL_BOOK = 24000001, IRON_PACK = 22000002, TANK = 11010001;
inline constexpr Int64 HIT_POINTS_PART = 21110001, RESCUE = 61000001, HIT_CHIP = 62000001, NO_ROW = 4242;

/// An empty screen for cells and tooltips.
class TooltipTest : public RoleTest {
protected:
    static constexpr Point MIDDLE{320, 500}, CORNER{5, 5};

    void SetUp() override {
        RoleTest::SetUp();
        role().setRoleData({.dengJi = 9});
    }

    static Node& ground() { return layer(LAYER::MAIN_LAYER); }
    static AlertManager& alerts() { return the<AlertManager>(); }

    /// Whether the floating line says this, and lies over whatever tooltip is open.
    bool floats(std::string_view text) {
        wait(0.5);
        const Node* line = layer(alerts().showsTooltip() ? LAYER::PLOT_LAYER : LAYER::ALERT_LAYER).find("tipsNode");
        return line && sees(text) && (!alerts().showsTooltip() || line->z() > Order::ALERT);
    }

    /// In the order in which they are drawn.
    static std::vector<String> textsOf(Borrowed<Node> root) {
        std::vector<String> found;
        root->forTree([&](Node& node) {
            auto* label = dynamic_cast<Label*>(&node);
            if (label && label->shown() && !label->text().empty()) found.push_back(label->text());
        });
        return found;
    }

    static std::vector<String> picturesOf(Borrowed<Node> root) {
        std::vector<String> found;
        root->forTree([&](Node& node) {
            auto* picture = dynamic_cast<Picture*>(&node);
            if (picture && picture->shown() && !picture->file().empty()) found.push_back(picture->file());
        });
        return found;
    }

    /// The last label that contains this text.
    static Label* labelOf(Borrowed<Node> root, std::string_view part) {
        Label* found = nullptr;
        root->forTree([&](Node& node) {
            auto* label = dynamic_cast<Label*>(&node);
            if (label && label->shown() && label->text().find(part) != String::npos) found = label;
        });
        return found;
    }

    static std::optional<Colour> colourOf(Borrowed<Node> root, std::string_view part) {
        const Label* label = labelOf(root, part);
        return label ? std::optional(label->colour()) : std::nullopt;
    }
};

}  // namespace ovri
