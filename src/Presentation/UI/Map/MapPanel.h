#pragma once
// The land of the map with the road through all levels, and the buttons over it. It shows and moves things; MapScreen decides what happens.
#include "Common/MVVMBase/Panel.h"
#include "Engine/Scenes/Template.h"
#include "Presentation/UI/Map/BezierPath.h"
#include "Presentation/UI/Map/MapMotion.h"
#include "Presentation/UI/Map/UIChapter.h"

namespace Larkspur::Presentation::UI {

class MapPanel : public Common::Panel {
public:
    Engine::Event<const InterfaceAdapter::ViewLevel&> onLevelButtonSelected;  // the van stands on it
    Engine::Event<> onLockedLevelSelected, onPlayButtonClicked, onLostBoxPressed, onGalleryPressed;

    Engine::Ref<Engine::Button> playButton, galleryButton;
    std::vector<Engine::Ref<UIChapter>> chapterElements;
    std::vector<Engine::Ref<Engine::Image>> cloths;  // of the chapters, and what lies behind them
    Engine::Ref<Engine::Rectangle> roadStart;
    BezierSettings bezierSettings;
    Engine::Asset<Engine::Template> linePrefab;
    Engine::Ref<Engine::SceneObject> linesParent;
    Engine::Asset<Engine::Sprite> travelledDot, aheadDot;
    Core::LootBoxType chapterLootBoxType = Core::LootBoxType::GoldBox, levelLootBoxType = Core::LootBoxType::NewCommonBox;
    Core::LootBoxType firstLootBoxType = Core::LootBoxType::TutorialBox2;  // of the first chapter's level
    Engine::Ref<MapPointerHandler> pointer;
    Engine::Ref<MapContainerMover> containerMover;
    Engine::Ref<UILostBoxButtonDisplay> lostBoxButtonDisplay;
    Engine::Ref<Engine::CanvasGroup> group;
    DESCRIBE_DERIVED(MapPanel, View, playButton, galleryButton, chapterElements, cloths, roadStart, bezierSettings, linePrefab, linesParent, travelledDot,
                     aheadDot, chapterLootBoxType, levelLootBoxType, firstLootBoxType, pointer, containerMover, lostBoxButtonDisplay, group)

    bool InitialShown() const override { return true; }
    /// Throws DataError unless each level of the campaign has its button: the van would stand on an empty place, or a delivery would not be seen.
    void RequireLevels(const Core::LevelConfig& campaign) const;
    void UpdateMap(const InterfaceAdapter::MapViewModel& map);
    /// As long as one of these lives, neither taps nor keys reach the map: the van is on its way.
    class Rest {
    public:
        explicit Rest(MapPanel& panel) : _panel(panel) { panel.ChangeRests(1); }
        ~Rest() {
            if (_panel) _panel->ChangeRests(-1);
        }
        Rest(const Rest&) = delete;

    private:
        Engine::Ref<MapPanel> _panel;
    };
    /// Reads the cloth of chapters so far from this one, one page a frame: no frame waits for it later, while the map moves.
    Engine::Task<> ReadCloth(int chapterIndex, int nearest, int farthest);

    // ---- the van
    /// Where it stands; none on its way, and before the map has been opened.
    std::optional<int> PointerLevel() const { return _pointerLevel; }
    void PutPointerOn(int levelIndex);
    Engine::Task<> MovePointerTo(int levelIndex);
    /// To the box before a level; answers which kind it is.
    Engine::Task<Core::LootBoxType> MovePointerToReward(int levelIndex);

    /// The level's button; the last one's for a level that does not exist.
    UILevelButton& FindUILevelButton(int index) const;

    void OnEnabled() override;
    void OnUpdate() override;

protected:
    void OnInitialize() override;

private:
    Engine::Task<> HandleLevelSelectionWithAnimation(InterfaceAdapter::ViewLevel targetLevel);
    /// None where no box lies.
    UILostBox* GeUIReward(int levelIndex) const;
    Engine::Task<> TranslatePointer(Engine::Vector3 end);
    void ShowRewards(const InterfaceAdapter::MapViewModel& map);
    void DrawLines();
    void ShowPointerLevel();
    void ChangeRests(int change) { group->interactable = (_rests += change) == 0; }

    std::optional<int> _pointerLevel;
    int _gameLevel = 0, _levelCount = 0, _rests = 0;
};

}  // namespace Larkspur::Presentation::UI
