/*
 * Works out a station's new stock while the event is prepared, and writes it to the station's
 * counter when the event is played.
 */
#include "game/timemanagement/script/TimelineEventSTOCKER.h"

#include "engine/base/Text.h"
#include "engine/scene/Search.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"

namespace TimeManagement {

bool TimelineEventSTOCKER::TryPrepareForPlay() {
    const Object* const station = stockerName.empty() ? nullptr : engine::FindObject(stockerName);
    stocker = station ? station->Get<TM_Stocker>() : nullptr;
    const bool isRelative = change.starts_with('+') || change.starts_with('-');
    const auto number = engine::text::ToInteger(std::string_view(change).substr(isRelative ? 1 : 0));
    if (!stocker) {
        LogTimelineError("Stocker not found", stockerName);
    } else if (!number) {
        LogTimelineError("STOCKER unsupported arg", change);
    } else {
        const int amount = static_cast<int>(*number);
        // With 5 in stock, "+2" gives 7, "-2" gives 3 and "4" gives 4. The sign was cut off before
        // parsing, so it is applied here. The sum uses the stock at preparation, and Play() only
        // stores it.
        count = !isRelative ? amount : stocker->Count() + (change.front() == '-' ? -amount : amount);
    }
    return stocker && number;
}

void TimelineEventSTOCKER::Play() {
    stocker->SetCounter(count);
    Finish();
}

}  // namespace TimeManagement
