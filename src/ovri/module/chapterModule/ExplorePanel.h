#pragma once

#include "ovri/module/chapterModule/ChapterCell.h"
#include "ovri/module/common/TabWindow.h"
#include "widgets/ListOf.h"

namespace ovri {

/// The explorations, each with the attempts that are left today.
class ExplorePanel : public TabPage {
public:
    explicit ExplorePanel(Borrowed<Node> window);

    void refresh() override;

private:
    void registerAll() override;

    Ref<ListOf<ChapterCell, Int64>> _list;
};

}  // namespace ovri
