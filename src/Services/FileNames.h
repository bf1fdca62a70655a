#pragma once
#include <string>
#include <string_view>

namespace Larkspur::Services {

/// A file name for an id from outside, whatever it holds: it never leads to another folder, and two ids never share one.
std::string FileNameOf(std::string_view id);

}  // namespace Larkspur::Services
