#include "ovri/module/guideModule/view/wayBack.h"

#include <algorithm>

#include "ovri/manager/WorldManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/world/manager/SceneManager.h"

namespace ovri {

void enterScene(SceneId id, std::optional<Tile> place, std::optional<double> panTime) {
    const auto before = the<SceneManager>().getSceneId();
    // From one map to another only the view would go.
    if (id != before && id != SceneId::Home && before != SceneId::Home) the<WorldManager>().changeScene(SceneId::Home);
    the<WorldManager>().changeScene(id, place, id == before ? panTime : std::nullopt);
}

bool uncover(std::string_view screen) {
    auto& screens = the<ModuleManager>();
    const std::vector<String> open = screens.openScreens();
    const auto wanted = std::ranges::find(open, screen);
    if (wanted == open.end()) return false;

    bool hasClosed = closeQuestions();
    for (auto above = open.end() - 1; above != wanted; --above) {
        if (screens.getModuleCfg(*above)->onLayer != LAYER::FRAME_LAYER) continue;
        close(*above);
        hasClosed = true;
    }
    return hasClosed;
}

bool closeQuestions() {
    const std::vector<String> questions = the<AlertManager>().openAlerts();
    for (const String& question : questions) the<AlertManager>().clearAlert(question);
    return !questions.empty();
}

}  // namespace ovri
