#include "ovri/manager/PrisonerCampManager.h"

namespace ovri {

MANAGER(PrisonerCampManager)

}  // namespace ovri
