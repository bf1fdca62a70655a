#pragma once
// What has to hold within and between the design tables beyond each file's form, so that no player ever meets a gap in them.
#include <string>
#include <vector>

#include "Presentation/GameDesign/GameDesignStartupConfig.h"

namespace Larkspur::Presentation::GameDesign {

/// One line for each broken rule: the file, what is wrong, and often why it matters.
std::vector<std::string> FindMistakes(const GameDesignStartupConfig& config);

}  // namespace Larkspur::Presentation::GameDesign
