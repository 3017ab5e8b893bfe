#pragma once

#include <cstdint>
#include <string>

#include "game/publisher/vxsdk/Config.h"

namespace vxsdk {

/// A level as the publisher counts.
struct Level {
    std::uint32_t chapter = 0;
    std::uint32_t number = 0;
    LevelType type = LevelType::Unknown;

    std::string ToString() const;  ///< "3_5_story"
};

/// A moment of the game at which the publisher may show a page.
struct PromotionEvent {
    PromotionEventType type = PromotionEventType::Unknown;
    LevelStatus status = LevelStatus::Unknown;
    Level level = {};

    static PromotionEvent GameEndPreCredits() { return {PromotionEventType::GameEndPreCredits}; }
    static PromotionEvent GameEndPostCredits() { return {PromotionEventType::GameEndPostCredits}; }
    static PromotionEvent MainMenu() { return {PromotionEventType::MainMenu}; }
    static PromotionEvent MapScene() { return {PromotionEventType::MapScene}; }
    static PromotionEvent Login() { return {PromotionEventType::Login}; }
    static PromotionEvent LevelEndWon(const Level& level) {
        return {PromotionEventType::EndOfLevel, LevelStatus::Won, level};
    }
    static PromotionEvent LevelEndLost(const Level& level) {
        return {PromotionEventType::EndOfLevel, LevelStatus::Lost, level};
    }
};

/// The publisher's pages over the game. The publisher's library decides which one a moment gets, if any.
class Promotion {
public:
    static ResultCode enforce(const PromotionEvent& event, OnPromotionClosed closed = {});
};

}  // namespace vxsdk
