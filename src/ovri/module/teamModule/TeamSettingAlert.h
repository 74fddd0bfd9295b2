#pragma once

#include "ovri/module/teamModule/LegionDialog.h"
#include "ovri/module/teamModule/NoteEntry.h"
#include "ovri/net/Proto/Corps.h"
#include "widgets/UICheckBoxButtonGroup.h"

namespace ovri {

/// Who may join, the notice for members and the declaration for all.
class TeamSettingAlert : public LegionDialog {
public:
    TeamSettingAlert(Popup& box, const CorpsInfoRsp& legion);

private:
    struct LimitRule;

    /// The least level or power of an applicant.
    struct Limit {
        Ref<UICheckBoxButton> box;
        Ref<TextEntry> entry;

        void clear() const;
        /// 0 without a tick. Nothing, and a tip, for what is no number that the rule allows.
        std::optional<Int64> read(const LimitRule& rule) const;
    };

    static const LimitRule LEVEL, POWER;

    Limit putLimit(Section& form, const LimitRule& rule, Int64 value);
    Ref<NoteEntry> putNote(String name, const char* titleKey, const String& text);
    void save() const;

    Ref<UICheckBoxButtonGroup> _joinType;
    Limit _level, _power;
    Ref<NoteEntry> _notice, _declaration;
};

}  // namespace ovri
