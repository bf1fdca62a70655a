#pragma once
#include "Common/MVVMBase/MvvmRepo.h"
#include "Presentation/UI/Outside/FilmScreen.h"

namespace Larkspur::Presentation::UI {

/// Waits for an answer behind a dialog that says so, such as AdvertLoadingModal. The dialog comes only when the answer takes its time and no film
/// plays, since one that flashes looks like a mistake, and goes on every path, at the latest when a film opens.
///
///     const bool isEarned = co_await WaitBehind<AdvertLoadingModal>(films.TryShowSlotMachineAds(), MessageModalConfig());
template <class TModal, class T, class TConfig>
Engine::Task<T> WaitBehind(Engine::Task<T> answer, TConfig config) {
    constexpr double patience = 0.8;
    co_await Engine::WhenAny(answer, Engine::DelayTask(patience, Engine::Clock::Unscaled));
    if (answer.IsDone() || FilmScreen::IsOpen()) co_return co_await answer;
    const Engine::Ref<TModal> dialog = *Common::MvvmRepo::GetModal<TModal>();
    dialog->InternalShow(std::move(config));
    co_await Engine::WaitUntil([&] { return answer.IsDone() || FilmScreen::IsOpen(); });
    if (dialog) dialog->Hide().Forget();
    co_return co_await answer;
}

}  // namespace Larkspur::Presentation::UI
