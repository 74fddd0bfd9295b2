#pragma once

#include "ovri/module/chapterModule/JTChapterCell.h"
#include "ovri/module/common/TabWindow.h"
#include "widgets/ListOf.h"

namespace ovri {

class Text;

/// The legion's chapters, the attacks that the player has left today, and the key that claims all rewards at once.
class JTChapterPanel : public TabPage {
public:
    explicit JTChapterPanel(Borrowed<Node> window);

    void refresh() override;

private:
    void registerAll() override;
    void showCounter();
    void claimAll();

    Ref<ListOf<JTChapterCell, Int64>> _list;
    Ref<Text> _counter;
    bool _wasFilled = false;
};

}  // namespace ovri
