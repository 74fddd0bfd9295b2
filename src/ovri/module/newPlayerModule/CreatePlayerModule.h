#pragma once

#include "ovri/data/Gender.h"
#include "ovri/module/UIModule.h"

namespace ovri {

class Label;
class Picture;
class TextEntry;

/// Where a new player chooses the commander's portrait and name. The tutorial opens it; the server's consent to a name
/// closes it, and at the latest one refusal too many.
class CreatePlayerModule : public UIModule {
private:
    /// One of the two candidates.
    struct Candidate {
        Gender gender;
        Ref<Picture> backdrop;
        Ref<Picture> portrait;
    };

    void registerAll() override;
    void doLoad(const LoadData& data) override;

    void initUI();
    void putCandidates();
    void putNameBox();
    void choose(Gender gender);
    void showChoice();
    void setRoleName(const String& name);
    void create();

    std::vector<Candidate> _candidates;
    Gender _selected = Gender::Man;
    String _name;
    int _attempts = 0;
    Ref<TextEntry> _inputBox;
    Ref<Label> _inputNameText;
};

}  // namespace ovri
