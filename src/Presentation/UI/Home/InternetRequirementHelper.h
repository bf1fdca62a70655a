/*
 * Turns changes of the connection into a pause and an error dialog, and takes both back when the
 * network returns. The dialog itself is left to two functions given by the owner.
 */
#pragma once
#include <functional>

#include "Common/TimeToolkit/PauseHelper.h"
#include "Common/Utilities/InternetChecker.h"

namespace Larkspur::Presentation::UI {

/// Where the game needs the network: without it the game stands still behind a dialog.
class InternetRequirementHelper : public Engine::Lifetime {
public:
    // Both functions must be set, as they are called without a test for empty.
    InternetRequirementHelper(std::function<void()> showErrorModalAction, std::function<void()> hideErrorModalAction)
        : _showErrorModalAction(std::move(showErrorModalAction)), _hideErrorModalAction(std::move(hideErrorModalAction)) {
        Common::InternetChecker::Instance().onInternetStateChanged.Subscribe(*this, &InternetRequirementHelper::OnInternetStateChanged);
    }

private:
    void OnInternetStateChanged(bool isConnected) {
        auto& pauses = Common::PauseHelper::Instance();
        if (isConnected) {
            pauses.CancelPauseRequest(_pauseRequest);
            _hideErrorModalAction();
        } else {
            pauses.NewPauseRequest(_pauseRequest);
            _showErrorModalAction();
        }
    }

    std::function<void()> _showErrorModalAction, _hideErrorModalAction;
    // One request serves both directions, so the cancellation refers to the very pause that was
    // asked for.
    Common::PauseRequest _pauseRequest;
};

}  // namespace Larkspur::Presentation::UI
