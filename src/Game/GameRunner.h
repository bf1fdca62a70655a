#pragma once
#include "Presentation/Startup.h"
#include "Presentation/UI/Screens/SplashScreen.h"

namespace Larkspur::Game {

/// Brings the game up behind the splash screen, shows the first screen and goes. When the start fails, the splash says so and offers to try
/// again.
class GameRunner : public Engine::Component {
public:
    Engine::Ref<Presentation::Startup> presentationStartup;
    Engine::Ref<Presentation::UI::SplashScreen> splashScreen;
    bool deviceNeverSleep = false;
    int targetFrameRate = 240;
    DESCRIBE(GameRunner, presentationStartup, splashScreen, deviceNeverSleep, targetFrameRate)

    void OnStart() override;

private:
    Engine::Task<> Initialize();
    Engine::Task<> TellTheStory(Engine::Task<> loading);
    Engine::Task<> WaitForProgressBar(Engine::Task<> loading);
    void Quit();
};

}  // namespace Larkspur::Game
