#pragma once

#include "ovri/module/commanderListModule/GeneralData.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

class Bar;
class GeneralAttributeGrid;
class GeneralPortrait;
class GeneralSkillCell;
class ItemCell;
struct GeneralRow;

/// The content of a general's detail window. It takes the footer of the body in which it lies.
class CommanderDetailPanel : public Column {
public:
    explicit CommanderDetailPanel(Body& body);

    void show(const CommanderDetailData& data);
    void refreshData();
    void playEffect();
    UIPushButton& getUpgradeBtn() const { return *_level.button; }

private:
    /// A section with the item that a step takes, and the button for that step.
    struct Step {
        Ref<Node> line;
        Ref<ItemCell> icon;
        Ref<Text> name, remark;
        Ref<UIPushButton> button;

        void showItem(Int64 itemId) const;
    };

    Ref<Column> putSection(const String& title);
    void putHeader();
    Step putStep(const String& title, UIPushButton::Options key);
    void putTrainingLink();

    void showHeader(const GeneralRow& general);
    void showLevel(const GeneralRow& general);
    void showQuality(const GeneralRow& general);
    void showSkills(const GeneralRow& general);
    void showKeys(const GeneralRow& general);

    void raiseLevel();
    void pick() const;
    void dismiss();

    CommanderDetailData _data;
    double _air = 0;  // what a tall screen adds to each gap
    Ref<GeneralPortrait> _portrait;
    Ref<Text> _status, _quote, _year, _topQuality;
    Ref<GeneralAttributeGrid> _attributes;
    Step _level, _quality;
    Ref<Node> _trainingLink;
    Ref<Bar> _files;
    Ref<ButtonRow> _skills;
    std::vector<Ref<GeneralSkillCell>> _skillCells;
    Ref<Footer> _footer;
    std::array<Ref<Node>, 2> _insteadOfFooter;  // air round the skills
};

}  // namespace ovri
