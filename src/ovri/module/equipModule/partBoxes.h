#pragma once

#include "ovri/manager/EquipManager.h"
#include "ovri/module/common/Popup.h"

namespace ovri {

// The boxes of composing and decomposing. They go with the window of the worn parts.

/// Asks which qualities, then for the preview.
Ref<Popup> showEquipBatchPanel(const EquipBatch& batch);
/// Asks how many fragments of a stack, then for the preview.
Ref<Popup> showEquipDecomposePanel(const ItemData& stack);
/// Shows what the work would bring, and orders it. No box, but a tip, if that is nothing.
Ref<Popup> showEquipPreviewPanel(const EquipPreview& work);

}  // namespace ovri
