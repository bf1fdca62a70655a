/*
 * Fills a scrolling board with rows and lets the player's row climb past those it has overtaken.
 * Show takes the entries, reuses the rows it has, notes the row where the climb begins and
 * arranges everything for that start. ShowPlayer then scrolls there and drives Arrange from 0 to
 * 1, which blends between two layouts from FindTops. `_rows` and `_positions` run side by side,
 * and `_playerRow` and `_previousRow` are indices into them. Show has to come before ShowPlayer,
 * which does nothing without a player's row.
 */
#include "Presentation/UI/Challenge/LeaderboardList.h"

#include <map>

#include "Common/GameAudio/AudioPlayer.h"
#include "Presentation/UI/Components/ScrollToItem.h"
#include "Presentation/UI/Styles/LeaderboardStyles.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

namespace {

// Rows are reused, so a picture's object must be woken again as well as put to sleep.
void ShowPicture(Image& image, const Asset<Sprite>& sprite) {
    image.sprite = sprite;
    image.Object().SetActive(static_cast<bool>(sprite));
}

/// "1240" as "1,240", or as the language writes it; anything else stays.
std::string WithGroups(const std::string& text) {
    // At most 17 digits always fit into the long long of stoll; a sign, a point or an empty text
    // fails the test.
    const bool isNumber = !text.empty() && text.size() < 18 && std::ranges::all_of(text, [](char letter) { return letter >= '0' && letter <= '9'; });
    return isNumber ? FormatForPlayer("{0:N0}", std::stoll(text)) : text;
}

}  // namespace

// ---- a row

void LeaderboardItem::UpdateUI(const LeaderboardEntry& entry) {
    nameText->SetText(entry.Name);
    scoreText->SetText(WithGroups(entry.Score) + " M");
    ShowPicture(*countryIcon, entry.Flag);
    ShowPicture(*vanIcon, entry.Van);
    backgroundImage->colour = Style<RankStyle>().GetBackgroundForPosition(entry.Position, entry.IsPlayer);
    UpdateRank(entry.Position);
}

void LeaderboardItem::UpdateRank(int position) {
    const auto medal = Style<RankStyle>().GetIconForPosition(position);
    ShowPicture(*rankIcon, medal);
    rankText->Object().SetActive(!medal);
    for (const auto& text : {medalText, rankText}) text->SetText(std::to_string(position));
}

// ---- the board

void LeaderboardList::Show(const std::vector<LeaderboardEntry>& entries, int previousPosition) {
    // The steps of the climb read the rows that are cleared next, so it has to end first.
    _climb.Stop();
    _rows.clear();
    _positions.clear();
    _playerRow.reset();
    _previousRow = 0;
    std::size_t others = 0;
    for (const auto& entry : entries) {
        if (entry.IsPlayer) {
            if (!_player) _player = *Instantiate(*playerItemTemplate, &scrollView->content->Object()).GetComponent<LeaderboardItem>();
            _playerRow = _rows.size();
            _position = entry.Position;
            // A place of 0, or one better than today's, becomes today's, so the row never starts
            // from above its own place.
            _previousPosition = std::max(previousPosition, entry.Position);
        }
        auto& row = entry.IsPlayer ? *_player : Reuse(others++);
        row.UpdateUI(entry);
        _rows.emplace_back(row);
        _positions.push_back(entry.Position);
        // Whoever stands between the two places was overtaken, so he still stands above the player at first.
        if (!entry.IsPlayer && entry.Position <= previousPosition) ++_previousRow;
    }
    for (; others < _others.size(); ++others) _others[others]->Object().SetActive(false);
    if (_player) _player->Object().SetActive(_playerRow.has_value());
    if (_playerRow) {
        // With the player now third and once sixth, the others at 1, 2, 4, 5 and 6 were counted:
        // he starts at row 5 and passes rows 3 to 5.
        _previousRow = std::max(_previousRow, *_playerRow);
        if (_previousRow == *_playerRow) _previousPosition = _position;  // nobody to pass
        _player->UpdateRank(_previousPosition);
        _player->Object().SetSiblingIndex(static_cast<int>(scrollView->content->Object().Children().size()) - 1);  // above those that it passes
    }
    Arrange(0);
    if (!_playerRow) scrollView->SetNormalizedPosition({0, 1});  // such as when a new week begins: the leaders, instead of where he stood
}

