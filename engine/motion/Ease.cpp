/*
 * Bends a share of time into a share of the way, with the curves of tweeny. The value of an Ease
 * is the index of its curve, so table and enum must keep the same order. Flash is calculated
 * apart.
 */
#include "engine/motion/Ease.h"

#include <array>
#include <cmath>
#include <numbers>

#include <tweeny/easing.h>

namespace engine {
namespace {

using tweeny::easing;

template <class Kind>
float Run(float share) {
    return Kind::run(share, 0.0F, 1.0F);
}

/// In the order of Ease.
constexpr std::array curves{
    Run<easing::linearEasing>,           Run<easing::sinusoidalInEasing>,  Run<easing::sinusoidalOutEasing>,
    Run<easing::sinusoidalInOutEasing>,  Run<easing::quadraticInEasing>,   Run<easing::quadraticOutEasing>,
    Run<easing::quadraticInOutEasing>,   Run<easing::cubicInEasing>,       Run<easing::cubicOutEasing>,
    Run<easing::cubicInOutEasing>,       Run<easing::quarticInEasing>,     Run<easing::quarticOutEasing>,
    Run<easing::quarticInOutEasing>,     Run<easing::quinticInEasing>,     Run<easing::quinticOutEasing>,
    Run<easing::quinticInOutEasing>,     Run<easing::exponentialInEasing>, Run<easing::exponentialOutEasing>,
    Run<easing::exponentialInOutEasing>, Run<easing::circularInEasing>,    Run<easing::circularOutEasing>,
    Run<easing::circularInOutEasing>,    Run<easing::backInEasing>,        Run<easing::backOutEasing>,
    Run<easing::backInOutEasing>,        Run<easing::elasticInEasing>,     Run<easing::elasticOutEasing>,
    Run<easing::elasticInOutEasing>,     Run<easing::bounceInEasing>,      Run<easing::bounceOutEasing>,
    Run<easing::bounceInOutEasing>,
};
// Flash has to stay last, as it has no curve. This checks the number of curves, not their order.
static_assert(curves.size() == static_cast<std::size_t>(Ease::Flash));

}  // namespace

// Shares outside 0 to 1 are held at the ends, so the curves get only what lies between. Flash is 0
// at both ends and reaches 1 at a share of 0.5.
float Eased(Ease ease, float share) {
    if (share <= 0) return 0;
    if (ease == Ease::Flash) return share >= 1 ? 0 : std::sin(share * std::numbers::pi_v<float>);
    return share >= 1 ? 1 : curves[static_cast<std::size_t>(ease)](share);
}

}  // namespace engine
