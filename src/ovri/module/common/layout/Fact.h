#pragma once

#include "ovri/module/common/layout/Text.h"

namespace ovri {

/// A line "label  value". With a width the value stands at its right end, unless `valueAt` says where it begins.
/// Its anchor is the middle of its left side.
class Fact : public Node {
public:
    struct Options {
        String name;
        String label;
        String value;
        TextStyle style = Text::NAME;  // of the value
        std::optional<double> valueAt;
        PLACE
    };

    explicit Fact(const Options& options);

    void setValue(String value);
    void setValue(String value, Colour colour);

private:
    void followValue();

    Ref<Text> _value;
    bool _hasWidth;
};

}  // namespace ovri
