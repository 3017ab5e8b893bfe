#pragma once

#include "tests/gallery/GrowingList.h"

namespace gallery {

/// Something that happened at the quay.
struct Story {
    RECORD(Story)
    std::string title;
    std::string text;
    engine::Ref<engine::Sprite> picture;
    std::vector<engine::Ref<engine::Sprite>> rewards;
};

/// A journal: rows of many forms, each as high as what it has to say.
class StoryList : public GrowingList {
    DESCRIBED(StoryList, GrowingList)
public:
    std::vector<Story> stories;
    int rows = 60;  ///< the stories come again and again

protected:
    int RowCount() const override { return rows; }
    void Fill(engine::Object& copy, int number) override;
};

/// Lets a slider set how wide something is.
class Width : public engine::Component {
    DESCRIBED(Width, engine::Component)
public:
    void Set(float pixels);
};

}  // namespace gallery
