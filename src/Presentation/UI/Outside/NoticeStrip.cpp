/*
 * Shows queued notices one at a time. Each frame counts the seconds without a modal, and once
 * there have been enough it starts a coroutine that slides the strip in, waits and slides it out
 * again. The showing flag joins the two, so no second notice begins while one is under way.
 */
#include "Presentation/UI/Outside/NoticeStrip.h"

#include "Common/MVVMBase/MvvmRepo.h"
#include "Engine/Animation/Animate.h"
#include "Engine/Basics/Busy.h"
#include "Presentation/UI/Styles/Style.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

void NoticeStrip::OnUpdate() {
    constexpr float calmSeconds = 2.5f;  // a gift, a box or the next step of a lesson often follows just after a screen has come
    _calmFor = Common::MvvmRepo::AnyModalShowing() ? 0 : _calmFor + Time().UnscaledFrameTime();
    if (!_isShowing && !_waiting.empty() && _calmFor > calmSeconds) ShowNext().Forget();
}

Task<> NoticeStrip::ShowNext() {
    const Busy busy(_isShowing);
    // The notice leaves the queue before its words are awaited, so one that turns out empty is
    // dropped and not asked again.
    const auto notice = std::move(_waiting.front());
    _waiting.pop_front();
    auto words = co_await notice.words();
    if (words.empty()) co_return;
    const auto* look = FindEntry(pictures, &Picture::Key, notice.key);
    picture->sprite = look ? look->Sprite : Asset<Sprite>();
    picture->SetEnabled(look != nullptr);
    text->SetText(std::move(words));

    strip->Object().SetActive(true);
    const float hidden = strip->Size().y + 60;  // above the window
    const auto slide = [this](float from, float to, Ease ease) {
        return Animate(*this, {.seconds = 0.4f, .ease = ease, .clock = Clock::Unscaled}, [=, this](float share) { strip->SetOffset({0, Lerp(from, to, share)}); });
    };
    co_await slide(hidden, 0, Ease::BackOut);
    co_await Delay(seconds, Clock::Unscaled);
    co_await slide(0, hidden, Ease::CubicIn);
    strip->Object().SetActive(false);
}

}  // namespace Larkspur::Presentation::UI
