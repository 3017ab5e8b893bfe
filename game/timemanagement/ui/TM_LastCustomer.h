#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Text;
}

namespace TimeManagement {

/// The banner that calls out the last guest of the day. The music steps back for it.
class TM_LastCustomer : public Component {
    DESCRIBED(TM_LastCustomer, Component)
public:
    bool useText = true;
    std::string textLangKey = "last_customer";
    Ref<engine::Text> text;
    float musicVolumePercentageDuringPopup = 0.2F;
    float fadeMusicDuration = 1;

    void Disabled() override;

    void Open();

    // Called by its clip
    void PlayLastCustomerSound();
    void Close();

private:
    void PrepareText() const;
};

}  // namespace TimeManagement
