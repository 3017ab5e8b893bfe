// The rows of scripts that tell the story: what each keyword takes from its row, and what may be wrong there.
#include <algorithm>
#include <array>

#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "game/core/Managers.h"
#include "game/minigames/ROOT_MinigameManager.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/ROOT_TimelineSheet.h"
#include "game/timeline/TimelineEventFactory.h"
#include "game/timeline/events/TimelineEventACT.h"
#include "game/timeline/events/TimelineEventATTACH.h"
#include "game/timeline/events/TimelineEventCAMERA.h"
#include "game/timeline/events/TimelineEventCREDITSLINE.h"
#include "game/timeline/events/TimelineEventCUTSCENETEXT.h"
#include "game/timeline/events/TimelineEventDummy.h"
#include "game/timeline/events/TimelineEventFADE.h"
#include "game/timeline/events/TimelineEventMINIGAME.h"
#include "game/timeline/events/TimelineEventOBJECTIVE.h"
#include "game/timeline/events/TimelineEventSOUND.h"
#include "game/timeline/events/TimelineEventSPAWN.h"
#include "game/timeline/events/TimelineEventTELEPORT.h"
#include "game/timeline/events/TimelineEventTEXT.h"
#include "game/timeline/events/TimelineEventTHEME.h"
#include "game/timeline/events/TimelineEventTOGGLE.h"
#include "game/timeline/events/TimelineEventVIDEO.h"

