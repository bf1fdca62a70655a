#pragma once
// Goes on from every respawn point as players do after a revive: from a standing start, with all the vans that they can have there.
#include <string>
#include <vector>

namespace Larkspur::Tools {

/// Of all levels and the late roads of the week when there are no names. Prints the points from which a van does not get over the next hole;
/// true when there are none.
bool TryRespawns(const std::vector<std::string>& levels, int atOnce);

}  // namespace Larkspur::Tools
