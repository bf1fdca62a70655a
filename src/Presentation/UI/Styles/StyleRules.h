#pragma once
// There is an entry in a style for everything that the design tables or the code can bring before a player's eyes.
#include <string>
#include <vector>

#include "Core/GameDesign/GameDesignConfig.h"

namespace Larkspur::Presentation::UI {

/// Reads the style of this file in assets/styles; throws DataError when it is damaged or nobody's, or has two entries for one thing.
void ReadStyle(const std::string& file);
/// One line for each gap: the file, and what it lacks.
std::vector<std::string> FindStyleMistakes(const Core::GameDesignConfig& design);

}  // namespace Larkspur::Presentation::UI
