/*
 * Puts a label over a background picture, which is added first so that it lies beneath.
 */
#include "ovri/module/common/alerts/PropertyTipsAlert.h"

#include "engine/picture.h"
#include "engine/text.h"

namespace ovri {

PropertyTipsAlert::PropertyTipsAlert(const String& text) {
    put<Picture>(*this, {.file = "image/wildWorld/wild_fanrong_bg.png"});
    put<Label>(*this, {.text = text, .size = 22});
}

}  // namespace ovri
