#pragma once

#include "engine/picture.h"
#include "engine/text.h"
#include "widgets/Handler.h"

namespace ovri {

class CountPlate;
struct DaoJbiaoCfg;

/// Some of an item, or one weapon part.
struct ShownItem {
    Int64 itemId = 0;
    Int64 amount = 1;
    int diy = 0;    // how often a weapon part was modified
    int level = 1;  // how far it was strengthened
};

/// The square icon of an item, a resource or a unit in the frame of its quality, wherever one is shown. A tap opens
/// the tooltip of its kind. Its anchor is the centre.
///
///     put<ItemCell>(row, {.item = {itemId, count}, .size = 60, .x = 60, .y = 55});
class ItemCell : public Node {
public:
    static constexpr double ITEM_SIZE = 80;

    struct Options {
        ShownItem item;
        bool isNum = true;         // the count, or the level of a weapon part
        bool canClick = true;      // else it takes no touches at all
        double size = ITEM_SIZE;   // the cell is scaled as a whole
        bool showLeftTop = false;  // the modification of a weapon part
        bool swallow = false;      // keeps its touches from what lies behind
        PLACE
        Handler<const ShownItem&> click;  // in place of the tooltip
    };

    explicit ItemCell(const Options& options);

    /// An id without a row draws nothing new, and opens no tooltip.
    ItemCell& setItemDatas(Int64 itemId, Int64 amount = 1, int diy = 0, int level = 1);
    /// Leaves an empty frame until the next item.
    void clear();
    const ShownItem& item() const { return _item; }
    const DaoJbiaoCfg* getItemCfg() const;
    String getName() const;

    void showTip() const;
    ItemCell& onIconClickCallBack(Handler<const ShownItem&> click);

    /// Shows any picture in place of the item's.
    ItemCell& setImageUrl(std::string_view file);
    ItemCell& setBg(std::string_view file);
    Picture& getBg() const { return *_bg; }
    ItemCell& setItemBgOpacity(double opacity);
    /// Greys the picture; the frame keeps its colour.
    void setBgGray(bool gray) { setGray(_icon, gray); }
    using Node::setSize;
    void setSize(double side) { setScale(side / ITEM_SIZE); }
    void removeEffect();

private:
    void setCountLabelString(const DaoJbiaoCfg& item);
    void setLeftTop();
    void playEffect(int effect);

    ShownItem _item;
    bool _isClear = true;
    Handler<const ShownItem&> _click;
    Ref<Picture> _bg, _icon, _corner, _effect;
    Ref<CountPlate> _count;
    Ref<Label> _cornerNumber;
};

/// The frame of an icon in the colour of a quality.
String qualityFrame(int quality);

}  // namespace ovri
