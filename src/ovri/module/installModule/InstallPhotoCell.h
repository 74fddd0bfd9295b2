#pragma once

#include "ovri/manager/InstallManager.h"
#include "ovri/module/common/layout/Column.h"

namespace ovri {

class Picture;

/// The event by which the grid of that kind tells of a pick.
const Event<PiecePick>& pickEventOf(TouXiangCfg::Kind kind);

/// The grid of all avatar pieces of one kind, in sections by the VIP level that they need. Touches on one piece put it
/// on and take it off in turn. A slot is named after its piece: "piece1003".
class InstallPhotoCell : public Column {
public:
    explicit InstallPhotoCell(TouXiangCfg::Kind kind);

private:
    void putSection(const InstallManager::Pieces& pieces, const String& title, const String& level = {});
    void putPiece(Node& section, const TouXiangCfg& piece, Point at);
    void putFrames();
    void putSlot(Node& section, const TouXiangCfg& piece, const char* file, Point at, double scale = 1);
    Ref<Picture> putPlate(double height);
    void onCellClick(Int32 id, Node& highlight);

    TouXiangCfg::Kind _kind;
    Int32 _picked = 0;
    Ref<Node> _highlight;  // of the picked piece
};

}  // namespace ovri
