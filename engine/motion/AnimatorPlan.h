#pragma once

#include <array>
#include <set>
#include <string>
#include <vector>

#include "engine/data/Json.h"
#include "engine/data/Type.h"
#include "engine/draw/Sprite.h"
#include "engine/motion/Ease.h"

namespace engine {

/// A value in a clip: as many numbers as it takes, or a picture.
struct ClipValue {
    std::array<float, 4> numbers{};
    Ref<Sprite> sprite;
};

enum class ClipKind { Number, Whole, Pair, Color, Switch, Picture };

/// One thing that clips change: something about the object at a path below the animator's.
struct ClipSubject {
    enum class What { At, Shift, Depth, Scale, Turn, Size, Active, Enabled, Alpha, Field };

    std::string path;
    std::string name;  ///< as it stands in the file
    What what = What::Field;
    ClipKind kind = ClipKind::Number;
    const Type* component = nullptr;  ///< whose field it is, if it is one
    std::string field;

    friend bool operator==(const ClipSubject&, const ClipSubject&) = default;
};

/// An animator file, ready to be played: names have become numbers.
struct AnimatorPlan {
    struct Key {
        float time = 0;
        ClipValue value;
        bool isPresent = false;  ///< stands for the value at the state's beginning
        Ease ease = Ease::OutQuad;
    };
    struct Track {
        std::size_t subject;
        std::vector<Key> keys;
    };
    struct Call {
        float time = 0;
        std::string operation;
        Json argument;
    };
    struct State {
        std::string name;
        float length = 0;
        bool loops = false;
        std::vector<Track> tracks;
        std::vector<Call> calls;
    };
    struct Transition {
        static constexpr int Any = -1;
        int from = Any;
        int to = 0;
        int trigger = Any;
        int flag = Any;
        bool isFlagOn = true;
        bool isAtEnd = false;
    };
    struct Machine {
        std::string name;
        std::vector<State> states;
        std::vector<Transition> transitions;
    };

    std::string source;
    std::vector<Machine> machines;
    std::vector<ClipSubject> subjects;
    std::vector<std::string> triggers;
    std::vector<std::string> flags;
    std::set<std::string> warnings;  ///< that have been given
};

}  // namespace engine
