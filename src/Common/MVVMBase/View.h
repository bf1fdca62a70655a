#pragma once
// Every element of the interface that comes and goes: screens, panels, modals, the main layout, the splash.
//
// A view starts unknown; Initialize gives it its first state, once. From then on it is Shown and Hidden, by the router, the modal stack or
// its owner. A change runs in this order: state, OnStartShowing, fetching of its data, OnShow, the events, activation of the object, the
// animation. So nothing on the object moves yet when OnShow runs. Hiding: state, OnStartHiding, OnHide, the events, the animation, the
// object falls asleep.
//
// A show that is overtaken by a hide before OnShow has run leaves no trace: neither of the two calls OnShow, OnHide or the events.
//
// From the start of its hide a view takes no presses. What fails in one of these steps is logged, and the view comes or goes all the same.
#include <typeindex>

#include "Core/GameDesign/GameDesignConfig.h"
#include "Engine/Animation/Animate.h"
#include "Engine/Basics/Event.h"
#include "Engine/Interface/Button.h"

namespace Larkspur::Common {

class IController;
class IModal;
class Router;

class View : public Engine::Component {
public:
    Engine::Event<View&> onToggle;
    Engine::Event<> onShow, onHide;

    bool activateAlphaEffect = false;  // fade the group when the view comes and goes
    float alphaEffectLength = 0.1f;
    Engine::Ref<Engine::CanvasGroup> viewCanvasGroup;  // that of its own object, if not said otherwise
    Engine::Ref<Engine::Button> enterButton, escapeButton;  // what these keys press
    DESCRIBE(View, activateAlphaEffect, alphaEffectLength, viewCanvasGroup, enterButton, escapeButton)

    bool IsShown() const { return _isShown; }
    bool IsInitialized() const { return _isInitialized; }
    virtual void Initialize(bool isShown);
    /// It is there, and no longer fades in.
    bool HasAppeared() const { return Object().IsActive() && !_fade.IsRunning(); }
    /// Shown, and come far enough to be touched. What counts for taps counts for keys.
    bool CanBeTouched() const;

    Engine::Task<> Show(bool instant = false);
    Engine::Task<> Hide(bool instant = false);
    /// Whether the state has changed.
    virtual Engine::Task<bool> Toggle(bool isShown, bool instant);

    void SetRouter(Common::Router& router) { _router = &router; }

    // ---- keys, for the view that lies on top (ViewKeys.h). Each is false when there was nothing to do.
    virtual bool GoBack() { return escapeButton && escapeButton->Tap(); }
    virtual bool GoOn() { return enterButton && enterButton->Tap(); }
    /// It reads its keys itself.
    virtual bool KeepsKeys() const { return false; }

protected:
    /// Changes the screen. Panels have none.
    Common::Router& Router() const { return *_router; }

    // ---- for subclasses
    virtual void OnInitialize() {}
    virtual void OnStartShowing() {}
    virtual void OnStartHiding() {}
    virtual void OnShow() {}
    virtual void OnHide() {}
    /// What must be ready before OnShow and OnHide.
    virtual Engine::Task<> InternalOnShow();
    virtual Engine::Task<> InternalOnHide();
    virtual Engine::Task<> PlayShowAnimation(bool instant);
    virtual Engine::Task<> PlayHideAnimation(bool instant);
    virtual Engine::Task<> PlayToggleAnimation(bool isShow, bool instant);
    /// Whether it can be touched before its show animation is over.
    virtual bool TakesPressesWhileComing() const { return true; }

    /// Animates a group's alpha from where it is to 1 or to 0. A newer fade ends this one.
    Engine::Task<> Fade(Engine::Ref<Engine::CanvasGroup> group, bool isIn, float seconds);

    /// Logs what goes wrong and goes on. Only the end of this view still throws Cancelled.
    void Attempt(const std::function<void()>& step) const;
    Engine::Task<> Attempt(Engine::Task<> step) const;

    // ---- the rest of the interface
    static const Core::GameDesignConfig& GameDesignConfig();
    static bool AnyModalShowing();
    /// Gives the modal its configuration and shows it, or only gives it.
    template <class TModal, class TConfig>
    static auto ShowModal(TConfig config) { return GetModal<TModal>()->InternalShow(std::move(config)); }
    template <class TModal, class TConfig>
    static void UpdateModal(TConfig config) { GetModal<TModal>()->InternalUpdate(std::move(config)); }
    template <class TModal>
    static void HideModal() { GetModal<TModal>()->Hide().Forget(); }
    template <class TModal>
    static TModal* GetModal() { return dynamic_cast<TModal*>(FindModal(typeid(TModal))); }
    template <class TController>
    static TController* GetController() { return dynamic_cast<TController*>(FindController(typeid(TController))); }

private:
    /// Already while the views that lie in it end, which come first.
    bool IsEnding() const { return HasEnded() || Object().IsDestroyed(); }
    static IModal* FindModal(std::type_index type);
    static IController* FindController(std::type_index type);

    Common::Router* _router = nullptr;
    Engine::Animation _fade;
    bool _isShown = false, _isInitialized = false;
    bool _isShowUnheard = false;  // the present show has not reached OnShow
    int _change = 0;              // numbers the changes of state
};

}  // namespace Larkspur::Common
