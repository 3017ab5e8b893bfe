#pragma once

#include <string>
#include <vector>

#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace RPG {

/// A picture with a few words: whom the player will meet, where, and what there is to be won.
class RPG_LevelDescriptionInfo : public Component {
    DESCRIBED(RPG_LevelDescriptionInfo, Component)
public:
    Ref<engine::Image> image;
    Ref<engine::Text> description;
    Ref<engine::Button> button;
    Ref<Object> incompatibleMark;  ///< on an item that the character can't use

    /// Without a picture the template's own stays.
    void Show(const std::string& text, const Ref<Sprite>& sprite) const;
    void ToggleIncompatibleMark(bool on) const;
};

/// Makes these descriptions for the briefing and the summary of a fight, and finds their pictures. They last until
/// the next fight is described.
class RPG_LevelDescriptionManager : public Component {
    DESCRIBED(RPG_LevelDescriptionManager, Component)
public:
    Template<RPG_LevelDescriptionInfo> opponentsTemplate;
    Template<RPG_LevelDescriptionInfo> environmentTemplate;
    Template<RPG_LevelDescriptionInfo> expectedLootTemplate;
    Template<RPG_LevelDescriptionInfo> gainedLootTemplate;
    Template<Object> newItemTextTemplate;

    void CreateOpponentsDescription(const std::string& text, const Ref<Sprite>& sprite, Object* parent);
    void CreateEnvironmentDescription(const std::string& text, const Ref<Sprite>& sprite, Object* parent);
    void CreateExpectedLootDescription(const std::string& item, Object* parent, bool isCompatible);
    RPG_LevelDescriptionInfo& CreateGainedLootDescription(const std::string& item, Object* parent,
                                                          bool isCompatible);
    /// It says that something new wants to be packed.
    Object* CreateNewItemText(Object* parent) const { return newItemTextTemplate.Copy(parent); }
    void ClearDescriptionInfo();

    static Ref<Sprite> GetOpponentsSprite(const std::string& name);
    /// Of the level, or else of its place.
    static Ref<Sprite> GetEnvironmentSprite(const std::string& levelId);

private:
    RPG_LevelDescriptionInfo& CreateNewLevelDescriptionInfo(const Template<RPG_LevelDescriptionInfo>& prefab,
                                                            const std::string& text, const Ref<Sprite>& sprite,
                                                            Object* parent);
    RPG_LevelDescriptionInfo& CreateLootDescription(const Template<RPG_LevelDescriptionInfo>& prefab,
                                                    const std::string& item, Object* parent, bool isCompatible);

    std::vector<Ref<Object>> _descriptionInfo;
};

}  // namespace RPG