namespace Root {
namespace {

using Made = TimelineEventFactory::Made;

// An empty list gives an empty string, so the caller can't tell a missing word from an empty one.
// The list itself stays as it was.
std::string First(const std::vector<std::string>& words) {
    return words.empty() ? "" : words.front();
}

// Takes the word out of the row as well, so the list is one shorter afterwards. Whoever wants to
// count the words, as WarnOfMore does, has to do so before.
std::string TakeFirst(std::deque<std::string>& words) {
    if (words.empty()) return "";
    std::string first = std::move(words.front());
    words.pop_front();
    return first;
}

// The last word wins and the whole list is emptied: from "a b" comes "b", and "a" is dropped
// without a complaint.
std::string TakeLast(std::deque<std::string>& words) {
    const std::string last = words.empty() ? "" : words.back();
    words.clear();
    return last;
}

// A copy; unlike the two above it leaves the row's words in place.
std::vector<std::string> AllOf(const std::deque<std::string>& words) {
    return {words.begin(), words.end()};
}

// People

Made MakeAct(TimelineEventFactory& factory, TimelineSheetData& row) {
    TimelineEventACT::Script script{.actor = First(row.actors), .text = row.text, .textModifier = row.textModifier};
    script.duration = row.duration;
    // Any number but one is reported, yet only an empty list stops the row. With two actors the
    // event is still made, for the first of them.
    if (row.actors.size() != 1) {
        std::string actors;
        for (const std::string& actor : row.actors) actors += (actors.empty() ? "" : " ") + actor;
        factory.Error(row.ev + " supports exactly one actor", actors);
    }
    if (row.actors.empty()) return nullptr;
    if (row.ev == "DIALOGUE" && row.text.empty()) factory.Error("DIALOGUE event has to have text.");
    if (row.ev == "ACT" && !row.text.empty()) factory.Warning("ACT with text is obsolete. Use DIALOGUE instead.");
    if (row.ev == "ACT_R") factory.Warning("ACT_R is obsolete. Use ACT instead.");

    std::string globalMovementAnimation;
    // A word with "~" names the animation for the whole way, the others are emotes in the order of
    // the row. "~run wave bow" walks with "run" and then plays "wave" and "bow"; of several "~"
    // words the last one counts.
    for (const std::string& arg : row.args) {
        if (arg.starts_with('~'))
            globalMovementAnimation = arg.substr(1);
        else
            script.emotes.push_back(arg);
    }
    // Lives outside the loop, so an animation given with "@" also holds for the places after it:
    // "A B@run C" walks to A with "walk", and to B and C with "run".
    std::string movementAnimation = row.ev == "ACT_R" ? "run" : "walk";
    for (const std::string& text : row.places) {
        // Without "@" this is npos, and substr(0, npos) below takes the whole text as the place.
        const std::size_t at = text.find('@');
        if (at != std::string::npos) {
            movementAnimation = text.substr(at + 1);
            factory.Warning("You are using an obsolete way for setting movement animation: ",
                            "@" + movementAnimation);
        }
        // A "~" animation beats both the keyword's default and whatever "@" has set. The place is
        // still blank here and is filled in by TryRead.
        TimelineEventACT::Leg leg{{},
                                  globalMovementAnimation.empty() ? movementAnimation : globalMovementAnimation};
        // A place that can't be read costs only its own leg; the way goes on through the others.
        if (TimelinePlace::TryRead(text.substr(0, at), factory.timeline.CurrentSheetActiveScene, leg.place))
            script.legs.push_back(std::move(leg));
        else
            factory.Error(row.ev + " bad unknown place", text);
    }
    // Both events take the same script, so all checks above hold for DESPAWN too.
    if (row.ev == "DESPAWN") return std::make_unique<TimelineEventDESPAWN>(std::move(script));
    return std::make_unique<TimelineEventACT>(std::move(script));
}

/// Where a row with one place puts somebody.
bool TryReadPlace(TimelineEventFactory& factory, const TimelineSheetData& row, TimelinePlace& place) {
    // When this function returns true there is at least one actor. WarnOfMore and the events made
    // afterwards rely on that when they take actors.front().
    if (row.actors.empty()) {
        factory.Error(row.ev + " event has no actor!");
        return false;
    }
    const std::string text = First(row.places);
    const bool isKnown = TimelinePlace::TryRead(text, factory.timeline.CurrentSheetActiveScene, place);
    if (!isKnown) factory.Error(row.ev + " place is not correct!", text);
    // Comes after the reading because it names the cell that the place has ended up with. It is
    // only a warning: whether the row makes an event depends on isKnown alone.
    if (text.empty())
        factory.Warning(engine::Format("{0} place cannot be empty! Actor will be spawned in ({1}:{2})", row.ev,
                                       place.cell.x, place.cell.y));
    return isKnown;
}

/// Of what such a row has only one.
void WarnOfMore(TimelineEventFactory& factory, const TimelineSheetData& row) {
    // Call this only after TryReadPlace has succeeded, since the warning about places reads
    // actors.front(). Nothing here stops the row; the first actor, place and argument are used.
    if (row.actors.size() > 1) {
        std::string message = engine::Format("{0} event has {1} actors!", row.ev, row.actors.size());
        // Starts at 1, as the first actor is the one that is used: for "Ann Bob Cid" the message
        // lists Bob and Cid.
        for (std::size_t i = 1; i < row.actors.size(); ++i) message += " " + row.actors[i];
        factory.Warning(message + " will not be " + (row.ev == "SPAWN" ? "spawned" : "teleported"));
    }
    if (row.places.size() > 1)
        factory.Warning(engine::Format("{0} place contains {1} places! {2} will be spawned in {3}", row.ev,
                                       row.places.size(), row.actors.front(), row.places.front()));
    if (row.args.size() > 1)
        factory.Warning(engine::Format("{0} args contain {1} args! Only {2} will be used", row.ev, row.args.size(),
                                       row.args.front()));
}

Made MakeSpawn(TimelineEventFactory& factory, TimelineSheetData& row) {
    TimelinePlace place;
    // The order matters: this makes sure of an actor, WarnOfMore then counts the arguments, and
    // only after that does TakeFirst remove one.
    if (!TryReadPlace(factory, row, place)) return nullptr;
    WarnOfMore(factory, row);
    return std::make_unique<TimelineEventSPAWN>(row.actors.front(), std::move(place), TakeFirst(row.args));
}

Made MakeTeleport(TimelineEventFactory& factory, TimelineSheetData& row) {
    TimelinePlace place;
    // The same order as in MakeSpawn, for the same reasons.
    if (!TryReadPlace(factory, row, place)) return nullptr;
    WarnOfMore(factory, row);
    return std::make_unique<TimelineEventTELEPORT>(row.actors.front(), std::move(place), TakeFirst(row.args));
}

Made MakeAttach(TimelineEventFactory& factory, TimelineSheetData& row) {
    if (row.actors.empty()) factory.Error(row.ev + " event has no actor!");
    if (row.actors.empty()) return nullptr;
    // ATTACH and DETACH make the same event; the last value is true for ATTACH only.
    return std::make_unique<TimelineEventATTACH>(row.actors.front(), AllOf(row.args), row.ev == "ATTACH");
}

// Things and scenes

Made MakeScene(TimelineEventFactory& factory, TimelineSheetData& row) {
    if (row.actors.empty()) factory.Error("SCENE event has to have scene name!");
    if (row.actors.empty()) return nullptr;
    // From here on complaints don't stop the row: it still makes its event, with the first name
    // and all arguments.
    if (row.actors.size() > 1) factory.Error("SCENE event can only have one scene name!");
    if (row.args.empty()) factory.Error("SCENE event has to have #arg parameter!");
    if (row.args.size() > 1) factory.Error("SCENE event can only have one #arg parameter (1 or 0)!");
    // Empty when there is no argument or it isn't an integer. An empty value equals neither 0 nor
    // 1, so the two lines below then do nothing.
    const auto state = row.args.empty() ? std::nullopt : engine::text::ToInteger(row.args.front());
    // Takes effect while the sheet is being read, not when the event plays: MakeAct and
    // TryReadPlace read the places of later rows against this scene. So the order of rows counts.
    // A row with 0 leaves the scene as it is.
    if (state == 1) factory.timeline.CurrentSheetActiveScene = row.actors.front();
    if (state && *state != 0 && *state != 1) factory.Error("SCENE event #arg parameter can only be 1 or 0!");
    return std::make_unique<TimelineEventTOGGLE>(row.actors.front(), AllOf(row.args));
}

Made MakeToggle(TimelineEventFactory& factory, TimelineSheetData& row) {
    if (row.actors.empty()) factory.Error("TOGGLE event has to have actor");
    if (row.actors.empty()) return nullptr;
    // Nothing is checked about the arguments here; they are handed on as they are, even when there
    // are none.
    return std::make_unique<TimelineEventTOGGLE>(row.actors.front(), AllOf(row.args));
}

Made MakeMinigame(TimelineEventFactory& factory, TimelineSheetData& row) {
    const std::string name = TakeFirst(row.args);
    const ROOT_MinigameManager* const minigames = Managers::MinigameManager();
    ROOT_Minigame* minigame = nullptr;
    // Both ways out return no event after a warning, so a row without a usable minigame is left
    // out.
    if (name.empty()) {
        factory.Warning(row.ev + " missing arg, skipping");
        return nullptr;
    }
    // The pointer is only followed further down, after TryGetMinigame has said yes. Without a
    // manager the lookup isn't tried at all.
    if (!minigames || !minigames->TryGetMinigame(name, minigame)) {
        factory.Warning(row.ev + " cannot find minigame: " + name + ", skipping");
        return nullptr;
    }
    // POPUP is the only one of the three keywords whose minigame may be closed.
    ROOT_Minigame::MinigameParameters parameters{
        .actors = row.actors, .animaName = First(row.places), .closable = row.ev == "POPUP", .withSlider = false};
    return std::make_unique<TimelineEventMINIGAME>(*minigame, std::move(parameters));
}

// What is seen and heard

Made MakeCamera(TimelineEventFactory& factory, TimelineSheetData& row) {
    if (row.places.size() < 3) factory.Warning(row.ev + " missing argument!");
    // What holds for numbers that are missing or can't be read: the point 0, 0 and size 1. A row
    // with just "5 2" gives 5, 2 and 1.
    std::array<float, 3> values{0, 0, 1};
    constexpr std::array names{"X position (first number in #place)", "Y position (second number in #place)",
                               "size (third number in #place)"};
    // Bounded by both lists, so a short row keeps its defaults and places after the third are
    // ignored.
    for (std::size_t i = 0; i < std::min(row.places.size(), values.size()); ++i) {
        const auto number = engine::text::ToFloat(row.places[i]);
        if (!number) factory.Error(engine::Format("CAMERA {0} is not correct", names[i]), row.places[i]);
        values[i] = number.value_or(values[i]);
    }
    // The default size is 1, so a value of 0 or less can only have come from the row. That is why
    // places[2] exists here.
    if (values[2] <= 0) {
        factory.Warning(engine::Format("CAMERA {0} must be greater than 0", names[2]), row.places[2]);
        values[2] = 1;
    }
    // The first CAMERA row of an outro uses up the flag even if it has a duration of its own. The
    // flag is touched only in an outro, because && stops before exchange otherwise. Without a
    // positive duration that first row gets 1.
    if (factory.timeline.IsOutro() && std::exchange(factory.isFirstCamera, false) && row.duration <= 0)
        row.duration = 1;
    return std::make_unique<TimelineEventCAMERA>(Vector2{values[0], values[1]}, values[2], row.duration);
}

Made MakeFade(TimelineEventFactory& factory, TimelineSheetData& row) {
    using Kind = TimelineEventFADE::Kind;
    // Everything but the three names tested becomes EndScene. A keyword renamed in the table below
    // and not here would thus turn into END_SCENE without a complaint.
    const Kind kind = row.ev == "FADEIN"        ? Kind::FadeIn
                      : row.ev == "FADEOUT"     ? Kind::FadeOut
                      : row.ev == "START_SCENE" ? Kind::StartScene
                                                : Kind::EndScene;
    return std::make_unique<TimelineEventFADE>(kind, row.duration, factory.timeline.SharedFadedOut());
}

Made MakeSound(TimelineEventFactory& factory, TimelineSheetData& row) {
    if (row.args.empty()) factory.Error("SOUND event can't have empty #arg field");
    if (row.args.empty()) return std::make_unique<TimelineEventDummy>();
    return std::make_unique<TimelineEventSOUND>(TakeLast(row.args));
}

Made MakeTheme(TimelineEventFactory&, TimelineSheetData& row) {
    // The name is taken from the actors of the row, not from its arguments.
    return std::make_unique<TimelineEventTHEME>(First(row.actors));
}

Made MakeVideo(TimelineEventFactory&, TimelineSheetData& row) {
    return std::make_unique<TimelineEventVIDEO>(TakeFirst(row.args));
}

// Words

Made MakeText(TimelineEventFactory&, TimelineSheetData& row) {
    return std::make_unique<TimelineEventTEXT>(row.text);
}

Made MakeCutsceneText(TimelineEventFactory&, TimelineSheetData& row) {
    // An argument that isn't an integer counts as size 0, without a complaint.
    const auto size = static_cast<int>(engine::text::ToInteger(TakeFirst(row.args)).value_or(0));
    return std::make_unique<TimelineEventCUTSCENETEXT>(row.text, row.duration, First(row.places), size);
}

Made MakeCreditsLine(TimelineEventFactory&, TimelineSheetData& row) {
    return std::make_unique<TimelineEventCREDITSLINE>(row.text);
}

Made MakeObjective(TimelineEventFactory& factory, TimelineSheetData& row) {
    // The older keywords make the very same event, only with a warning.
    if (row.ev != "OBJECTIVE") factory.Warning(row.ev + " is obsolete. Use OBJECTIVE instead");
    return std::make_unique<TimelineEventOBJECTIVE>(row.text, TakeFirst(row.args));
}

// Only checks the row: the number is read to see whether it can be, and then dropped. The chain
// reports one trouble at most, and the row makes its empty step in any case.
Made MakeClockTime(TimelineEventFactory& factory, TimelineSheetData& row) {
    if (row.args.empty())
        factory.Error("CLOCK_TIME event can't have empty #arg field");
    else if (row.args.size() > 1)
        factory.Error("CLOCK_TIME event can have only one argument in #arg field");
    else if (!engine::text::ToFloat(row.args.back()))
        factory.Error("CLOCK_TIME event needs #arg to be in the same format as this: 152.21", row.args.back());
    return std::make_unique<TimelineEventDummy>();
}

// Keywords that share a function are told apart there by row.ev, which is compared with the same
// spelling. Whoever adds or renames one here has to look at these comparisons as well.
const std::array keywords{
    TimelineKeyword("ACT", MakeAct),
    TimelineKeyword("DIALOGUE", MakeAct),
    TimelineKeyword("ACT_R", MakeAct),
    TimelineKeyword("DESPAWN", MakeAct),
    TimelineKeyword("SPAWN", MakeSpawn),
    TimelineKeyword("TELEPORT", MakeTeleport),
    TimelineKeyword("ATTACH", MakeAttach),
    TimelineKeyword("DETACH", MakeAttach),
    TimelineKeyword("SCENE", MakeScene),
    TimelineKeyword("TOGGLE", MakeToggle),
    TimelineKeyword("MINIGAME", MakeMinigame),
    TimelineKeyword("QTE", MakeMinigame),
    TimelineKeyword("POPUP", MakeMinigame),
    TimelineKeyword("CAMERA", MakeCamera),
    TimelineKeyword("FADEIN", MakeFade),
    TimelineKeyword("FADEOUT", MakeFade),
    TimelineKeyword("START_SCENE", MakeFade),
    TimelineKeyword("END_SCENE", MakeFade),
    TimelineKeyword("SOUND", MakeSound),
    TimelineKeyword("THEME", MakeTheme),
    TimelineKeyword("VIDEO", MakeVideo),
    TimelineKeyword("TEXT", MakeText),
    TimelineKeyword("CUTSCENETEXT", MakeCutsceneText),
    TimelineKeyword("CREDITS_LINE", MakeCreditsLine),
    TimelineKeyword("OBJECTIVE", MakeObjective),
    TimelineKeyword("SHOW_DESCRIPTION", MakeObjective),
    TimelineKeyword("HIDE_DESCRIPTION", MakeObjective),
    TimelineKeyword("CLOCK_TIME", MakeClockTime),
};

}  // namespace
}  // namespace Root
