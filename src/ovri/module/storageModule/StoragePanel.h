#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

class StorageCell;
class Text;

/// The storehouse's one page: the five resources, under the amount of each that cannot be plundered.
class StoragePanel : public TabPage {
public:
    explicit StoragePanel(Borrowed<Node> container);

    void refresh() override;

private:
    Ref<Text> _protected;
    std::vector<Ref<StorageCell>> _cells;
};

}  // namespace ovri
