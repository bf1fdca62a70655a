#pragma once
#include "Engine/Animation/Animate.h"
#include "Engine/Interface/Image.h"
#include "Engine/Interface/ScrollView.h"
#include "Engine/Interface/Text.h"
#include "Engine/Scenes/Template.h"

namespace Larkspur::Presentation::UI {

/// A row as it is shown. Without a van or a flag their places stay empty.
struct LeaderboardEntry {
    int Position = 0;
    std::string Name, Score;
    Engine::Asset<Engine::Sprite> Flag, Van;
    bool IsPlayer = false;
};

class LeaderboardItem : public Engine::Component {
public:
    Engine::Ref<Engine::Image> backgroundImage;  // takes the colour of its place, or the player's
    Engine::Ref<Engine::Image> rankIcon, countryIcon, vanIcon;
    Engine::Ref<Engine::Text> medalText, rankText, nameText, scoreText;
    DESCRIBE(LeaderboardItem, backgroundImage, rankIcon, countryIcon, vanIcon, medalText, rankText, nameText, scoreText)

    void UpdateUI(const LeaderboardEntry& entry);
    /// A medal for the first places.
    void UpdateRank(int position);
};

/// A board, the leader first. The player's row may stand at an older place at first, and then climb to its own.
class LeaderboardList : public Engine::Component {
public:
    Engine::Ref<Engine::ScrollView> scrollView;
    Engine::Asset<Engine::Template> itemTemplate, playerItemTemplate;
    float spacing = 8, padding = 10;
    float AnimationDuration = 0.8f, ScrollDuration = 0.5f;  // seconds
    float playerItemAnimationScale = 1.04f;                 // so large is the row while it climbs
    DESCRIBE(LeaderboardList, scrollView, itemTemplate, playerItemTemplate, spacing, padding, AnimationDuration, ScrollDuration,
             playerItemAnimationScale)

    /// `previousPosition`: the place that the player's row climbs from.
    void Show(const std::vector<LeaderboardEntry>& entries, int previousPosition = 0);
    /// Scrolls to the player's row, which then climbs if it has to.
    Engine::Task<> ShowPlayer();

private:
    LeaderboardItem& Reuse(std::size_t index);
    std::vector<float> FindTops(std::size_t playerRow) const;
    /// Puts all rows where they are when the player's has climbed so far, from 0 to 1.
    void Arrange(float progress);

    std::vector<Engine::Ref<LeaderboardItem>> _others;  // some may be asleep
    Engine::Ref<LeaderboardItem> _player;
    std::vector<Engine::Ref<LeaderboardItem>> _rows;  // those that are shown, in their order
    std::vector<int> _positions;                      // of the same
    std::optional<std::size_t> _playerRow;            // in it
    std::size_t _previousRow = 0;                     // where the player's row comes from
    int _position = 0, _previousPosition = 0;
    Engine::Animation _climb;
};

}  // namespace Larkspur::Presentation::UI
