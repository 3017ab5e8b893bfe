/*
 * Adds up how long workers rest and notes guests lost by timeout, then puts both into one line of
 * text. Listen connects the events: the start of play clears the figures through Begin, and
 * timeouts fill the list. Watch has to run once a frame, since it adds that frame's time.
 */
#include "game/timemanagement/autoplay/EveningReport.h"

#include <algorithm>

#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/service/TM_Operative.h"

namespace TimeManagement {

void EveningReport::Listen() {
    TM_EventManager& events = *TM_Managers::EventManager();
    events.TimeManagementGameplayActivated.Connect(this, &EveningReport::Begin);
    events.CustomerTimeout.Connect(this, [this](TM_OrderTarget*, TM_Customer* guest) {
        if (guest && guest->Order())
            lostGuests.push_back(guest->GenericName + " with " + guest->Order()->ToString());
    });
}

void EveningReport::Begin() {
    rests = {};
    lostGuests.clear();
}

void EveningReport::Watch() {
    for (std::size_t role = 0; role < rests.size(); ++role) {
        const TM_Operative* const worker = Floor::Now()->operatives[role];
        Rest& rest = rests[role];
        // Work ends the present rest but keeps the totals: rests of 3 s and 5 s give 8 s in all
        // and 5 s at most.
        if (!worker || worker->IsBusy || worker->HasyAnyTargetInSchedule()) {
            rest.now = 0;
            continue;
        }
        rest.now += engine::Time::Delta();
        rest.all += engine::Time::Delta();
        rest.longest = std::max(rest.longest, rest.now);
    }
}

std::string EveningReport::ToString() const {
    std::string remarks;
    for (std::size_t role = 0; role < rests.size(); ++role)
        if (const TM_Operative* const worker = Floor::Now()->operatives[role])
            remarks += fmt::format(", {} rests {:.0f} s, {:.0f} s at most", worker->object->Name(), rests[role].all,
                                   rests[role].longest);
    for (const std::string& guest : lostGuests) remarks += "; lost " + guest;
    return remarks;
}

}  // namespace TimeManagement
