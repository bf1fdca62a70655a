#pragma once
// Dialogs above the current screen. Any number may be shown at once; ModalOrganizer stacks them.
//
// A template moves its dialog with an Animator on the dialog's own object: the state "Opening" brings it in, "Closing" takes it away. Either
// may be missing. They run on unscaled time, since the game may stand still below.
#include "Common/MVVMBase/Panel.h"
#include "Common/MVVMBase/Screen.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Canvas.h"

namespace Larkspur::Common {

/// Base of every modal's configuration.
struct ModalConfig {
    bool IsClosable = true;
    std::function<void()> OnClose;  // closed without an answer: by its X, a tap outside or the back key
};

/// What opening a dialog gives. Awaited, it ends when the dialog is gone, however that came about, or was opened anew.
class ModalOpening {
public:
    explicit ModalOpening(Engine::Task<> end) : _end(std::move(end)) {}
    bool IsOver() const { return _end.IsDone(); }
    Engine::Task<> GetTask() const { return _end; }
    auto operator co_await() const { return _end.operator co_await(); }

private:
    Engine::Task<> _end;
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
    /// Closes it without an answer.
    virtual void Close() = 0;
    /// By its own button, or else as a tap outside would.
    bool GoBack() override { return View::GoBack() || CloseFromOutside(); }
    bool CloseFromOutside();
    Engine::Task<bool> Toggle(bool isShown, bool instant) override;
    void Initialize(bool isShown) override;

    void SetSortOrder(int sortOrder) { Canvas().sortingOrder = _showOnTopOfEverything ? HighestOrder : sortOrder; }
    int SortOrder() { return Canvas().sortingOrder; }
    /// Above everything, whatever the stack says. Taken back, it holds until the stack changes.
    void SetShowOnTopOfEverything(bool value) {
        _showOnTopOfEverything = value;
        if (value) SetSortOrder(HighestOrder);
    }

protected:
    Engine::Ref<ILayout> Layout;

    /// For every button that ends the dialog: runs the record's callback, then hides it. If the callback opens it again, it stays.
    void Answer(std::function<void()> callback);
    bool TakesPressesWhileComing() const override { return false; }
    Engine::Task<> PlayShowAnimation(bool instant) override { co_await PlayState("Opening", instant); }
    Engine::Task<> PlayHideAnimation(bool instant) override { co_await PlayState("Closing", instant); }

    /// `fill` runs when the new opening counts, and before the old one ends.
    ModalOpening Open(const std::function<void()>& fill);

private:
    Engine::Canvas& Canvas();
    Engine::Task<> PlayState(std::string name, bool instant);

    Engine::Completion<> _end;  // of this opening
    int _openings = 0;

    bool _showOnTopOfEverything = false;
    Engine::Canvas* _canvas = nullptr;
};

template <class TConfig>
class Modal : public IModal {
public:
    ModalOpening InternalShow(TConfig config) {
        return Open([&] { InternalUpdate(std::move(config)); });
    }
    void InternalUpdate(TConfig config) {
        _modalConfig = std::move(config);
        Attempt([this] { UpdateModal(*_modalConfig); });
    }
    bool IsCloseable() const override { return _modalConfig && _modalConfig->IsClosable; }
    void Close() override { Answer(_modalConfig ? _modalConfig->OnClose : nullptr); }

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
    bool TakesPressesWhileComing() const override { return false; }  // or a double tap opens a dialog and closes it again

private:
    float _animationDuration = Common::OverlayConfig().AnimationDuration;
};

}  // namespace Larkspur::Common
