/*
 * Carries a view through its changes: Toggle sets the state, calls the steps that subclasses fill
 * in, raises the events, switches the object on or off and awaits the animation. Another change
 * may come during these waits, so each one takes a number from _change, and one that finds a newer
 * number leaves the rest to that newer change. Initialize has to come first, since Toggle refuses
 * to work without it.
 */
#include "Common/MVVMBase/View.h"

#include <utility>

#include "Common/MVVMBase/MvvmRepo.h"
#include "Engine/Basics/Log.h"
#include "Engine/Graphics/ArtPages.h"
#include "Engine/Interface/Image.h"

namespace Larkspur::Common {

using namespace Engine;

void View::Initialize(bool isShown) {
    if (_isInitialized) {
        LogWarning("The view has been initialized already. You cannot initialize it twice");
        return;
    }
    _isShown = isShown;
    _isInitialized = true;
    Rectangle::Of(Object()).isDrawn = true;
    Attempt([this] { OnInitialize(); });
    // The state is set without a show or a hide: neither OnShow nor OnHide nor the events run
    // here. Being instant, it puts the alpha at its end value rather than fading.
    PlayToggleAnimation(isShown, true).Forget();
    Object().SetActive(isShown);
}

Task<> View::Show(bool instant) { co_await Toggle(true, instant); }
Task<> View::Hide(bool instant) { co_await Toggle(false, instant); }

Task<bool> View::Toggle(bool isShown, bool instant) {
    if (!_isInitialized) {
        LogError("The view has not been initialized yet, You must initialize it before using");
        co_return false;
    }
    // A second Show during the first one returns at once and does not wait until the view is
    // there.
    if (_isShown == isShown) co_return false;
    _isShown = isShown;
    auto& box = Rectangle::Of(Object());
    box.takesPresses = false;
    const int change = ++_change;
    // Example: Show takes number 1 and waits for its data, Hide takes 2 and finds the flag set, so
    // it skips OnHide and the events. Show then wakes, sees that 1 is not 2 and stops before
    // OnShow. The exchange also clears the flag for the next round.
    const bool hidesUnheardShow = !isShown && std::exchange(_isShowUnheard, false);
    if (isShown) {
        _isShowUnheard = true;
        Attempt([this] { OnStartShowing(); });
        co_await Attempt(InternalOnShow());
        if (change != _change) co_return true;  // hidden meanwhile: a later change has the say
        _isShowUnheard = false;
        Attempt([this] { OnShow(); });
        Attempt([this] { onShow.Raise(); });
    } else {
        Attempt([this] { OnStartHiding(); });
        co_await Attempt(InternalOnHide());
        if (!hidesUnheardShow) {
            Attempt([this] { OnHide(); });
            Attempt([this] { onHide.Raise(); });
        }
    }
    if (!hidesUnheardShow) Attempt([this] { onToggle.Raise(*this); });

    if (isShown) {
        // OnShow has been heard by now, so a hide that comes during this wait does raise OnHide
        // and the events. The number has to be compared again after it.
        co_await ArtPage::LoadAhead(Image::TexturesOf(Object(), false));  // its data has brought pictures that nobody could know of
        if (change != _change) co_return true;
        Object().SetActive(false);  // it may not have left yet: it comes anew, and on top
        Object().SetActive(true);
        // Where TakesPressesWhileComing says no, presses wait until the animation is over.
        box.takesPresses = _isShown && TakesPressesWhileComing();
    } else if (change != _change) {
        co_return true;  // it is back already
    } else if (!IsRunning()) {
        if (!_isShown) Object().SetActive(false);  // it lies in something inactive, and must not come back with it
        co_return true;
    }
    co_await Attempt(PlayToggleAnimation(isShown, instant));
    if (change != _change) co_return true;  // it leaves already, and must not vanish on the way
    box.takesPresses = _isShown;
    if (!_isShown) Object().SetActive(false);
    co_return true;
}

// The state alone is not enough: it turns to shown at the start of Toggle, while data is still
// being fetched and the box takes no presses.
bool View::CanBeTouched() const { return _isShown && Object().IsActive() && Rectangle::Of(Object()).takesPresses; }

void View::Attempt(const std::function<void()>& step) const {
    try {
        step();
    } catch (const Cancelled&) {
        // While the view lives, a cancelled step just counts as finished and is not logged. When
        // the view is ending, the exception goes on, so that Toggle stops there and does not touch
        // the object again.
        if (IsEnding()) throw;
    } catch (const std::exception& error) {
        LogError("[{0}] {1}", Object().Name(), error);
    }
}

Task<> View::Attempt(Task<> step) const {
    try {
        co_await step;
    } catch (const Cancelled&) {
        if (IsEnding()) throw;
    } catch (const std::exception& error) {
        LogError("[{0}] {1}", Object().Name(), error);
    }
}

Task<> View::PlayToggleAnimation(bool isShow, bool instant) {
    const Ref group = viewCanvasGroup ? viewCanvasGroup : Ref(Object().GetComponent<CanvasGroup>());
    if (activateAlphaEffect && group) {
        if (instant) {
            _fade.Stop();
            group->alpha = isShow ? 1 : 0;
            co_return;
        }
        // A running fade is not reset: a view that is at 0.4 on its way out comes back from 0.4
        // instead of jumping to 0.
        if (!_fade.IsRunning()) group->alpha = isShow ? 0 : 1;
        co_await Fade(group, isShow, alphaEffectLength);
    }
    // Follows the fade, or stands alone where there is none. An instant change with a fading group
    // has returned above and does not get here.
    if (isShow) co_await PlayShowAnimation(instant);
    else co_await PlayHideAnimation(instant);
}

Task<> View::Fade(Ref<CanvasGroup> group, bool isIn, float seconds) {
    _fade.Stop();
    _fade = Animate(*group, group->alpha, isIn ? 1.0f : 0.0f, {.seconds = seconds, .ease = Ease::QuadraticInOut, .clock = Clock::Unscaled});
    const auto fade = _fade.GetTask();  // a newer fade takes the member's place
    co_await fade;
}

// These defaults give up a frame, so another change can come in between even where a subclass
// overrides nothing.
Task<> View::InternalOnShow() { co_await NextFrame(); }
Task<> View::InternalOnHide() { co_await NextFrame(); }
Task<> View::PlayShowAnimation(bool) { co_await NextFrame(); }
Task<> View::PlayHideAnimation(bool) { co_await NextFrame(); }

const Core::GameDesignConfig& View::GameDesignConfig() { return MvvmRepo::GameDesignConfig(); }
bool View::AnyModalShowing() { return MvvmRepo::AnyModalShowing(); }
IModal* View::FindModal(std::type_index type) { return &MvvmRepo::GetModal(type); }
IController* View::FindController(std::type_index type) { return &MvvmRepo::GetController(type); }

}  // namespace Larkspur::Common
