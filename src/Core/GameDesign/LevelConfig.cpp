/*
 * Turns a level index that counts over all chapters into a level or a chapter, by walking the
 * chapters and their sizes. Levels and chapters are found by position, so the lookups do not need
 * SetChapterLevelIndexes; the numbers stored in the levels do.
 */
#include "Core/GameDesign/LevelConfig.h"

#include "Engine/Basics/Log.h"

namespace Larkspur::Core {

int LevelConfig::LevelsCount() const {
    int count = 0;
    for (const auto& chapter : Chapters) count += static_cast<int>(chapter.Levels.size());
    return count;
}

const LevelData* LevelConfig::GetLevelByIndex(int index) const {
    if (index >= LevelsCount()) {
        Engine::LogError("The input index {0} is out of range", index);
        return nullptr;
    }
    if (index < 0) {
        Engine::LogError("The input index {0} is smaller than 0.", index);
        return nullptr;
    }
    auto place = static_cast<std::size_t>(index);
    auto chapter = Chapters.begin();
    // The range checks make this loop end inside the table. With chapters of 3 and 4 levels, index
    // 5 becomes place 2 of the second; empty chapters are passed over.
    for (; place >= chapter->Levels.size(); ++chapter) place -= chapter->Levels.size();
    return &chapter->Levels[place];
}

int LevelConfig::GetChapterIndexByLevelIndex(int levelIndex) const {
    const int count = LevelsCount();
    if (levelIndex >= count) {
        throw std::out_of_range(Engine::Format("levelIndex: The input index {0} is out of range. Max level index is {1}", levelIndex, count - 1));
    }
    if (levelIndex < 0) throw std::out_of_range(Engine::Format("levelIndex: The input index {0} cannot be negative.", levelIndex));
    int chapterIndex = 0;
    // The end is the first index after the current chapter. For sizes 3 and 4, index 5 moves it
    // from 3 to 7 and gives chapter 1.
    for (int end = static_cast<int>(Chapters[0].Levels.size()); levelIndex >= end; end += static_cast<int>(Chapters[chapterIndex].Levels.size())) {
        ++chapterIndex;
    }
    return chapterIndex;
}

bool LevelConfig::IsLastLevelInChapter(int levelIndex) const {
    const int count = LevelsCount();
    if (levelIndex < 0 || levelIndex >= count) {
        Engine::LogError("Level index {0} is out of range [0, {1}]", levelIndex, count - 1);
        return false;
    }
    // The very last level is tested first, because the lookup of the level after it would throw.
    return levelIndex + 1 == count || GetChapterIndexByLevelIndex(levelIndex + 1) != GetChapterIndexByLevelIndex(levelIndex);
}

void LevelConfig::SetChapterLevelIndexes() {
    int index = 0;
    for (auto& chapter : Chapters) {
        for (auto& level : chapter.Levels) level.LevelIndex = index++;
    }
}

}  // namespace Larkspur::Core
