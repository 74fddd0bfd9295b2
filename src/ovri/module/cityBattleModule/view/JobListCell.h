#pragma once

#include "ovri/manager/CityWarManager.h"
#include "ovri/module/common/layout/TableRow.h"
#include "widgets/UIPushButton.h"

namespace ovri {

/// An office of the legion's cities. Its key dismisses the holder, or asks who shall have it.
class JobListCell : public TableRow {
public:
    static constexpr double PITCH = 70;

    explicit JobListCell(Handler<UInt32> choose);

    void show(const CityWarOffice& office);

private:
    void onClick() const;

    CityWarOffice _office;
    Handler<UInt32> _choose;
    Ref<UIPushButton> _key;
};

/// A member of the legion who may get an office.
class CandidateCell : public TableRow {
public:
    static constexpr double PITCH = JobListCell::PITCH;

    static TableColumns columns();

    explicit CandidateCell(UInt32 officeId);

    void show(const CorpsMember& member);

private:
    void onClickGrant() const;

    UInt32 _officeId;
    CorpsMember _member;
};

}  // namespace ovri
