#include "Common/MVVMBase/Modal.h"

#include <stdexcept>
#include <utility>

#include "Common/MVVMBase/ModalOrganizer.h"
#include "Engine/Animation/Animator.h"

namespace Larkspur::Common {
namespace {

Engine::Canvas& CanvasOf(View& view) {
    auto* canvas = view.Object().GetComponent<Engine::Canvas>();
    if (!canvas) throw std::logic_error("\"" + view.Object().Name() + "\" needs a canvas of its own");
    return *canvas;
}

}  // namespace

Engine::Canvas& IModal::Canvas() {
    if (!_canvas) _canvas = &CanvasOf(*this);
    return *_canvas;
}

void IModal::Initialize(bool isShown) {
    if (auto* animator = Object().GetComponent<Engine::Animator>()) animator->clock = Engine::Clock::Unscaled;
    View::Initialize(isShown);
}

Engine::Task<> IModal::PlayState(std::string name, bool instant) {
    const Engine::Ref animator(Object().GetComponent<Engine::Animator>());
    if (instant || !animator || !animator->states.contains(name)) co_return;
    animator->Play(name, animator->states.at(name).blend);
    co_await Engine::WaitUntil([&] { return !animator || animator->State() != name || animator->Progress() >= 1; });
}

ModalOpening IModal::Open(const std::function<void()>& fill) {
    ++_openings;
    auto before = std::exchange(_end, {});
    const ModalOpening opening(_end.GetTask());
    Show().Forget();  // first, so that a dialog that finds nothing to say can hide itself at once
    fill();
    before.SetResult();
    return opening;
}

Engine::Task<bool> IModal::Toggle(bool isShown, bool instant) {
    auto end = _end;
    const bool hasChanged = co_await View::Toggle(isShown, instant);
    if (hasChanged && !isShown) end.SetResult();
    co_return hasChanged;
}

bool IModal::CloseFromOutside() {
    if (!IsCloseable() || !OverlayConfig.CanCloseByClickingOnOverlay || !CanBeTouched()) return false;
    Close();
    return true;
}

void IModal::Answer(std::function<void()> callback) {
    if (!IsShown()) return;  // answered already
    const int opening = _openings;
    if (callback) Attempt(callback);
    if (opening == _openings) Hide().Forget();
}

void ModalOverlay::OnInitialize() {
    button->onClick.Subscribe(*this, [this] { onTap.Raise(); });
}

Engine::Task<> ModalOverlay::PlayToggleAnimation(bool isShow, bool instant) {
    if (instant) canvasGroup->alpha = isShow ? 1 : 0;
    else co_await Fade(canvasGroup, isShow, _animationDuration);
}

ModalOrganizer::ModalOrganizer(ModalOverlay& modalOverlay, const std::vector<IModal*>& modals, int initialSortOrder)
    : _modalOverlay(modalOverlay), _modalsBackgroundCanvas(CanvasOf(modalOverlay)), _initialSortOrder(initialSortOrder) {
    _modalsBackgroundCanvas.sortingOrder = initialSortOrder;
    _modalOverlay.onTap.Subscribe(*this, &ModalOrganizer::CloseTop);
    for (auto* modal : modals) modal->onToggle.Subscribe(*this, &ModalOrganizer::FollowModal);
}

void ModalOrganizer::FollowModal(View& view) {
    auto& modal = static_cast<IModal&>(view);
    std::erase(_modalsStack, &modal);
    if (modal.IsShown()) _modalsStack.push_back(&modal);

    if (AnyModalShowing()) _modalOverlay.SetAnimationDuration(_modalsStack.back()->OverlayConfig.AnimationDuration);
    _modalOverlay.Toggle(AnyModalShowing(), false).Forget();
    if (modal.IsShown() || !AnyModalShowing()) Sort();
    else SortWithout(modal).Forget();
}

/// What lies below it stays below all its parts until it has faded; only the overlay makes way at once.
Engine::Task<> ModalOrganizer::SortWithout(Engine::Ref<IModal> closed) {
    _modalsBackgroundCanvas.sortingOrder = _modalsStack.back()->SortOrder() - 1;
    co_await Engine::WaitUntil([&] { return !closed || closed->IsShown() || !closed->Object().IsActive(); });
    Sort();
}

void ModalOrganizer::CloseTop() {
    if (!AnyModalShowing()) return;
    _modalsStack.back()->CloseFromOutside();
}

void ModalOrganizer::Sort() {
    const int count = static_cast<int>(_modalsStack.size());
    for (int place = 0; place < count; ++place) {
        _modalsStack[static_cast<std::size_t>(place)]->SetSortOrder(_initialSortOrder + (place == count - 1 ? count : place));
    }
    _modalsBackgroundCanvas.sortingOrder = _initialSortOrder + count - 1;
}

}  // namespace Larkspur::Common
