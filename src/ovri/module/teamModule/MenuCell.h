#pragma once

#include "ovri/module/common/Badge.h"
#include "ovri/module/common/layout/Text.h"

namespace ovri {

/// One of the legion's functions.
struct LegionFunction {
    const char* key;  // of its name; also names its icon
    void (*enter)();
    Int64 (*waiting)() = nullptr;  // for its badge
};

class MenuCell : public Node {
public:
    static constexpr double LEAST_HEIGHT = 120;

    explicit MenuCell(double height = LEAST_HEIGHT);

    void show(const LegionFunction& function);

private:
    void (*_enter)() = nullptr;
    Ref<Picture> _icon;
    Ref<Text> _title;
    Ref<Badge> _badge;
};

}  // namespace ovri
