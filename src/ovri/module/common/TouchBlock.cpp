/*
 * Shows and hides the mask through its manager, remembering it weakly, so the destructor hides it
 * only if it still has a parent.
 */
#include "ovri/module/common/TouchBlock.h"

#include "ovri/manager/FullMaskManager.h"

namespace ovri {

TouchBlock::~TouchBlock() {
    if (const auto mask = _mask.lock(); mask && mask->parent()) hide("its owner has gone");
}

void TouchBlock::show(std::string_view reason) {
    if (const auto mask = the<FullMaskManager>().showMask(reason)) _mask = mask;
}

void TouchBlock::hide(std::string_view reason) {
    the<FullMaskManager>().hideMask(reason);
    _mask.reset();
}

}  // namespace ovri
