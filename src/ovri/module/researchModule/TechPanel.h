#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/Footer.h"
#include "ovri/module/researchModule/TechCell.h"
#include "widgets/ListOf.h"

namespace ovri {

/// The research window's list of technologies, and how full their queue is.
class TechPanel : public TabPage {
public:
    explicit TechPanel(Borrowed<Node> container);
    void refresh() override;
    /// Brings a technology into sight, given by its place in the table.
    void turnTo(Int64 place);

private:
    Ref<Footer> _footer;
    Ref<ListOf<TechCell, ResearchManager::Technology>> _techList;
};

}  // namespace ovri
