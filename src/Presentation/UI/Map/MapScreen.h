#pragma once
#include "InterfaceAdapter/Map/MapPresenter.h"
#include "Presentation/UI/MainLayout.h"
#include "Presentation/UI/Map/MapPanel.h"

namespace Larkspur::Presentation::UI {

/// The way through all levels. Each time the van drives on from where it stood: to every box that waits, then to the next level. After it
/// come new stars for the lost box, and a new medal.
class MapScreen : public Common::ScreenOf<InterfaceAdapter::MapViewModel> {
public:
    Engine::Ref<UI::MapPanel> mapPanel;
    DESCRIBE_DERIVED(MapScreen, View, mapPanel)

    std::vector<Common::IPanel*> Panels() const override { return {mapPanel.Get()}; }

protected:
    void OnInitialize() override;
    Engine::Task<> InternalOnShow() override;
    void OnShow() override;
    void OnHide() override { _showing.Cancel(); }
    void UpdateView() override;

private:
    Engine::Task<> ShowMapPanel(Engine::CancellationToken token);
    Engine::Task<> ClaimLevelRewardAsync(int levelIndex, Engine::CancellationToken token);
    Engine::Task<> ShowNewStars();
    Engine::Task<> ShowAchievementModalAsync(Engine::CancellationToken token);
    void OnLevelButtonSelected(const InterfaceAdapter::ViewLevel& level);
    void StartLevel(int levelIndex);
    Engine::Task<> RememberStars();
    Engine::Task<> DisplayLostBox();

    Engine::CancellationSource _showing;
    int _firstChapter = 0;  // that it opened at
    int _shownStars = 0;    // on the button of the lost box
};

}  // namespace Larkspur::Presentation::UI
