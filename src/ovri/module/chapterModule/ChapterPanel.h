#pragma once

#include "ovri/module/chapterModule/ChapterCell.h"
#include "ovri/module/common/TabWindow.h"
#include "widgets/ListOf.h"

namespace ovri {

class Text;

/// The chapters of the main line, the furthest on top, above the player's energy.
class ChapterPanel : public TabPage {
public:
    explicit ChapterPanel(Borrowed<Node> window);

    void refresh() override;
    /// Brings a chapter into view; with 0, the one in which the player stands. The next one stays in sight above it.
    void lookAt(Int64 chapterId);

private:
    void registerAll() override;
    void showEnergy();

    Ref<ListOf<ChapterCell, Int64>> _list;
    Ref<Text> _energy;
};

}  // namespace ovri
