/*
 * The numbers behind these names are shared with the library, so a name that is moved or inserted
 * in the middle changes the meaning of those after it.
 */
#pragma once

#include <cstdint>

/// The enumerations that the publisher's library and the game speak in. Each travels as one byte.
namespace vxsdk {

enum class LogLevel : std::uint8_t { None, Fatal, Error, Warn, Info, Debug, All };

// Counted from 0: Success is 1 and NoFill is 11.
enum class ResultCode : std::uint8_t {
    Unknown,
    Success,
    NotInitialized,
    NetworkError,
    AlreadyDisplayed,
    PromotionNotAvailable,
    ProductNotAvailable,
    AdsDisabled,
    PlacementNotAvailable,
    CapReached,
    NotLoadedYet,
    NoFill,
    ConsentDialogError,
    LogInDialogError,
    UserNotLoggedIn,
};

// Has no Unknown, so a zero byte means Dismissed.
enum class AdPresentationState : std::uint8_t { Dismissed, CompletedWithReward };

// Written out because the numbers have a gap: 3 is not used.
enum class PromotionEventType : std::uint8_t {
    Unknown = 0,
    GameEndPreCredits = 1,
    GameEndPostCredits = 2,
    EndOfLevel = 4,
    MainMenu = 5,
    MapScene = 6,
    Login = 7,
};

enum class LevelStatus : std::uint8_t { Unknown, Won, Lost };
enum class LevelType : std::uint8_t { Unknown, Story, Bonus, Challenge };
enum class LevelMoment : std::uint8_t { Unknown, Before, After };
enum class LevelDifficulty : std::uint8_t { Unknown, Easy, Medium, Hard };

}  // namespace vxsdk
