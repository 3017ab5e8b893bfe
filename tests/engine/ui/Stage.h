#pragma once

#include <filesystem>
#include <fstream>

#include <gtest/gtest.h>

#include "engine/draw/Camera.h"
#include "engine/draw/Rendering.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpritePainter.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layouts.h"

namespace engine {

/// A world with a camera and a canvas of 1820 by 1024 pixels, and screens written as designers write them.
class Stage : public testing::Test {
protected:
    Stage() {
        Assets::AddFolder(folder);
        World::Part<Layouts>();
        Camera& camera = Object::Create("camera").Add<Camera>();
        camera.SetHalfHeight(5.12F);
        camera.SetCenter({0, 0});
        canvas = Object::Create("canvas").Add<Canvas>();
    }
    ~Stage() override {
        Assets::Clear();
        std::filesystem::remove_all(folder);
    }

    void Write(const std::filesystem::path& file, const std::string& content) const {
        std::filesystem::create_directories((folder / file).parent_path());
        std::ofstream(folder / file) << content;
    }
    /// A copy of what the text says, which is that of a template file.
    Object& Make(const std::string& content, Object* parent) {
        const std::string name = "Screen" + std::to_string(++count);
        Write("Templates/" + name + ".json", content);
        return *Template<>(name).Copy(parent);
    }
    Object& Make(const std::string& content) { return Make(content, canvas->object); }

    World world;
    Ref<Canvas> canvas;

private:
    const std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "stage";
    int count = 0;
};

/// The same on a hidden screen, whose colours can be read.
class SeenStage : public Stage {
protected:
    static void SetUpTestSuite() { ASSERT_TRUE(Screen::Open({.width = 364, .height = 204, .isHidden = true})); }
    static void TearDownTestSuite() {
        SpritePainter::Close();
        Screen::Close();
    }

    /// The colour at a place of the canvas, counted from its middle.
    std::string At(Vector2 place) const {
        const Vector2 pixel = Camera::Main()->WorldToScreen(canvas->object->transform.ToWorld(place));
        const Bitmap shot = World::Part<Rendering>().Shot();
        return shot.At(static_cast<int>(pixel.x), shot.Height() - 1 - static_cast<int>(pixel.y)).ToText();
    }
    std::string At(float x, float y) const { return At(Vector2{x, y}); }
};

}  // namespace engine
