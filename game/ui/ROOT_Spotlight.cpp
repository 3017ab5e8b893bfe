/*
 * Lays lights over things and cuts a hole into the shade for each of them. Light takes a free
 * light from the list, or a copy of the model, and remembers it with its thing in litThings;
 * LateUpdate then moves the remembered lights after their things and cuts the holes anew. A
 * light's own active flag tells whether it is taken, so PutOut frees them by switching them off.
 * Init has to run before Reset, because it notes the parent to go back to.
 */
#include "game/ui/ROOT_Spotlight.h"

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Figure.h"
#include "engine/scene/Object.h"
#include "engine/ui/CameraPicture.h"
#include "engine/ui/Image.h"
#include "game/core/PersistentReferences.h"
#include "game/core/Report.h"

namespace Root {
namespace {

void TellMissing(const char* component, const Object& light) {
    Report::InspectorError(std::string("Was not able to get '") + component +
                           "' component from gameobject: " + light.Name());
}

/// Of what can be touched of it, since many things stand on their place.
Vector2 MiddleOf(const Object& thing) {
    // The first that applies wins: the bounds of a rectangle, then the collider, then a figure on
    // the thing or below it, and at last the bare position.
    if (thing.transform.IsRect()) return thing.transform.WorldBounds().Center();
    if (const auto* const area = thing.Get<engine::Collider>()) return area->WorldBounds().Center();
    const auto* const person = thing.GetBelow<engine::Figure>();
    return person ? person->WorldBounds().Center() : Vector2(thing.transform.WorldPosition());
}

}  // namespace

DESCRIBE(ROOT_Spotlight) {
    FIELDS(searchlight, searchlightAnimator, circleSearchlight, squareSearchlight, shade);
}

void ROOT_Spotlight::Init(float radius, bool toggleAnimator) {
    defaultParent = object->Parent();
    // The list starts with the model itself, even when none is set; that is why the loops over it
    // check each entry.
    availableSearchlights = {searchlight};
    if (searchlightAnimator) searchlightAnimator->SetEnabled(toggleAnimator);
    // The radius is used as full width and height: 200 gives a light of 200 by 200.
    if (searchlight) searchlight->transform.SetSize({radius, radius});
}

// Each round adds one copy, so with the model alone in the list a count of 3 makes two. The check
// for the model also ends the loop, since CreateSearchlight adds nothing without it.
void ROOT_Spotlight::PrepareSearchlights(int count) {
    while (searchlight && std::ssize(availableSearchlights) < count) CreateSearchlight();
}

Object* ROOT_Spotlight::CreateSearchlight() {
    if (!searchlight) return nullptr;
    Object& made = searchlight->Copy(searchlight->Parent());
    // A copy starts switched off, which marks it as free until somebody turns it on.
    made.SetActive(false);
    availableSearchlights.emplace_back(made);
    return &made;
}

// Finding a light doesn't reserve it: the caller must switch it on, or the next call may hand out
// the same one. Without a free light and without a model the result is false and unused is null.
bool ROOT_Spotlight::TryGetUnusedSearchlight(Object*& unused) {
    for (const Ref<Object>& light : availableSearchlights)
        if ((unused = light && !light->IsActiveSelf() ? light.Get() : nullptr)) return true;
    unused = CreateSearchlight();
    return unused;
}

void ROOT_Spotlight::DeactivateSearchlights() {
    for (const Ref<Object>& light : availableSearchlights)
        if (light) light->SetActive(false);
}

void ROOT_Spotlight::SwitchSearchlightsType(SearchLightType type, bool enableAnimation) {
    Sprite* const picture = type == SearchLightType::Square ? squareSearchlight : circleSearchlight;
    for (const Ref<Object>& light : availableSearchlights)
        if (light) SetType(*light, picture, enableAnimation);
}

void ROOT_Spotlight::SetType(Object& light, Sprite* picture, bool enableAnimation) {
    engine::Image* const image = light.Get<engine::Image>();
    if (!image) return TellMissing("Image", light);
    // The picture is set before the animator is looked for, so a light without an animator still
    // changes its shape.
    image->sprite = picture;
    Animator* const animator = light.Get<Animator>();
    if (!animator) return TellMissing("Animator", light);
    animator->SetEnabled(enableAnimation);
    // An animation that stops halfway could leave the light larger or smaller than its size says.
    if (!enableAnimation) light.transform.SetScale(1);
}

// Lit things

void ROOT_Spotlight::Light(Object& thing, const Look& look) {
    Object* light = nullptr;
    if (!TryGetUnusedSearchlight(light)) return;
    const bool isRound = look.type == SearchLightType::Circle;
    SetType(*light, isRound ? circleSearchlight : squareSearchlight, look.pulses);
    light->transform.SetSize(look.size);
    light->SetActive(true);
    litThings.push_back({light, thing, look.offset, isRound});
    // PutOut switches the whole spotlight off, so each new light has to switch it on again.
    SetActive(true);
    // Places the light and cuts its hole at once, without waiting for the next regular update.
    LateUpdate();
}

void ROOT_Spotlight::PutOut() {
    litThings.clear();
    DeactivateSearchlights();
    SetActive(false);
}

/// Without the corners around a round one.
std::vector<engine::Rect> ROOT_Spotlight::LitAreas(const Object& canvas) const {
    std::vector<engine::Rect> areas;
    for (const LitThing& one : litThings) {
        if (!one.light) continue;
        const Vector2 place = canvas.transform.FromWorld(one.light->transform.WorldPosition());
        // A round light of 300 by 300 counts as an area of 255 by 255 around its centre, a square
        // one as its full size.
        areas.push_back(engine::Rect::Around(place, one.light->transform.Size() * (one.isRound ? 0.85F : 1)));
    }
    return areas;
}

std::vector<Vector2> ROOT_Spotlight::LitPlaces() const {
    std::vector<Vector2> places;
    for (const LitThing& one : litThings)
        if (one.thing) places.push_back(WantedPlaceOf(one));
    return places;
}

Vector2 ROOT_Spotlight::WantedPlaceOf(const LitThing& one) {
    return engine::CameraPicture::OnScreen(MiddleOf(*one.thing)) + one.offset;
}

/// At the edge of the screen, a light moves in as far as it takes to be seen as a whole.
Vector2 ROOT_Spotlight::PlaceOf(const LitThing& one) const {
    const Vector2 wanted = WantedPlaceOf(one);
    if (!shade) return wanted;
    const engine::Transform& sheet = shade->object->transform;
    const engine::Rect screen = sheet.LocalRect();
    const Vector2 half = one.light->transform.Size() * 0.5F;
    // The centre may lie where half the light still fits on each side. On a sheet from 0 to 1920,
    // a light 300 wide keeps its centre between 150 and 1770, so a thing at 1900 is lit from 1770.
    const engine::Rect inside{screen.min + half, screen.max - half};
    const Vector2 place = sheet.FromWorld(wanted);
    // A thing beyond the screen keeps its wanted place, so its light isn't drawn back to the edge.
    // The same goes for a light too large for the sheet, where no inner area is left.
    return screen.Contains(place) && !inside.IsEmpty() ? sheet.ToWorld(inside.Nearest(place)) : wanted;
}

void ROOT_Spotlight::LateUpdate() {
    std::vector<SpotlightShade::Hole> lit;
    for (const LitThing& one : litThings) {
        if (!one.light) continue;
        // When the thing is gone, its light stays where it was last and keeps its hole.
        if (one.thing) one.light->transform.SetWorldPosition(PlaceOf(one));
        if (!shade) continue;
        const Vector2 place = shade->object->transform.FromWorld(one.light->transform.WorldPosition());
        lit.push_back({place, one.light->transform.Size(), one.isRound});
    }
    if (shade) holes.CutInto(*shade, lit);
}

void ROOT_Spotlight::SetOnTop(bool setLast) {
    const ROOT_CanvasesReferences* const canvases = PersistentReferences::Canvases();
    if (!canvases || !canvases->onTopCanvas) return;
    // The local placement is kept under the new parent, here and in Reset. Without a top canvas
    // nothing moves at all.
    object->SetParent(canvases->onTopCanvas, engine::Keep::Local);
    setLast ? object->MoveToFront() : object->MoveToBack();
}

void ROOT_Spotlight::Reset() {
    object->SetParent(defaultParent, engine::Keep::Local);
}

bool ROOT_Spotlight::Active() const {
    return object->IsActive();
}

void ROOT_Spotlight::SetActive(bool on) {
    object->SetActive(on);
}

}  // namespace Root
