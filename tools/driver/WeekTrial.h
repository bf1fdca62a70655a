#pragma once
// Drives the endless roads of many weeks with players of all habits, and finds the places where somebody gets stuck.
#include <cstdint>

namespace Larkspur::Tools {

/// Prints how far each kind of player comes, and for how long he drives, without a revive and with two; `firstWeek` is the first seed.
/// True when nobody got stuck and every run ended.
bool TryWeeks(std::uint64_t firstWeek, int weeks, int atOnce);

}  // namespace Larkspur::Tools
