#include "game/timeline/TimelineEventFactory.h"

#include <algorithm>
#include <array>

#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/mechanics/BaseTimeline.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/ROOT_TimelineSheet.h"
#include "game/timeline/events/TimelineEventACT.h"
#include "game/timeline/events/TimelineEventATTACH.h"
#include "game/timeline/events/TimelineEventCAMERA.h"
#include "game/timeline/events/TimelineEventCREDITSLINE.h"
#include "game/timeline/events/TimelineEventCUTSCENETEXT.h"
#include "game/timeline/events/TimelineEventDummy.h"
#include "game/timeline/events/TimelineEventFADE.h"
#include "game/timeline/events/TimelineEventOBJECTIVE.h"
#include "game/timeline/events/TimelineEventSOUND.h"
#include "game/timeline/events/TimelineEventSPAWN.h"
#include "game/timeline/events/TimelineEventStartLevel.h"
#include "game/timeline/events/TimelineEventTELEPORT.h"
#include "game/timeline/events/TimelineEventTEXT.h"
#include "game/timeline/events/TimelineEventTHEME.h"
#include "game/timeline/events/TimelineEventTOGGLE.h"
#include "game/timeline/events/TimelineEventVIDEO.h"

namespace Root {
namespace {

constexpr std::string_view continuation = "...";

std::string First(const std::vector<std::string>& words) {
    return words.empty() ? "" : words.front();
}

std::string TakeFirst(std::deque<std::string>& words) {
    if (words.empty()) return "";
    std::string first = std::move(words.front());
    words.pop_front();
    return first;
}

std::string TakeLast(std::deque<std::string>& words) {
    const std::string last = words.empty() ? "" : words.back();
    words.clear();
    return last;
}

std::vector<std::string> AllOf(const std::deque<std::string>& words) {
    return {words.begin(), words.end()};
}

}  // namespace

TimelineEventFactory::Maker TimelineEventFactory::FindMaker(std::string_view keyword) {
    using Self = TimelineEventFactory;
    static constexpr std::array<std::pair<std::string_view, Maker>, 31> makers{{
        {"ACT", &Self::MakeAct},
        {"DIALOGUE", &Self::MakeAct},
        {"ACT_R", &Self::MakeAct},
        {"DESPAWN", &Self::MakeAct},
        {"SPAWN", &Self::MakeSpawn},
        {"TELEPORT", &Self::MakeTeleport},
        {"ATTACH", &Self::MakeAttach},
        {"DETACH", &Self::MakeAttach},
        {"SCENE", &Self::MakeScene},
        {"TOGGLE", &Self::MakeToggle},
        {"CAMERA", &Self::MakeCamera},
        {"FADEIN", &Self::MakeFade},
        {"FADEOUT", &Self::MakeFade},
        {"START_SCENE", &Self::MakeFade},
        {"END_SCENE", &Self::MakeFade},
        {"SOUND", &Self::MakeSound},
        {"THEME", &Self::MakeTheme},
        {"VIDEO", &Self::MakeVideo},
        {"TEXT", &Self::MakeText},
        {"CUTSCENETEXT", &Self::MakeCutsceneText},
        {"CREDITS_LINE", &Self::MakeCreditsLine},
        {"OBJECTIVE", &Self::MakeObjective},
        {"SHOW_DESCRIPTION", &Self::MakeObjective},
        {"HIDE_DESCRIPTION", &Self::MakeObjective},
        {"CLOCK_TIME", &Self::MakeClockTime},
        {"MINIGAME", &Self::MakeLater},
        {"QTE", &Self::MakeLater},
        {"POPUP", &Self::MakeLater},
        {"ACHIEVEMENT", &Self::MakeLater},
        {"TUTORIAL", &Self::MakeLater},
        {"TUTORIAL_HINT", &Self::MakeLater},
    }};
    const auto found = std::ranges::find(makers, keyword, &std::pair<std::string_view, Maker>::first);
    return found == makers.end() ? nullptr : found->second;
}

TimelineEvent* TimelineEventFactory::CreateEvent(TimelineSheetData& row, int rowIndex, bool& startsBlock) {
    startsBlock = PrepareCreateEvent(row);
    PrepareActors(row);
    keyword = row.ev;
    hasReported = false;
    if (keyword == "BREAK") {
        timeline._breaks.push_back(rowIndex);
        return nullptr;
    }
    const Maker maker = FindMaker(keyword);
    Made made = maker ? (this->*maker)(row) : nullptr;
    const ROOT_LangManager* const texts = Managers::LangManager();
    if (made && texts && !row.text.empty() && !texts->Contains(row.text)) Error("There is no such text", row.text);
    if (!made) made = MakeForeignEvent(row);
    made->Init(row.ev, timeline, row.delay, rowIndex);
    TimelineEvent* const event = made.get();
    if (keyword == "TUTORIAL") {
        const auto rows = row.args.empty() ? std::nullopt : engine::text::ToInteger(row.args.front());
        timeline._tutorialEvent = event;
        timeline._tutorialEndIndex = rowIndex + static_cast<int>(rows.value_or(0)) - 1;
    }
    if (rowIndex == timeline._tutorialEndIndex) timeline._tutorialEndEvent = event;
    timeline._events.push_back(std::move(made));
    return event;
}

/// Dots behind an event let the next row join its block, dots in front of it let it join the one before.
bool TimelineEventFactory::PrepareCreateEvent(TimelineSheetData& row) {
    bool startsBlock = !allowToContinueBlock;
    allowToContinueBlock = row.ev.ends_with(continuation);
    if (allowToContinueBlock) row.ev.resize(row.ev.size() - continuation.size());
    if (row.ev.starts_with(continuation)) {
        row.ev.erase(0, continuation.size());
        startsBlock = false;
    }
    return startsBlock;
}

/// "#3" is no actor, but how the genre knows one again.
void TimelineEventFactory::PrepareActors(TimelineSheetData& row) {
    row.timelineActor.clear();
    std::erase_if(row.actors, [&row](const std::string& actor) {
        if (!actor.starts_with('#')) return false;
        row.timelineActor = actor;
        return true;
    });
}

TimelineEventFactory::Made TimelineEventFactory::MakeForeignEvent(TimelineSheetData& row) {
    if (Mechanics::BaseTimeline* const genre = timeline._gameplayTimeline)
        if (Made made = genre->CreateEvent(timeline, row, allowToContinueBlock)) return made;
    if (keyword == TimelineEventStartLevel::NAME) return std::make_unique<TimelineEventStartLevel>();
    if (keyword.empty())
        Error("Event with empty name.");
    else if (!hasReported)
        Error("Unrecognized base timeline event name: " + keyword +
              " Check if this event is not mechanic timeline event.");
    return std::make_unique<TimelineEventDummy>();
}

void TimelineEventFactory::Error(const std::string& message, const std::string& value) {
    timeline.LogTimelineError(message, value, keyword);
    hasReported = true;
}

void TimelineEventFactory::Warning(const std::string& message, const std::string& value) {
    timeline.LogTimelineWarning(message, value, keyword);
    hasReported = true;
}

// People

TimelineEventFactory::Made TimelineEventFactory::MakeAct(TimelineSheetData& row) {
    TimelineEventACT::Script script{.actor = First(row.actors), .text = row.text, .textModifier = row.textModifier};
    script.duration = row.duration;
    if (row.actors.size() != 1) {
        std::string actors;
        for (const std::string& actor : row.actors) actors += (actors.empty() ? "" : " ") + actor;
        Error(keyword + " supports exactly one actor", actors);
    }
    if (row.actors.empty()) return nullptr;
    if (keyword == "DIALOGUE" && row.text.empty()) Error("DIALOGUE event has to have text.");
    if (keyword == "ACT" && !row.text.empty()) Warning("ACT with text is obsolete. Use DIALOGUE instead.");
    if (keyword == "ACT_R") Warning("ACT_R is obsolete. Use ACT instead.");

    std::string globalMovementAnimation;
    for (const std::string& arg : row.args) {
        if (arg.starts_with('~'))
            globalMovementAnimation = arg.substr(1);
        else
            script.emotes.push_back(arg);
    }
    std::string movementAnimation = keyword == "ACT_R" ? "run" : "walk";
    for (const std::string& text : row.places) {
        const std::size_t at = text.find('@');
        if (at != std::string::npos) {
            movementAnimation = text.substr(at + 1);
            Warning("You are using an obsolete way for setting movement animation: ", "@" + movementAnimation);
        }
        TimelineEventACT::Leg leg{{},
                                  globalMovementAnimation.empty() ? movementAnimation : globalMovementAnimation};
        if (TimelinePlace::TryRead(text.substr(0, at), leg.place))
            script.legs.push_back(std::move(leg));
        else
            Error("ACT bad unknown place", text);
    }
    if (keyword == "DESPAWN") return std::make_unique<TimelineEventDESPAWN>(std::move(script));
    return std::make_unique<TimelineEventACT>(std::move(script));
}

/// Where a row with one place puts somebody.
bool TimelineEventFactory::TryReadPlace(const TimelineSheetData& row, TimelinePlace& place) {
    if (row.actors.empty()) {
        Error(keyword + " event has no actor!");
        return false;
    }
    const std::string text = First(row.places);
    const bool isKnown = TimelinePlace::TryRead(text, place);
    if (!isKnown) Error(keyword + " place is not correct!", text);
    if (text.empty())
        Warning(engine::Format("{0} place cannot be empty! Actor will be spawned in ({1}:{2})", keyword,
                               place.cell.x, place.cell.y));
    return isKnown;
}

/// Of what such a row has only one.
void TimelineEventFactory::WarnOfMore(const TimelineSheetData& row) {
    if (row.actors.size() > 1) {
        std::string message = engine::Format("{0} event has {1} actors!", keyword, row.actors.size());
        for (std::size_t i = 1; i < row.actors.size(); ++i) message += " " + row.actors[i];
        Warning(message + " will not be " + (keyword == "SPAWN" ? "spawned" : "teleported"));
    }
    if (row.places.size() > 1)
        Warning(engine::Format("{0} place contains {1} places! {2} will be spawned in {3}", keyword,
                               row.places.size(), row.actors.front(), row.places.front()));
    if (row.args.size() > 1)
        Warning(engine::Format("{0} args contain {1} args! Only {2} will be used", keyword, row.args.size(),
                               row.args.front()));
}

TimelineEventFactory::Made TimelineEventFactory::MakeSpawn(TimelineSheetData& row) {
    TimelinePlace place;
    if (!TryReadPlace(row, place)) return nullptr;
    WarnOfMore(row);
    return std::make_unique<TimelineEventSPAWN>(row.actors.front(), std::move(place), TakeFirst(row.args));
}

TimelineEventFactory::Made TimelineEventFactory::MakeTeleport(TimelineSheetData& row) {
    TimelinePlace place;
    if (!TryReadPlace(row, place)) return nullptr;
    WarnOfMore(row);
    return std::make_unique<TimelineEventTELEPORT>(row.actors.front(), std::move(place), TakeFirst(row.args));
}

TimelineEventFactory::Made TimelineEventFactory::MakeAttach(TimelineSheetData& row) {
    if (row.actors.empty()) Error(keyword + " event has no actor!");
    if (row.actors.empty()) return nullptr;
    return std::make_unique<TimelineEventATTACH>(row.actors.front(), AllOf(row.args), keyword == "ATTACH");
}

// Things and scenes

TimelineEventFactory::Made TimelineEventFactory::MakeScene(TimelineSheetData& row) {
    if (row.actors.empty()) Error("SCENE event has to have scene name!");
    if (row.actors.empty()) return nullptr;
    if (row.actors.size() > 1) Error("SCENE event can only have one scene name!");
    if (row.args.empty()) Error("SCENE event has to have #arg parameter!");
    if (row.args.size() > 1) Error("SCENE event can only have one #arg parameter (1 or 0)!");
    const auto state = row.args.empty() ? std::nullopt : engine::text::ToInteger(row.args.front());
    if (state == 1) timeline.CurrentSheetActiveScene = row.actors.front();
    if (state && *state != 0 && *state != 1) Error("SCENE event #arg parameter can only be 1 or 0!");
    return std::make_unique<TimelineEventTOGGLE>(row.actors.front(), AllOf(row.args));
}

TimelineEventFactory::Made TimelineEventFactory::MakeToggle(TimelineSheetData& row) {
    if (row.actors.empty()) Error("TOGGLE event has to have actor");
    if (row.actors.empty()) return nullptr;
    return std::make_unique<TimelineEventTOGGLE>(row.actors.front(), AllOf(row.args));
}

// What is seen and heard

TimelineEventFactory::Made TimelineEventFactory::MakeCamera(TimelineSheetData& row) {
    if (row.places.size() < 3) Warning(keyword + " missing argument!");
    std::array<float, 3> values{0, 0, 1};
    constexpr std::array names{"X position (first number in #place)", "Y position (second number in #place)",
                               "size (third number in #place)"};
    for (std::size_t i = 0; i < std::min(row.places.size(), values.size()); ++i) {
        const auto number = engine::text::ToFloat(row.places[i]);
        if (!number) Error(engine::Format("CAMERA {0} is not correct", names[i]), row.places[i]);
        values[i] = number.value_or(values[i]);
    }
    if (values[2] <= 0) {
        Warning(engine::Format("CAMERA {0} must be greater than 0", names[2]), row.places[2]);
        values[2] = 1;
    }
    if (timeline.IsOutro() && std::exchange(isFirstOutroCamera, false) && row.duration <= 0) row.duration = 1;
    return std::make_unique<TimelineEventCAMERA>(Vector2{values[0], values[1]}, values[2], row.duration);
}

TimelineEventFactory::Made TimelineEventFactory::MakeFade(TimelineSheetData& row) {
    using Kind = TimelineEventFADE::Kind;
    const Kind kind = keyword == "FADEIN"        ? Kind::FadeIn
                      : keyword == "FADEOUT"     ? Kind::FadeOut
                      : keyword == "START_SCENE" ? Kind::StartScene
                                                 : Kind::EndScene;
    return std::make_unique<TimelineEventFADE>(kind, row.duration, timeline._fadedOut);
}

TimelineEventFactory::Made TimelineEventFactory::MakeSound(TimelineSheetData& row) {
    if (row.args.empty()) Error("SOUND event can't have empty #arg field");
    if (row.args.empty()) return std::make_unique<TimelineEventDummy>();
    return std::make_unique<TimelineEventSOUND>(TakeLast(row.args));
}

TimelineEventFactory::Made TimelineEventFactory::MakeTheme(TimelineSheetData& row) {
    return std::make_unique<TimelineEventTHEME>(First(row.actors));
}

TimelineEventFactory::Made TimelineEventFactory::MakeVideo(TimelineSheetData& row) {
    return std::make_unique<TimelineEventVIDEO>(TakeFirst(row.args));
}

// Words

TimelineEventFactory::Made TimelineEventFactory::MakeText(TimelineSheetData& row) {
    return std::make_unique<TimelineEventTEXT>(row.text);
}

TimelineEventFactory::Made TimelineEventFactory::MakeCutsceneText(TimelineSheetData& row) {
    const auto size = static_cast<int>(engine::text::ToInteger(TakeFirst(row.args)).value_or(0));
    return std::make_unique<TimelineEventCUTSCENETEXT>(row.text, row.duration, First(row.places), size);
}

TimelineEventFactory::Made TimelineEventFactory::MakeCreditsLine(TimelineSheetData& row) {
    return std::make_unique<TimelineEventCREDITSLINE>(row.text);
}

TimelineEventFactory::Made TimelineEventFactory::MakeObjective(TimelineSheetData& row) {
    if (keyword != "OBJECTIVE") Warning(keyword + " is obsolete. Use OBJECTIVE instead");
    return std::make_unique<TimelineEventOBJECTIVE>(row.text, TakeFirst(row.args));
}

TimelineEventFactory::Made TimelineEventFactory::MakeClockTime(TimelineSheetData& row) {
    if (row.args.empty())
        Error("CLOCK_TIME event can't have empty #arg field");
    else if (row.args.size() > 1)
        Error("CLOCK_TIME event can have only one argument in #arg field");
    else if (!engine::text::ToFloat(row.args.back()))
        Error("CLOCK_TIME event needs #arg to be in the same format as this: 152.21", row.args.back());
    return std::make_unique<TimelineEventDummy>();
}

/// Scripts speak of minigames, achievements and tutorials already; there are none to be started.
TimelineEventFactory::Made TimelineEventFactory::MakeLater(TimelineSheetData& row) {
    Warning(keyword + " can't be played yet, skipping", row.args.empty() ? First(row.actors) : row.args.front());
    return std::make_unique<TimelineEventDummy>();
}

}  // namespace Root
