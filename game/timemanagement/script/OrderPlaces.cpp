/*
 * Reads the text of an order row that says where guests go and how often they come. The
 * constructor splits it into places, each with its own parameters, and, if the places stand in
 * brackets, reads what holds for all of them and completes each place with it. ReadLimits then
 * derives the kind of repetition and the success limit from the row's parameters. Visits uses both
 * levels, the numbers of the places and the limit of the row, to lay out the list of visits.
 */
#include "game/timemanagement/script/OrderPlaces.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "game/core/Report.h"
#include "game/timeline/TimelineParams.h"
#include "game/timemanagement/core/TM_CONSTANTS.h"

namespace TimeManagement {
namespace {

using Root::Report;

// The two ways to repeat, which shut each other out. Both are treated alike when missing numbers
// are filled in.
constexpr const char* repeats[] = {TM_CONSTANTS::FACTORY_ID, TM_CONSTANTS::RENEWABLE_ID};

/// 0 for none, and for what is no number.
int NumberIn(const OrderPlaces::Params& params, const char* key) {
    const std::string* const value = params.Find(key);
    return value ? static_cast<int>(engine::text::ToInteger(*value).value_or(0)) : 0;
}

bool IsRepeated(const OrderPlaces::Params& params) {
    return std::ranges::any_of(repeats, [&](const char* key) { return params.Contains(key); });
}

}  // namespace

OrderPlaces::OrderPlaces(std::string_view text, const Root::ROOT_Timeline* timeline) : timeline(timeline) {
    std::string_view generalText;
    if (text.starts_with(TM_CONSTANTS::MULTIPLE_PLACES_PREFIX)) {
        // The opening bracket goes, and the closing one parts the places from what holds for all.
        text.remove_prefix(1);
        const auto pieces = engine::text::Split(text, TM_CONSTANTS::MULTIPLE_PLACES_POSTFIX);
        if (pieces.size() != 2)
            Report::TimelineError(timeline, "Incorrect use of '[', it should be used only for multiple places.");
        text = pieces[0];
        // Empty brackets stand in when nothing follows, so that generalText isn't empty and
        // ReadGeneral still runs and adds the repetition that such a row needs.
        generalText = pieces.size() > 1 && !pieces[1].empty() ? pieces[1] : "()";
    }
    for (const std::string_view entry : engine::text::Split(text, TM_CONSTANTS::ORDER_SEQUENCE_SEPARATOR))
        Add({std::string(entry)});
    for (const Place& place : places) names.push_back(place.name);
    if (!generalText.empty()) ReadGeneral(generalText);
    // Without brackets the row is described by its first place alone.
    if (generalText.empty() && !places.empty()) params = places.front().params;
    // Comes last, since it reads params, which are settled just above or in ReadGeneral.
    ReadLimits();
}

void OrderPlaces::Add(const Words& words) {
    for (const std::string& word : words) {
        const std::string_view text = engine::text::Trim(word);
        // Empty pieces and a lone "&" are no places. Skipping them keeps the index of a place in
        // step with its order.
        if (text.empty() || text == "&") continue;
        Place place;
        place.params = Root::GetTimelineParams(text, TM_CONSTANTS::TIMELINE_PARAM_PLACE);
        place.name = engine::text::Trim(place.params[TM_CONSTANTS::TIMELINE_PARAM_PLACE]);
        places.push_back(std::move(place));
    }
}

/// Who comes to several places in brackets comes more than once.
void OrderPlaces::ReadGeneral(std::string_view text) {
    generalParams = Root::GetTimelineParams(text, TM_CONSTANTS::TIMELINE_PARAM_PLACE);
    // A place can't hold for all places, so it is taken out before the rest is handed on.
    generalParams.Remove(TM_CONSTANTS::TIMELINE_PARAM_PLACE);
    if (!IsRepeated(generalParams)) {
        Report::TimelineWarning(
            timeline, "Incorrect use of '[', renewable or factory param is required. Added rnw=1 parameter");
        generalParams[TM_CONSTANTS::RENEWABLE_ID] = "1";
    }
    // The numbers are mended before they are copied into params and into the places, so that all
    // of them see the same values.
    MakeAtLeastOne(generalParams);
    params = generalParams;
    randomly = generalParams.Contains(TM_CONSTANTS::CHOOSE_PLACE_RANDOMLY_ID);
    for (Place& place : places) Complete(place);
}

/// A place has what holds for all, unless it says otherwise.
void OrderPlaces::Complete(Place& place) const {
    MakeAtLeastOne(place.params);
    // Asked before the loop, which itself may add a repetition to the place.
    const bool hasOwnRepeat = IsRepeated(place.params);
    for (const auto& [key, value] : generalParams) {
        const bool isRepeat = std::ranges::find(repeats, key) != std::end(repeats);
        if (place.params.Contains(key) || (isRepeat && hasOwnRepeat)) continue;
        // The general number is the limit of the whole row, not of one place, so a place inherits
        // the kind of repetition with a count of 1. With a general fac=5, a place that says
        // nothing gets fac=1, while one with rnw=2 keeps that and gets no fac.
        place.params[key] = isRepeat ? "1" : value;
    }
}

void OrderPlaces::MakeAtLeastOne(Params& limits) const {
    for (const char* const key : repeats) {
        std::string* const value = limits.Find(key);
        // A missing key is left missing. Text that is no number counts as 0, so "abc" becomes "1"
        // just as "0" and "-3" do.
        if (!value || NumberIn(limits, key) > 0) continue;
        Report::TimelineWarning(
            timeline, engine::Format("{0} value has to be greater than 0. Parameter changed from {0}={1} to "
                                     "{0}=1",
                                     std::string(key), *value));
        *value = "1";
    }
}

void OrderPlaces::ReadLimits() {
    renewable = params.Contains(TM_CONSTANTS::RENEWABLE_ID);
    factory = params.Contains(TM_CONSTANTS::FACTORY_ID);
    if (renewable && factory)
        Report::TimelineError(timeline, "Event is using both rnw and fac parameters. This is not supported!");
    const auto check = [this](const char* key, const char* meaning) {
        const std::string* const value = params.Find(key);
        // An empty value passes without a warning: the key alone is enough to choose the kind.
        if (value && !value->empty() && !engine::text::ToInteger(*value))
            Report::TimelineWarning(timeline, engine::Format("Incorrect {0} value: {1}", meaning, *value));
    };
    check(TM_CONSTANTS::FACTORY_ID, "factory");
    check(TM_CONSTANTS::RENEWABLE_ID, "renewable");
    const int guests = NumberIn(params, TM_CONSTANTS::FACTORY_ID);
    // A positive factory number goes before the renewable one. If neither is positive, as with a
    // bare key outside brackets, the limit is ENOUGH_TO_FULFILL, which Visits takes as no limit to
    // fill up to.
    const int limit = guests > 0 ? guests : NumberIn(params, TM_CONSTANTS::RENEWABLE_ID);
    successLimit = limit > 0 ? limit : ENOUGH_TO_FULFILL;
}

const OrderPlaces::Params& OrderPlaces::ParamsOf(std::size_t order) const {
    // An order beyond the last place uses the parameters of the last one; without places, those of
    // the row hold.
    return places.empty() ? params : places[std::min(order, places.size() - 1)].params;
}

/// Each place as often as it says, and then all of them again until the limit of the row is reached.
std::vector<OrderPlaces::Visit> OrderPlaces::Visits(const std::vector<Words>& orders) const {
    // Places A with fac=1 and B with fac=2 give A, B, B. If the row's limit is 5, the list is
    // filled up from its start to A, B, B, A, B.
    std::vector<Visit> visits;
    for (const Place& place : places) {
        const int guests = NumberIn(place.params, TM_CONSTANTS::FACTORY_ID);
        const int count = guests > 0 ? guests : NumberIn(place.params, TM_CONSTANTS::RENEWABLE_ID);
        for (int i = 0; i < count; ++i)
            visits.push_back({place.name, orders[std::min(visits.size(), orders.size() - 1)]});
    }
    const auto limit =
        static_cast<std::size_t>(AreMultiple() && successLimit < ENOUGH_TO_FULFILL ? successLimit : 0);
    // A limit below the sum is reported, but the visits aren't cut: with 3 visits and a limit of 2
    // all 3 remain.
    if (limit < visits.size() && !generalParams.IsEmpty())
        Report::TimelineWarning(
            timeline,
            "General success for multiple places is lower than required in places parameters. Sum "
            "of the success limits included in places parameters should be lower or equal to the "
            "general limit.");
    // The index runs on into the copies, so the pattern repeats as often as needed. An empty list
    // is left empty, as there is nothing to copy.
    for (std::size_t i = 0; !visits.empty() && visits.size() < limit; ++i) visits.push_back(Visit(visits[i]));
    return visits;
}

}  // namespace TimeManagement
