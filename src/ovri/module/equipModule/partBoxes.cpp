/*
 * Builds the boxes that lead to composing or decomposing parts. The batch box and the fragment box
 * each gather a choice into an EquipPreview and send it out as an EQUIP_PREVIEW event; neither
 * orders anything. The preview box takes such an EquipPreview, shows its yield and sends the
 * request once the player confirms. The words of the batch and preview boxes come from one table
 * per operation.
 */
#include "ovri/module/equipModule/partBoxes.h"

#include "ovri/data/ItemTables.h"
#include "ovri/event/EventName.h"
#include "ovri/module/common/AmountPicker.h"
#include "ovri/module/common/view/PreviewCell.h"
#include "ovri/module/equipModule/EquipCard.h"
#include "ovri/util/Colours.h"
#include "widgets/UICheckBoxButton.h"

namespace ovri {

namespace {

constexpr std::string_view HOST = "EquipMod";
constexpr Int16 GREEN_QUALITY = 2, PURPLE_QUALITY = 4, ORANGE_QUALITY = 5;

struct Wording {
    const char *verb, *batch, *choose, *note, *nothingChosen, *preview, *yields;
};

// The tables are static, so the reference returned stays valid after the call.
const Wording& wordingOf(PartOperation operation) {
    static constexpr Wording COMPOSE{"equip_compose",
                                     "equip_batch_compose",
                                     "equip_batch_compose_tip",
                                     "equip_batch_compose_tip2",
                                     "equip_batch_compose_tip3",
                                     "equip_compose_preview",
                                     "equip_compose_tip"};
    static constexpr Wording DECOMPOSE{"equip_decompose",
                                       "equip_batch_decompose",
                                       "equip_batch_decompose_tip",
                                       "equip_batch_decompose_tip2",
                                       "equip_batch_decompose_tip3",
                                       "equip_decompose_preview",
                                       "equip_decompose_tip"};
    return operation == PartOperation::Compose ? COMPOSE : DECOMPOSE;
}

const char* nameOf(PartOperation operation) {
    return operation == PartOperation::Compose ? "compose" : "decompose";
}

const char* nothingToYield(const EquipPreview& work) {
    if (work.opType == PartOperation::Compose) return "equip_compose_empty";
    return work.itemType == DaoJbiaoCfg::PARTS ? "equip_decompose_equip_empty" : "equip_decompose_chip_empty";
}

using QualityBoxes = std::map<Int16, Ref<UICheckBoxButton>>;

QualityBoxes putQualityBoxes(Column& column, Int16 best) {
    auto area = put<Node>(column, {.width = column.width(), .height = 130});
    QualityBoxes boxes;
    // Fills a grid of two by two: qualities 2 and 3 in the upper row, 4 and 5 in the lower, with
    // the even ones at the left. If `best` is 4, the place at the lower right stays empty.
    for (Int16 quality = GREEN_QUALITY; quality <= best; ++quality) {
        boxes[quality] = put<UICheckBoxButton>(area, {.name = join("quality", quality),
                                                      .text = getQualityColorName(quality),
                                                      .labelSize = 22,
                                                      .labelColour = qualityColour(quality),
                                                      .x = quality % 2 == 0 ? 140.0 : 340.0,
                                                      .y = quality < PURPLE_QUALITY ? 95.0 : 35.0});
    }
    return boxes;
}

}  // namespace

Ref<Popup> showEquipBatchPanel(const EquipBatch& batch) {
    const Wording& words = wordingOf(batch.opType);
    auto box = showPopup(HOST, {.title = getLang(words.batch)}, LAYER::ALERT_LAYER);
    Column& column = box->column();
    put<Text>(column, {.text = getLang(words.choose), .style = Text::NAME});
    const QualityBoxes boxes =
        putQualityBoxes(column, batch.itemType == DaoJbiaoCfg::PARTS ? ORANGE_QUALITY : PURPLE_QUALITY);
    put<Text>(column, {.text = getLang(words.note), .style = {Text::BODY.size, COLOR_7}});

    const auto tickAll = [boxes] {
        for (const auto& [quality, tick] : boxes) tick->setButtonSelected(true);
    };
    // The boxes and the batch are copied, because both are gone from the stack when the key is
    // tapped. The popup can be a plain reference, since the key lies inside it.
    const auto confirm = [boxes, batch, &popup = *box] {
        EquipPreview work{batch.opType, batch.itemType};
        for (const auto& [quality, tick] : boxes) {
            // The map is sorted by quality, so colorList comes out in rising order without
            // duplicates.
            if (tick->isButtonSelected()) work.colorList.push_back(quality);
        }
        // With nothing ticked the box stays open, so that the player can still choose.
        if (work.colorList.empty()) return showKey(wordingOf(batch.opType).nothingChosen);
        dispatchEvent(EventName::EQUIP_PREVIEW, work);
        popup.close();
    };
    put<ButtonRow>(column, {.buttons = {blueKey("all", getLang("common_10027"), tickAll),
                                        goldKey(nameOf(batch.opType), getLang(words.verb), confirm)}});
    return box;
}

Ref<Popup> showEquipDecomposePanel(const ItemData& stack) {
    auto box = showPopup(HOST, {.title = getLang("equip_decompose_chip")}, LAYER::PLOT_LAYER);
    Column& column = box->column();
    putEquipCard(column, stack);
    auto chosen = put<Text>(column, {.style = Text::NAME, .align = Align::Centre});
    auto picker = put<AmountPicker>(column, {.max = stack.count, .changed = [chosen](Int64 count) {
                                                 chosen->setText(getLang("bag_itemsAmount_text", count));
                                             }});
    // Starts with the whole stack chosen.
    picker->choose(stack.count);
    // Only the position is kept from the stack, since the reference to it may no longer hold at
    // the tap.
    put<UIPushButton>(column, goldKey("sure", getLang("common_sure"), [picker, pos = stack.pos, &popup = *box] {
                          // Here the position and the count say what to take, and colorList stays
                          // empty; the batch box does the reverse and gives qualities without a
                          // position.
                          EquipPreview work{PartOperation::Decompose, DaoJbiaoCfg::FRAGMENTS, pos};
                          work.count = static_cast<UInt32>(picker->count());
                          dispatchEvent(EventName::EQUIP_PREVIEW, work);
                          popup.close();
                      }));
    return box;
}

Ref<Popup> showEquipPreviewPanel(const EquipPreview& work) {
    constexpr double ROW_HEIGHT = 92, MOST_ROWS = 4.5;
    const IdAmounts yield = the<EquipManager>().yieldOf(work);
    // Checked before a box is made, so the caller must be ready for a null result.
    if (yield.empty()) {
        showKey(nothingToYield(work));
        return nullptr;
    }
    const Wording& words = wordingOf(work.opType);
    auto box = showPopup(HOST, {.title = getLang(words.preview)}, LAYER::PLOT_LAYER);
    Column& column = box->column();
    put<Text>(column, {.text = getLang(words.yields), .style = Text::NAME});
    // Two goods to a row, so 7 goods need 4 rows and an area 4 x 92 + 8 = 376 high. From 9 goods
    // on the height stays at 4.5 rows, which is 422.
    const double rowCount = std::min(std::ceil(static_cast<double>(yield.size()) / 2), MOST_ROWS);
    auto area = put<Node>(column, {.width = column.width(), .height = rowCount * ROW_HEIGHT + 8});
    auto grid = put<GridOf<PreviewCell, IdAmount>>(area, {.columns = 2});
    // The grid keeps its own copy, as the local one ends with this function. Both callbacks must
    // be set before reload, which needs them to fill the cells.
    grid->source = [yield] { return yield; };
    grid->fill = [](PreviewCell& cell, const IdAmount& good) { cell.updateData(good[0], good[1]); };
    grid->reload();

    const auto confirm = [work, &popup = *box] {
        auto& parts = the<EquipManager>();
        // Composing is ordered by position and qualities alone; decomposing also needs the item
        // type and the count.
        const bool isOrdered = work.opType == PartOperation::Compose
                                   ? parts.reqComposeEquip(work.pos, work.colorList)
                                   : parts.reqDecomposeEquip(work.pos, work.colorList, work.itemType, work.count);
        // If the manager declines the request, the box stays open.
        if (isOrdered) popup.close();
    };
    const auto keys = put<ButtonRow>(
        column, {.buttons = {redKey("cancel", getLang("common_cancel"), [&popup = *box] { popup.close(); }),
                             goldKey(nameOf(work.opType), getLang(words.verb), confirm)}});
    return box;
}

}  // namespace ovri
