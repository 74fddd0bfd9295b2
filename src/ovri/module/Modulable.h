#pragma once

#include "ovri/core/Processable.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/module/screens.h"

namespace ovri {

/// Whether a screen is unloaded to stay closed, or to be loaded again at once.
enum class Unload { Close, Reload };

/// A screen as the registry sees it. It is made at its first opening, loaded at every opening, unloaded at every close,
/// and disposed when its alive time is over. It may be closed, reopened or disposed from any of its own handlers.
class Modulable : public Processable {
public:
    // Around doLoad() and doUnLoad(), with the screen's name. A screen hears its own loading, never its unloading.
    static constexpr Event<String> LOAD{"Modulable_Load"};
    static constexpr Event<String> LOADED{"Modulable_Loaded"};
    static constexpr Event<String> UNLOAD{"Modulable_Unload"};
    static constexpr Event<String> UNLOADED{"Modulable_Unloaded"};

    void load(const LoadData& data);
    void unload(const LoadData& data, Unload reason);
    void dispose() override;

    void setModuleCfg(const ModuleRow& row) { _moduleCfg = &row; }
    const ModuleRow& getModuleCfg() const { return *_moduleCfg; }
    std::string_view getModuleName() const { return _moduleCfg ? _moduleCfg->moduleName : ""; }

    /// Closes this screen, or another.
    void close();
    static void close(ScreenName other, const LoadData& data = {}) { ovri::close(other, data); }

    /// The texture is freed with this screen, unless something else still shows it.
    void pushTextureKey(String textureKey);

protected:
    /// The screen's own work. There is no base to call: a root is attached before the one and detached before the
    /// other. They take turns: a screen that is closed before its doLoad() has begun gets no doUnLoad().
    virtual void doLoad(const LoadData& /*data*/) {}
    virtual void doUnLoad(const LoadData& /*data*/, Unload /*reason*/) {}

    virtual void loadedEvent();
    virtual void unloadedEvent();

    /// What a kind of screen does before doLoad() and doUnLoad(); single screens leave these alone.
    virtual void appear(const LoadData& /*data*/) {}
    virtual void disappear() {}

private:
    const ModuleRow* _moduleCfg = nullptr;  // set once the constructor has run
    int _loads = 0;
    bool _owesUnload = false;
};

}  // namespace ovri
