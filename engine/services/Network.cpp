/*
 * Judges the way out by the addresses of the network interfaces, without sending anything, and
 * keeps the answer for a second.
 */
#include "engine/services/Network.h"

#include <chrono>
#include <memory>
#include <string_view>

#include <ifaddrs.h>
#include <net/if.h>
#include <netinet/in.h>

#include "engine/app/App.h"

namespace engine {
namespace {

/// An address that only leads to the machine's neighbours doesn't count.
bool LeadsOut(const ifaddrs& one) {
    const bool isUp = (one.ifa_flags & IFF_UP) && (one.ifa_flags & IFF_RUNNING) && !(one.ifa_flags & IFF_LOOPBACK);
    // An interface may be listed without an address, so this is checked before the family is read.
    if (!isUp || !one.ifa_addr) return false;
    if (one.ifa_addr->sa_family == AF_INET) return true;
    return one.ifa_addr->sa_family == AF_INET6 &&
           !IN6_IS_ADDR_LINKLOCAL(&reinterpret_cast<const sockaddr_in6*>(one.ifa_addr)->sin6_addr);
}

Network::Way Look() {
    ifaddrs* list = nullptr;
    if (getifaddrs(&list) != 0) return Network::Way::None;
    const std::unique_ptr<ifaddrs, decltype(&freeifaddrs)> addresses(list, freeifaddrs);
    auto way = Network::Way::None;
    for (const ifaddrs* one = list; one; one = one->ifa_next) {
        if (!LeadsOut(*one)) continue;
        // One local way is enough and wins over mobile ones, whatever their order: wwan0 alone
        // gives Mobile, wwan0 and wlan0 give Local.
        if (!std::string_view(one->ifa_name).starts_with("ww")) return Network::Way::Local;
        way = Network::Way::Mobile;
    }
    return way;
}

}  // namespace

Network::Way Network::WayOut() const {
    if (App::Options().isDriven) return Way::Local;  // a script's run is the same everywhere
    using Clock = std::chrono::steady_clock;
    static Clock::time_point lastLook;
    static Way way = Way::None;
    const auto now = Clock::now();
    // The empty time point marks that nobody has looked yet; the difference alone could be under a
    // second when the clock has only just started.
    if (lastLook == Clock::time_point() || now - lastLook > std::chrono::seconds(1)) {
        way = Look();
        lastLook = now;
    }
    return way;
}

}  // namespace engine
