#pragma once
#include "Common/GameAudio/SoundTypes.h"
#include "Common/MVVMBase/Modal.h"
#include "Engine/Interface/Text.h"
#include "InterfaceAdapter/Map/AchievementGalleryViewModel.h"
#include "Presentation/UI/Map/ScreenshotTaker.h"
#include "Presentation/UI/Wardrobe/UIVehicle.h"

namespace Larkspur::Presentation::UI {

struct AchievementModalConfig : Common::ModalConfig {
    InterfaceAdapter::AchievementView AchievementView;
    std::function<void(std::string picture, int chapterIndex)> OnShare;  // the path of a picture that was taken
};

/// A chapter's medal with its names and the player's van: the middle of the dialog, and the whole postcard.
class MedalDisplay : public Engine::Component {
public:
    std::vector<Engine::Asset<Engine::Sprite>> medals;  // of the chapters, in their order
    Engine::Ref<Engine::Image> medal;
    Engine::Ref<Engine::Text> chapterLabel, nameLabel;
    Engine::Ref<UIVehicle> uiVehicle;
    DESCRIBE(MedalDisplay, medals, medal, chapterLabel, nameLabel, uiVehicle)

    void Show(const InterfaceAdapter::AchievementView& achievement, bool hasTrail);
};

/// A finished chapter, and a postcard of it for friends.
class AchievementModal : public Common::Modal<AchievementModalConfig> {
public:
    Engine::Ref<Engine::Button> closeButton, shareButton;
    Engine::Ref<MedalDisplay> display;
    Engine::Ref<Engine::SceneObject> gift;  // what sharing brings; only the first time
    Engine::Ref<Engine::Text> giftLabel;
    Engine::Ref<ScreenshotTaker> screenshotTaker;
    Engine::Asset<Engine::Template> postcard;
    DESCRIBE_DERIVED(AchievementModal, IModal, closeButton, shareButton, display, gift, giftLabel, screenshotTaker, postcard)

protected:
    void OnInitialize() override;
    void OnShow() override;
    void OnHide() override;
    void UpdateModal(const AchievementModalConfig& config) override;

private:
    Engine::Task<> Share();

    Engine::CancellationSource _showing;
    std::optional<Common::MusicType> _musicBefore;
};

}  // namespace Larkspur::Presentation::UI
