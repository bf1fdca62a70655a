#pragma once
// Dialogs above the current screen. Any number may be shown at once; ModalOrganizer stacks them.
#include "Common/MVVMBase/Panel.h"
#include "Common/MVVMBase/Screen.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Canvas.h"

namespace Larkspur::Common {

/// Base of every modal's configuration.
struct ModalConfig {
    bool IsClosable = true;
    std::function<void()> OnClose;  // for the modal's own buttons
};

/// How a modal gets along with the dimmed sheet below it.
struct OverlayConfig {
    bool CanCloseByClickingOnOverlay = true;
    float AnimationDuration = 0.3f;  // of the sheet's fade
    DESCRIBE(OverlayConfig, CanCloseByClickingOnOverlay, AnimationDuration)
};

class IModal : public View {
public:
    static constexpr int HighestOrder = 32767;

    Common::OverlayConfig OverlayConfig;
    DESCRIBE_DERIVED(IModal, View, OverlayConfig, _showOnTopOfEverything)

    virtual std::vector<IPanel*> Panels() const { return {}; }
    void InternalSetLayout(ILayout& layout) { Layout = layout; }
    virtual bool IsCloseable() const = 0;

    void SetSortOrder(int sortOrder) { Canvas().sortingOrder = _showOnTopOfEverything ? HighestOrder : sortOrder; }
    /// Above everything, whatever the stack says. Taken back, it holds until the stack changes.
    void SetShowOnTopOfEverything(bool value) {
        _showOnTopOfEverything = value;
        if (value) SetSortOrder(HighestOrder);
    }

protected:
    Engine::Ref<ILayout> Layout;

private:
    Engine::Canvas& Canvas();

    bool _showOnTopOfEverything = false;
    Engine::Canvas* _canvas = nullptr;
};

template <class TConfig>
class Modal : public IModal {
public:
    void InternalShow(TConfig config) {
        InternalUpdate(std::move(config));
        Show().Forget();
    }
    void InternalUpdate(TConfig config) {
        _modalConfig = std::move(config);
        Attempt([this] { UpdateModal(*_modalConfig); });
    }
    bool IsCloseable() const override { return _modalConfig && _modalConfig->IsClosable; }

protected:
    std::optional<TConfig> _modalConfig;
    /// Fills the dialog.
    virtual void UpdateModal(const TConfig& modalConfig) = 0;
};

/// The sheet that dims everything below the top modal; a tap on it may close that one.
class ModalOverlay : public View {
public:
    Engine::Event<> onTap;

    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    DESCRIBE_DERIVED(ModalOverlay, View, button, canvasGroup)

    void SetAnimationDuration(float seconds) { _animationDuration = seconds; }

protected:
    void OnInitialize() override;
    Engine::Task<> PlayToggleAnimation(bool isShow, bool instant) override;

private:
    float _animationDuration = Common::OverlayConfig().AnimationDuration;
};

}  // namespace Larkspur::Common
