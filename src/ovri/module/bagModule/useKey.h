#pragma once

#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// The key with which a dialog uses items. It is grey from its press until the answer, a refusal, or a change of the
/// connection, so that a second tap spends nothing.
void putUseKey(Column& column, const String& text, Callback use);

}  // namespace ovri
