#include "ovri/module/common/AvatarView.h"

#include "engine/action.h"
#include "ovri/manager/RoleManager.h"

namespace ovri {
namespace {

using Piece = TouXiangCfg::Kind;

constexpr double PULSE_SECONDS = 0.6;
constexpr double PULSE_SCALE = 1.17;

void wear(Picture& layer, Piece kind, Int64 id) {
    const String file = avatarPiecePath(kind, id);
    layer.setVisible(!file.empty() && layer.setPicture(file));
}

}  // namespace

AvatarPieces ownAvatar() {
    const auto& role = the<RoleManager>();
    return {.head = role.getNewHeadId(),
            .frame = role.getBianKuangId(),
            .cap = role.getMaoZiId(),
            .glasses = role.getYanJingId(),
            .pendant = role.getGuaJianId()};
}

Action pendantPulse() {
    return forever(sequence({scaleTo(PULSE_SECONDS, PULSE_SCALE), scaleTo(PULSE_SECONDS, 1)}));
}

AvatarView::AvatarView(const Options& options) {
    setSize({options.side, options.side});
    setAnchor(CENTER);
    setCascade(true);

    auto layers = put<Node>(*this, {.x = options.side / 2, .y = options.side / 2});
    layers->setScale(options.side / HEAD_SIDE);
    layers->setCascade(true);
    _head = put<Picture>(layers, {});
    _frame = put<Picture>(layers, {.x = options.frameX, .y = options.frameY});
    _cap = put<Picture>(layers, {});
    _pendant = put<Picture>(layers, {.y = options.pendantY});
    _glasses = put<Picture>(layers, {});
    show(options.pieces);
}

void AvatarView::show(const AvatarPieces& pieces) {
    wear(*_head, Piece::Head, pieces.head);
    wear(*_frame, Piece::Frame, pieces.frame);
    wear(*_cap, Piece::Cap, pieces.cap);
    wear(*_pendant, Piece::Pendant, pieces.pendant);
    wear(*_glasses, Piece::Glasses, pieces.glasses);

    if (std::exchange(_pendantId, pieces.pendant) == pieces.pendant) return;  // it pulses on
    _pendant->stopAll();
    _pendant->setScale(1);
    if (!_pendant->visible()) return;
    _pendant->run(pendantPulse());
}

}  // namespace ovri
