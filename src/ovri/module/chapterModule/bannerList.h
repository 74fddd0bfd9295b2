#pragma once

#include "ovri/manager/ChapterManager.h"
#include "ovri/module/common/layout/Body.h"
#include "widgets/ListOf.h"

namespace ovri {

/// Fills a page's body with one of the campaign's lists of chapters, the last of them on top.
template <class Cell>
Ref<ListOf<Cell, Int64>> putBannerList(Body& body, const std::vector<Int64>& (ChapterManager::*chapters)() const,
                                       const String& empty = {}) {
    const auto list = put<ListOf<Cell, Int64>>(body, {.name = "chapters", .empty = empty});
    list->source = [chapters] {
        const std::vector<Int64>& ids = (the<ChapterManager>().*chapters)();
        return std::vector(ids.rbegin(), ids.rend());
    };
    list->fill = [](Cell& cell, Int64 chapterId) { cell.updateDatas(chapterId); };
    return list;
}

}  // namespace ovri
