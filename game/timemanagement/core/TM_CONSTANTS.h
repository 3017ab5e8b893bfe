/*
 * Holds the fixed strings, separators and limits that the genre's code shares with its data. They
 * are compile-time constants without any state.
 */
#pragma once

namespace TimeManagement {

/// Names that scripts, scenes and animations of the genre share.
class TM_CONSTANTS {
public:
    static constexpr const char* ANIMATION_EAT = "eat";
    static constexpr const char* ANIMATION_DRINK = "drink";
    static constexpr const char* ANIMATION_READ = "read";
    static constexpr const char* ANIMATION_AMBIENT = "ambient";

    // Scripts
    static constexpr char ORDER_SEQUENCE_SEPARATOR = '&';  ///< between the orders of one guest, and between places
    // Prefix and postfix belong together as a pair, and are single characters, unlike the ids
    // below, which are strings.
    static constexpr char MULTIPLE_PLACES_PREFIX = '[';
    static constexpr char MULTIPLE_PLACES_POSTFIX = ']';
    // Scripts contain these ids as text, so a changed value here needs the same change in them.
    static constexpr const char* KEY_ID = "key";
    static constexpr const char* RENEWABLE_ID = "rnw";
    static constexpr const char* DIALOG_ID = "dlg";
    static constexpr const char* FACTORY_ID = "fac";
    static constexpr const char* ORDER_BUBBLE_TYPE_ID = "obt";
    static constexpr const char* HINT_MANAGER_IGNORE = "igh";
    static constexpr const char* IDLE_ANIMATION_IGNORE = "igi";
    static constexpr const char* CHOOSE_PLACE_RANDOMLY_ID = "rnd";
    static constexpr const char* AFTER_SERVICE_TARGET_ID = "tgt";
    static constexpr const char* IGNORE_CLICKS_ID = "igc";
    static constexpr const char* TIMELINE_PARAM_PLACE = "place";

    // InventoryView doesn't read this limit: it goes by the number of its itemViews.
    static constexpr int INVENTORY_MAX_SIZE = 7;
};

}  // namespace TimeManagement
