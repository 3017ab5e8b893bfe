#pragma once

#include <string>

#include "engine/app/App.h"
#include "engine/scene/Template.h"
#include "tests/Content.h"
#include "tests/game/LevelGame.h"

namespace Root {

/// Starts what comes after it as developers do.
struct WithTools {
    WithTools() { Set(true); }
    ~WithTools() { Set(false); }
    static void Set(bool on) {
        engine::AppOptions options = engine::App::Options();
        options.hasTools = on;
        engine::App::SetOptions(options);
    }
};

/// The game at its title, with the developers' tools.
class ToolsGame : WithTools, public LevelGame {
protected:
    using LevelGame::LevelGame;

    /// Something that only the test has.
    Object& Make(const std::string& text) {
        const std::string name = "trial" + std::to_string(++made);
        own.Write("Templates/" + name, text);
        return *Template<Object>(name).Copy();
    }
    template <class T>
    static T& Only() {
        return *Ref<T>(engine::Find<T>(engine::Seek::All));
    }

private:
    engine::Content own;
    int made = 0;
};

}  // namespace Root
