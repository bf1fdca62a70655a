#pragma once

namespace Larkspur::Engine {

/// Whether the device has any network at all. Nothing is sent to find out.
bool IsNetworkReachable();

}  // namespace Larkspur::Engine
