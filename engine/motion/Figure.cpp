/*
 * Plays the animations of a figure file and draws its parts in the pose of the moment. Created,
 * Play and the queue lead to Begin, which keeps the old pose; Update moves the time on, and
 * TakePose mixes the new pose over the old one into the joints. Draw and JointOf read these
 * through PlaceOf, which follows a part up its parents. The lists joints, before and attached run
 * parallel to the file's parts, so SetFile resets all three together.
 */
#include "engine/motion/Figure.h"

#include <cmath>

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"

namespace engine {
namespace {

// How long one animation takes to flow into the next: a step of 0.05 seconds adds 0.25 to mixed.
constexpr float mixSeconds = 0.2F;

/// The keys around a moment, and how far it is from one to the other, softly.
template <class Key>
struct KeysAround {
    const Key& from;
    const Key& to;
    float share;
};

// Needs at least one key, and keys sorted by x, their time. Before the first and after the last
// the nearest key holds. In between, the next key is strictly later than the moment, so the two
// never share a time; a quarter of the way is softened to about 0.16.
template <class Key>
KeysAround<Key> KeysAt(const std::vector<Key>& keys, float time) {
    const auto next = std::ranges::upper_bound(keys, time, {}, &Key::x);
    if (next == keys.begin()) return {keys.front(), keys.front(), 0};
    if (next == keys.end()) return {keys.back(), keys.back(), 0};
    const Key& from = *(next - 1);
    const float share = InverseLerp(from.x, next->x, time);
    return {from, *next, share * share * (3 - 2 * share)};
}

Vector2 PairAt(const std::vector<Vector3>& keys, float time) {
    const auto [from, to, share] = KeysAt(keys, time);
    return {Lerp(from.y, to.y, share), Lerp(from.z, to.z, share)};
}

}  // namespace

DESCRIBE(Figure) {
    FIELDS(file, animation, skin, speed, isUnscaled, flipX, ended);
    CALLS(SetSkin);
}

void Figure::Created() {
    SetFile(file);
    if (Has(animation)) Begin({animation});
}

void Figure::SetFile(Ref<FigureFile> newFile) {
    file = std::move(newFile);
    const std::size_t count =
        file ? file->Pictures().size() : 0;  // asked for here, they are there at the first look
    joints.assign(count, {});
    before.assign(count, {});
    attached.assign(count, nullptr);
    if (!skin.empty()) SetSkin(skin);
    TakePose();
}

// Also drops what was attached singly. The name is kept even when this file has no such skin, and
// SetFile tries it again on the next file.
void Figure::SetSkin(const std::string& name) {
    skin = name;
    attached.assign(joints.size(), nullptr);
    const auto* const pictures = file ? file->skins.Find(name) : nullptr;
    if (!pictures) return;
    for (const auto& [part, picture] : *pictures) Attach(part, picture);
}

void Figure::Attach(const std::string& part, Ref<Sprite> picture) {
    const int index = file ? file->IndexOf(part) : -1;
    if (index < 0) return Log::Warning("{} has no part called {}", ReferenceName(), text::Excerpt(part));
    attached[static_cast<std::size_t>(index)] = std::move(picture);
}

float Figure::Length(const std::string& name) const {
    const FigureAnimation* const known = file ? file->animations.Find(name) : nullptr;
    return known ? known->length : 0;
}

std::vector<std::string> Figure::Animations() const {
    std::vector<std::string> names;
    if (file)
        for (const auto& [name, known] : file->animations) names.push_back(name);
    return names;
}

void Figure::Play(const std::string& name, bool loops) {
    if (!Has(name)) return Log::Warning("{} has no animation called {}", ReferenceName(), text::Excerpt(name));
    queue.clear();
    Begin({name, loops});
}

void Figure::Queue(const std::string& name, bool loops) {
    if (!Has(name)) return Log::Warning("{} has no animation called {}", ReferenceName(), text::Excerpt(name));
    queue.push_back({name, loops});
}

// The pose as it is shown, even halfway through a mix, becomes the start of the new mix, so
// nothing jumps. With nothing played before, the animation shows fully at once.
void Figure::Begin(const Playing& next) {
    before = joints;
    mixed = present.name.empty() ? 1 : 0;
    present = next;
    time = 0;
    TakePose();
}

void Figure::Update() {
    if (present.name.empty()) return;
    const float seconds = (isUnscaled ? Time::UnscaledDelta() : Time::Delta()) * speed;
    const float length = Length(present.name);
    // Keeps an animation that stays at its end from raising the event in each frame; something in
    // the queue still gets its turn.
    const bool wasOver = time >= length;
    time += seconds;
    mixed = std::min(mixed + seconds / mixSeconds, 1.0F);
    if (time >= length && (!wasOver || !queue.empty())) {
        const std::string name = present.name;
        if (!queue.empty()) {
            const Playing next = queue.front();
            queue.pop_front();
            Begin(next);
        } else if (present.loops && length > 0) {
            // Keeps what went beyond the end: 1.05 in a round of 1 goes on at 0.05.
            time = std::fmod(time, length);
        }
        // Raised after the change, with the name copied before it, so a listener that calls Play
        // has the last word and the pose below is already its.
        ended.Raise(name);
    }
    TakePose();
}

void Figure::TakePose() {
    const FigureAnimation* const playing = file ? file->animations.Find(present.name) : nullptr;
    if (!playing) return;
    for (std::size_t i = 0; i < joints.size(); ++i) {
        // A part without a track, or without keys for one of the three, rests there: not moved,
        // not turned, at scale 1.
        Joint joint;
        if (const FigureTrack* const track = playing->parts.Find(file->parts[i].name)) {
            if (!track->turn.empty()) {
                const auto [from, to, share] = KeysAt(track->turn, time);
                joint.turn = Lerp(from.y, to.y, share);
            }
            if (!track->at.empty()) joint.at = PairAt(track->at, time);
            if (!track->scale.empty()) joint.scale = PairAt(track->scale, time);
        }
        joints[i] = {Lerp(before[i].at, joint.at, mixed), Lerp(before[i].turn, joint.turn, mixed),
                     Lerp(before[i].scale, joint.scale, mixed)};
    }
}

/// Where the part has moved, in pixels of the drawing from its lower left.
Affine Figure::PlaceOf(std::size_t index) const {
    const FigurePart& part = file->parts[index];
    const Joint& joint = joints[index];
    const Vector2 pivot = part.pivot * Room().Size();
    // Read from the right: the joint is brought to the origin, turned and scaled there, and put
    // back with its shift. The parent's place comes on top, so a hand follows its arm. The climb
    // ends because Parents() cuts loops.
    const Affine place = Affine::Make(pivot + joint.at, joint.turn, joint.scale) * Affine{{1, 0}, {0, 1}, -pivot};
    const int parent = file->Parents()[index];
    return parent < 0 ? place : PlaceOf(static_cast<std::size_t>(parent)) * place;
}

/// Of the whole drawing, about its pivot.
Rect Figure::Room() const {
    // The first picture there is stands for the whole drawing. At 200 by 100 with its pivot at
    // (0.5, 0), the lower left is (-100, 0).
    for (const Ref<Sprite>& picture : file->Pictures())
        if (picture) return Rect::At(-(picture->Size() * picture->Pivot()), picture->Size());
    return {};
}

Affine Figure::ToWorld() const {
    const float pixel = Canvas::PixelAt(*object);
    return object->transform.ToWorld() * Affine{{flipX ? -pixel : pixel, 0}, {0, pixel}, {}};
}

/// From its lower left.
Affine Figure::DrawingToWorld() const {
    return ToWorld() * Affine{{1, 0}, {0, 1}, Room().min};
}

void Figure::Draw(Painter& painter) {
    if (!file) return;
    const Rect room = Room();
    DrawRimmed(DrawingToWorld(), [&](const Affine& toWorld, const Paint& paint) {
        for (std::size_t i = 0; i < joints.size(); ++i) {
            const Sprite* const shown = attached[i] ? attached[i] : file->Pictures()[i];
            if (!shown || !shown->IsReady()) continue;
            // Both are measured from the drawing's lower left: a cut-out is laid by the pivot of
            // the whole drawing, anything else by the joint of its part.
            const Vector2 pivot = shown->IsCutOut() ? -room.min : file->parts[i].pivot * room.Size();
            const Rect place = Rect::At(pivot - shown->Size() * shown->Pivot(), shown->Size());
            painter.Draw(shown->Part(), place, toWorld * PlaceOf(i), paint);
        }
    });
}

std::optional<Vector2> Figure::JointOf(const std::string& name) const {
    const int index = file ? file->IndexOf(name) : -1;
    if (index < 0) return {};
    const auto part = static_cast<std::size_t>(index);
    // A scale of zero is how an animation hides a part.
    if (joints[part].scale == Vector2()) return {};
    return DrawingToWorld().Point(PlaceOf(part).Point(file->parts[part].pivot * Room().Size()));
}

// The bounds of the drawing at rest: a limb that swings out of it isn't counted.
Rect Figure::WorldBounds() const {
    return file ? BoundsOf(Room(), ToWorld()) : Rect{};
}

}  // namespace engine
