#include "ovri/data/AvatarTables.h"

#include "engine/format.h"

namespace ovri {

TABLE_KIND(TouXiangCfg)

namespace {

using Kind = TouXiangCfg::Kind;

constexpr int DEFAULT_HEAD_PICTURE = 3;
constexpr int MEMBER_HEAD_PICTURE = 1;

String pathOf(Kind kind, const auto& picture) {
    constexpr const char* STEMS[] = {"install_head_", "guajian/guajian_", "cap/cap_", "glass/glass_", "frame/frame_"};
    return join("image/common/head/", STEMS[static_cast<int>(kind) - static_cast<int>(Kind::Head)], picture, ".png");
}

}  // namespace

String avatarPiecePath(Kind kind, Int64 id) {
    if (auto* piece = row<TouXiangCfg>(id)) return pathOf(kind, piece->picture_id);
    if (kind != Kind::Head) return {};
    return id == 0 ? pathOf(kind, "wenhao") : pathOf(kind, DEFAULT_HEAD_PICTURE);
}

String getHeadUrl(Int64 id) {
    auto* piece = row<TouXiangCfg>(id);
    return pathOf(Kind::Head, piece ? piece->picture_id : MEMBER_HEAD_PICTURE);
}

}  // namespace ovri
