/*
 * Asks the system for its network interfaces and reports whether one that is up and running, other
 * than loopback, has an IPv4 or IPv6 address.
 */
#include "Engine/Network/Reachability.h"

#include <ifaddrs.h>
#include <net/if.h>
#include <sys/socket.h>

namespace Larkspur::Engine {

bool IsNetworkReachable() {
    ifaddrs* first = nullptr;
    if (getifaddrs(&first) != 0) return false;
    bool isReachable = false;
    for (const auto* each = first; each && !isReachable; each = each->ifa_next) {
        const bool isRunning = (each->ifa_flags & IFF_UP) && (each->ifa_flags & IFF_RUNNING) && !(each->ifa_flags & IFF_LOOPBACK);
        // An interface may come without an address, so the pointer is tested before the family is
        // read.
        isReachable = isRunning && each->ifa_addr && (each->ifa_addr->sa_family == AF_INET || each->ifa_addr->sa_family == AF_INET6);
    }
    freeifaddrs(first);
    return isReachable;
}

}  // namespace Larkspur::Engine
