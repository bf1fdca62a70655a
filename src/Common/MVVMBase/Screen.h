#pragma once
// A screen fills the display; exactly one is current (Router.h). Its panels return to their first state each time it is shown.
#include "Common/MVVMBase/Panel.h"
#include "Common/MVVMBase/Presenter.h"

namespace Larkspur::Common {

/// The bar above all screens.
class ILayout : public View {
public:
    /// Lets the player touch it or not.
    virtual void ToggleInteraction(bool value) = 0;
};

template <class TViewModel, class TConfig>
class Layout : public ViewOf<TViewModel, ILayout> {
public:
    using View::Show;
    Engine::Task<> Show(TConfig config) {
        UpdateConfig(std::move(config));
        co_await View::Show(false);
    }
    void UpdateConfig(TConfig config) {
        Config = std::move(config);
        OnConfigUpdate();
    }

protected:
    TConfig Config;
    virtual void OnConfigUpdate() = 0;
};

class IScreen : public View {
public:
    void InternalSetLayout(ILayout& layout) { Layout = layout; }
    /// In a fixed order.
    virtual std::vector<IPanel*> Panels() const { return {}; }

    /// An open panel goes first, then the screen's own button, then that of the bar above it.
    bool GoBack() override;
    bool GoOn() override;

protected:
    Engine::Ref<ILayout> Layout;

    /// The one that comes appears over the one that leaves, and this stays as it is until it is covered: nothing is seen between the two.
    Engine::Task<> PlayToggleAnimation(bool isShow, bool instant) override;

    /// One after the other. A panel that is there already hears that the screen is back.
    Engine::Task<> RestorePanels();
    void TellPanelsOfHiding();
};

/// The plain screen.
class Screen : public IScreen {
protected:
    Engine::Task<> InternalOnShow() override;
    Engine::Task<> InternalOnHide() override;
};

/// A screen with a view model. It leaves its panels alone.
template <class TViewModel>
using ScreenOf = ViewOf<TViewModel, IScreen>;

/// A screen that takes a configuration when the router goes there.
template <class TConfig>
class ConfigurableScreen : public IScreen {
public:
    using ConfigType = TConfig;
    void SetConfig(std::optional<TConfig> config) { Config = std::move(config); }

protected:
    std::optional<TConfig> Config;
};

template <class TViewModel, class TConfig>
class ConfigurableScreenOf : public ViewOf<TViewModel, IScreen> {
public:
    using ConfigType = TConfig;
    /// Without a configuration the last one stays.
    void SetConfig(std::optional<TConfig> config) {
        if (config) Config = std::move(config);
    }

protected:
    std::optional<TConfig> Config;

    Engine::Task<> InternalOnShow() override {
        co_await ViewOf<TViewModel, IScreen>::InternalOnShow();
        co_await this->RestorePanels();
    }
    Engine::Task<> InternalOnHide() override {
        co_await View::InternalOnHide();
        this->TellPanelsOfHiding();
    }
};

}  // namespace Larkspur::Common
