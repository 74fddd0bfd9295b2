#include "ovri/module/common/layout/reloadFitted.h"

#include <algorithm>

namespace ovri {

void reloadFitted(UIListView& list, std::size_t rows, double pitch, std::size_t most) {
    const Size size{list.width(), pitch * static_cast<double>(std::clamp<std::size_t>(rows, 1, most))};
    const bool isResized = size != list.size();
    if (isResized) {
        list.setSize(size);
        list.setViewRect({0, 0, size.width, size.height});
    }
    list.reload(isResized ? Keep::Nothing : Keep::Place);
}

}  // namespace ovri
