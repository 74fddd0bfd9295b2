#pragma once

#include "widgets/UIScrollView.h"

namespace ovri {

/// Where a cell stands in a row that is larger. Left and Right count in vertical lists, Top and Bottom in horizontal.
enum class Alignment { Left, Right, Centre, Top, Bottom };

/// A second base for cells that want to hear from their list.
class ListContent {
public:
    virtual ~ListContent() = default;

    /// From updateItemsInfo().
    virtual void updateCell() {}
    /// From cleanListView(), before the cell is disposed.
    virtual void unload() {}
};

/// One row of a list view: a box around a screen's cell. Made by UIListView::newItem().
class UIListItem : public Node {
public:
    using Resized = std::function<void(UIListItem& item, Size before)>;

    UIListItem(Direction direction, Resized resized);

    void addContent(Ref<Node> content);
    Node* getContent() const { return _content.get(); }
    /// The cell, if it is of that class.
    template <class Cell>
    Cell* getContent() const {
        return dynamic_cast<Cell*>(_content.get());
    }
    void setBackground(Ref<Node> background);

    /// Adds the margins along the list to `size`; setSize() does not.
    void setItemSize(Size size);
    void setSize(Size size) override;
    /// With any margin, the alignment of the list no longer counts.
    void setMargin(const Margins& margin) { _margin = margin; }
    const Margins& getMargin() const { return _margin; }

    /// Which entry it shows, from 1, in a list that reuses its rows.
    int index() const { return _index; }

private:
    friend class UIListView;

    void placeContent(Alignment alignment);
    Point contentCentre(Alignment alignment) const;
    void slideContent(double seconds, Point way);
    void fitBackground();

    Direction _direction;
    Resized _resized;
    Ref<Node> _content;
    Ref<Node> _background;
    Margins _margin;
    int _index = 0;
    Int64 _key = 0;  // of its entry
};

}  // namespace ovri
