#include "engine/picture.h"
#include "ovri/manager/HelperManager.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/helperModule/HelperCell.h"

namespace ovri {

/// Tells the player how to get more of what he lacks.
class HelperModule : public PopupModule {
    static constexpr double WIDTH = 582, HEAD = 110, ROW = 107;

    void doLoad(const LoadData& data) override {
        auto* asked = data.as<HelperData>();
        auto* entry = asked ? row<XiaoZhuShouCfg>(asked->funType) : nullptr;
        if (!entry) return close();

        const auto count = static_cast<double>(entry->item_id.size() + entry->tujing.size());
        auto& box = popup({.title = entry->title, .width = WIDTH, .height = count * ROW + HEAD});
        put<Picture>(box, {.file = "image/common/girl.png", .x = 95, .y = count * ROW + 106});
        put<Picture>(box, {.file = "image/common/helper_bubble.png", .x = 372, .fromTop = 76});
        put<Text>(box, {.text = entry->tips, .style = {20, COLOR_TAB_ON}, .x = 210, .fromTop = 76, .width = 340});

        double y = count * ROW - 47;
        const auto append = [&](const Ref<HelperCell>& cell) {
            cell->setPosition({WIDTH / 2, std::exchange(y, y - ROW)});
            box.add(cell);
        };
        for (const Int64 itemId : entry->item_id) append(make<HelperCell>(itemId));
        for (std::size_t way = 0; way < entry->tujing.size(); ++way)
            append(
                make<HelperCell>(entry->tujing[way], way < entry->open_module.size() ? entry->open_module[way] : ""));
    }
};

SCREEN(HelperModule)

}  // namespace ovri
