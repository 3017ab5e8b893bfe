/*
 * Fills the rows of a journal from a list of stories, which starts over when the rows outnumber
 * it, and sets the width of an object.
 */
#include "tests/gallery/StoryList.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace gallery {

using namespace engine;

DESCRIBE(Story) {
    FIELDS(title, text, picture, rewards);
}
DESCRIBE(StoryList) {
    FIELDS(stories, rows);
}
DESCRIBE(Width) {
    CALLS(Set);
}

void StoryList::Fill(Object& copy, int number) {
    if (stories.empty()) return;
    // With three stories, row 4 shows stories[1] again, while its title says 5.
    const Story& story = stories[static_cast<std::size_t>(number) % stories.size()];
    copy.FindBelow("Picture")->Get<Image>()->sprite = story.picture;
    copy.FindBelow("Title")->Get<engine::Text>()->Set(fmt::format("{}. {}", number + 1, story.title));
    copy.FindBelow("Words")->Get<engine::Text>()->Set(story.text);

    Object& row = *copy.FindBelow("Rewards");
    row.SetActive(!story.rewards.empty());
    // The first child holds the first reward and is copied for the others, so the row needs one
    // even for a story without rewards.
    Object& first = *row.Children().front();
    for (std::size_t i = 0; i < story.rewards.size(); ++i)
        (i == 0 ? first : first.Copy(&row)).Get<Image>()->sprite = story.rewards[i];
}

void Width::Set(float pixels) {
    // Just the width changes; the height is read back and kept.
    object->transform.SetSize({pixels, object->transform.Size().y});
}

}  // namespace gallery
