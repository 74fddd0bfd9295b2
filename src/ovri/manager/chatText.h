#pragma once

#include "widgets/UIRichText.h"

namespace ovri {

/// A chat text as it is shown. A run that can be touched has its tag for a name. A tag whose fields do not fit shows
/// as it was written.
std::vector<RichTextRun> generateWordMsgToTable(std::string_view text);

}  // namespace ovri