LeaderboardItem& LeaderboardList::Reuse(std::size_t index) {
    if (index == _others.size()) _others.emplace_back(*Instantiate(*itemTemplate, &scrollView->content->Object()).GetComponent<LeaderboardItem>());
    _others[index]->Object().SetActive(true);
    return *_others[index];
}

/// The upper edges of all rows while the player's is this one, and then the end of the list.
std::vector<float> LeaderboardList::FindTops(std::size_t playerRow) const {
    // Rows may differ in height, so the tops are added up in the order of that moment and then
    // handed back in the order of `_rows`.
    auto order = _rows;
    if (_playerRow) {
        order.erase(order.begin() + static_cast<std::ptrdiff_t>(*_playerRow));
        order.insert(order.begin() + static_cast<std::ptrdiff_t>(playerRow), _player);
    }
    std::map<const LeaderboardItem*, float> tops;
    float top = padding;
    for (const auto& row : order) {
        tops[row.Get()] = top;
        top += Rectangle::Of(row->Object()).Size().y + spacing;
    }
    std::vector<float> inOrder;
    for (const auto& row : _rows) inOrder.push_back(tops[row.Get()]);
    inOrder.push_back(top - spacing + padding);
    return inOrder;
}

void LeaderboardList::Arrange(float progress) {
    // `way` is at least 1, as it divides below, and std::min keeps the unsigned difference from
    // wrapping round.
    const auto player = _playerRow.value_or(0), way = std::max<std::size_t>(_previousRow - std::min(player, _previousRow), 1);
    const auto from = FindTops(_previousRow), to = FindTops(player);
    const float playersRow = Lerp(static_cast<float>(_previousRow), static_cast<float>(player), progress);
    constexpr float latest = 0.1f;  // the rows that are passed last make room so much later
    for (std::size_t row = 0; row < _rows.size(); ++row) {
        const bool isPassed = row > player && row <= _previousRow;
        // With rows 3 to 5 passed, row 5 starts at once and row 3 after about 0.067; dividing by
        // what is left brings both home at progress 1.
        const float delay = isPassed ? latest * static_cast<float>(_previousRow - row) / static_cast<float>(way) : 0;
        const float share = std::max(progress - delay, 0.0f) / (1 - delay);
        // Row 3, of place 4, shows a 3 until the player's row has come up to 2.5.
        if (isPassed) _rows[row]->UpdateRank(_positions[row] - (playersRow > static_cast<float>(row) - 0.5f ? 1 : 0));  // until he loses it to the player
        auto& box = Rectangle::Of(_rows[row]->Object());
        // Tops count downwards and y upwards; half the height leads from the upper edge to the
        // middle of the row.
        box.SetAnchoredPosition({box.AnchoredPosition().x, -Lerp(from[row], to[row], share) - box.Size().y / 2});
    }
    scrollView->content->SetHeight(to.back());
}

Task<> LeaderboardList::ShowPlayer() {
    if (!_playerRow) co_return;
    co_await ScrollToItem(*scrollView, Rectangle::Of(_player->Object()), {.seconds = ScrollDuration, .ease = Ease::QuadraticInOut});
    // Show may have run during the scroll, so the rows are looked at again.
    if (!_playerRow || _previousRow == *_playerRow) co_return;
    auto& row = _player->Object();
    const float step = AnimationDuration * 0.3f;
    co_await ScaleTo(row, Vector3{1, 1, 1} * playerItemAnimationScale, {.seconds = step, .ease = Ease::BackOut});
    Common::AudioPlayer::Instance().PlayUISoundEffect(Common::UISoundType::LevelUp);
    const float seconds = AnimationDuration + 0.03f * static_cast<float>(_previousRow - *_playerRow);
    _climb = Animate(*this, {.seconds = seconds, .ease = Ease::QuadraticInOut}, [this](float progress) {
        Arrange(progress);
        _player->UpdateRank(static_cast<int>(std::lround(Lerp<double>(_previousPosition, _position, progress))));
        scrollView->SetNormalizedPosition({0, FindScrollPosition(*scrollView, Rectangle::Of(_player->Object()))});
    });
    co_await _climb;
    // Otherwise the next ShowPlayer would climb the same way again.
    if (_playerRow) _previousRow = *_playerRow;  // it has come home
    co_await ScaleTo(row, {1, 1, 1}, {.seconds = step, .ease = Ease::BackOut});
}

}  // namespace Larkspur::Presentation::UI
