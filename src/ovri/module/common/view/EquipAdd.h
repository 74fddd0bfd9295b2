#pragma once

#include "engine/picture.h"
#include "ovri/module/common/layout/Text.h"

namespace ovri {

/// A value, then an arrow and what the next step would change. Its anchor is the middle of its left side.
class EquipAdd : public Node {
public:
    static constexpr const char* DOWN = "#common/arrow_down.png";

    struct Options {
        Colour colour = WHITE;
        PLACE
    };

    explicit EquipAdd(const Options& options);

    /// Without a gain there is no arrow either. Another arrow or colour stays for later calls.
    void updateData(String base, const std::optional<String>& gain, std::string_view arrow = {},
                    std::optional<Colour> colour = {});

private:
    Ref<Text> _base, _gain;
    Ref<Picture> _arrow;
};

}  // namespace ovri
