#pragma once

#include <string>
#include <vector>

#include "engine/base/Color.h"
#include "engine/draw/Sprite.h"
#include "game/Forward.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/elements/MinigameElementButton.h"

namespace Root {

/// A hidden order of four colours is to be found. Marks beside each row say which of its colours stand right, and
/// which belong elsewhere. After the last row all begins anew.
class MinigameCorrectColorOrder : public ROOT_Minigame, public IButtonsBasedMinigame {
    DESCRIBED(MinigameCorrectColorOrder, ROOT_Minigame)
public:
    struct ElementColor {
        RECORD(ElementColor)
        bool isActive = false;  ///< takes part
        std::string colorType;  ///< colours are the same by this name
        Color testColor;
        Ref<Sprite> picture;  ///< shown in place of the mere colour, for those who see fewer of them
        Ref<Object> Tr;       ///< its button
    };

    std::vector<Ref<MinigameElementButton>> colorButtons;
    Ref<Object> row;               ///< places for the colours, and a mark for the whole
    Ref<Object> correctPointsRow;  ///< a mark for each place
    float maxRowCountPerColumn = 0;
    float distanceToRightColumn = 0;
    float distanceBetweenRows = 0;
    Ref<Sprite> correctPointSprite;
    Ref<Sprite> questionPointSprite;
    Ref<Sprite> incorrectPointSprite;
    float timeToFade = 0.7F;
    int ammountOfCorrectColors = 4;
    int ammountOfTries = 0;
    std::vector<ElementColor> correctColors;  ///< in their order
    std::vector<ElementColor> elementColors;
    bool drawsOrder = false;              ///< each run has another one, of different colours
    std::vector<Ref<Object>> orderShown;  ///< the right order, once it is found

    std::string Name() const override { return "MinigameCorrectColorOrder"; }
    void OnStart(Action onFinish) override;
    void OnMinigameRestart() override;
    void OnButtonDown(MinigameElementButton& button) override;

protected:
    bool CanBePlayed() override;
    Routine AutoplayMinigameRoutine() override;

private:
    static constexpr std::size_t RowLength = 4;

    void DrawOrder();
    void BeginAnew();
    void HandleButtonInput(const MinigameElementButton& button);
    void JudgeRow();
    bool CheckIfWin() const;
    void Win();
    Ref<Object> CreateNewRow(const Object& current, const Object& first);
    void RestartPlaceHolders(float delay) const;
    const ElementColor* GetElement(const Object& button) const;
    static void Show(Object& place, const ElementColor& color);
    static void Show(Object& mark, Sprite* picture);

    std::vector<const ElementColor*> chosenColors;
    Ref<Object> _currentRow;
    Ref<Object> _currentCorrectPointsRow;
    int _currentTry = 0;
    std::vector<Ref<Object>> _rowsToDelete;
    bool _blockInput = false;
};

}  // namespace Root
