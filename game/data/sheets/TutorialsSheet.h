#pragma once

#include "game/data/sheets/RowBasedSheet.h"

namespace Root {

/// A lesson as it stands in its table.
struct TutorialsSheetData {
    std::string uniqueId;
    std::string parameter;
    std::string tutorialId;    ///< its kind, with what it does besides: "tut_ShowBubble(blockTimeline)"
    std::string triggerEvent;  ///< "MenuShown(menu=MapMenu,delay=0.5)"
    std::vector<std::string> objectsToSelect;  ///< each as "PlayButton(moveX=1,radius=220)"
    std::vector<std::string> bubbleSpeakers;   ///< each as "Guide(text_id)"
    std::string bubbleCharacter;               ///< whose face stands beside the words
    std::vector<std::string> conditions;       ///< each as "levComp(1_1)"
};

/// The lessons for new players, by id: one table for the whole game, and one for each genre.
class TutorialsSheet : public DictionaryBasedSheet<std::string, TutorialsSheetData> {
protected:
    std::pair<std::string, TutorialsSheetData> ParseRow(const SheetRowAccessor& row, bool&) override {
        const std::string id = row.At(uniqueIdIx).Trimmed();
        return {
            id,
            {id, row.At(parameterIx).Trimmed(), row.At(tutorialIdIx).Trimmed(), row.At(triggerEventIx).Trimmed(),
             row.At(objectToSelectIx).AsArrayOfStrings(), row.At(bubbleSpeakerIdIx).AsArrayOfStrings(),
             row.At(bubbleCharacterIx).Trimmed(), row.At(conditionsIx).AsArrayOfStrings()}};
    }

private:
    SheetColumn uniqueIdIx{*this, "#uniqueId"};
    SheetColumn parameterIx{*this, "#parameter"};
    SheetColumn tutorialIdIx{*this, "#tutorialId"};
    SheetColumn triggerEventIx{*this, "#triggerEvent"};
    SheetColumn objectToSelectIx{*this, "#objectToSelect"};
    SheetColumn bubbleSpeakerIdIx{*this, "#bubbleSpeakerId"};
    SheetColumn bubbleCharacterIx{*this, "#bubbleCharacter"};
    SheetColumn conditionsIx{*this, "#conditions"};
};

}  // namespace Root
