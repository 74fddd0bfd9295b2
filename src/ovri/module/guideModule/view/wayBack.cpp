#include "ovri/module/guideModule/view/wayBack.h"

#include <algorithm>

#include "ovri/manager/WorldManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/world/manager/SceneManager.h"

namespace ovri {
namespace {

/// Boxes that belong to other screens, such as the map's keypad. False if there is none.
bool closeBoxesBut(std::string_view screen) {
    std::vector<Ref<Popup>> boxes;
    for (const LAYER id : {LAYER::FRAME_LAYER, LAYER::ALERT_LAYER}) {
        for (const auto& child : layer(id).children()) {
            auto* box = dynamic_cast<Popup*>(child.get());
            if (box && !box->name().empty() && box->name() != screen) boxes.push_back(refTo(*box));
        }
    }
    for (const auto& box : boxes) box->close();
    return !boxes.empty();
}

}  // namespace

void enterScene(SceneId id, std::optional<Tile> place, std::optional<double> panTime) {
    const auto before = the<SceneManager>().getSceneId();
    // From one map to another only the view would go.
    if (id != before && id != SceneId::Home && before != SceneId::Home) the<WorldManager>().changeScene(SceneId::Home);
    the<WorldManager>().changeScene(id, place, id == before ? panTime : std::nullopt);
}

std::vector<String> windowsOver(std::string_view screen) {
    const auto& screens = the<ModuleManager>();
    std::vector<String> open = screens.openScreens();
    const auto wanted = std::ranges::find(open, screen);
    open.erase(open.begin(), wanted == open.end() ? wanted : wanted + 1);
    std::erase_if(open, [&](const String& each) { return screens.getModuleCfg(each)->onLayer != LAYER::FRAME_LAYER; });
    return open;
}

bool uncover(std::string_view screen) {
    const bool hasAsked = closeQuestions();
    const std::vector<String> above = windowsOver(screen);
    for (const String& window : above) close(window);
    return closeBoxesBut(screen) || hasAsked || !above.empty();
}

bool closeQuestions() {
    const std::vector<String> questions = the<AlertManager>().openAlerts();
    for (const String& question : questions) the<AlertManager>().clearAlert(question);
    return !questions.empty();
}

}  // namespace ovri
