/*
 * Searches and rewrites text with GLib regular expressions that ignore case. Find and Replace
 * first turn their text into valid UTF-8 and hand it to ForEach, which passes one match after
 * another to a visitor. Find's visitor stops at the first match, while Replace's builds the new
 * text as it goes. Copies of a Pattern share one compiled expression.
 */
#include "engine/base/Pattern.h"

#include <glib.h>

#include "engine/base/Log.h"
#include "engine/base/Text.h"

namespace engine {

struct Pattern::Compiled {
    explicit Compiled(const char* expression) {
        GError* error = nullptr;
        regex = g_regex_new(expression, static_cast<GRegexCompileFlags>(G_REGEX_CASELESS | G_REGEX_OPTIMIZE),
                            G_REGEX_MATCH_DEFAULT, &error);
        if (regex) return;
        Log::Error("'{}' is no regular expression: {}", expression, error->message);
        g_error_free(error);
    }
    ~Compiled() {
        if (regex) g_regex_unref(regex);
    }
    Compiled(const Compiled&) = delete;
    Compiled& operator=(const Compiled&) = delete;

    /// From the first match on, until the visitor has enough.
    void ForEach(const std::string& text,
                 const std::function<bool(int begin, int end, const Match&)>& visit) const {
        // An expression that failed to compile leaves no regex: Find then returns false, and
        // Replace returns the text without replacements.
        if (!regex) return;
        GMatchInfo* info = nullptr;
        g_regex_match_full(regex, text.data(), static_cast<gssize>(text.size()), 0, G_REGEX_MATCH_DEFAULT, &info,
                           nullptr);
        // GLib makes the info even when nothing matches, so it has to be freed on every way out,
        // also when the visitor ends the loop or throws.
        const std::unique_ptr<GMatchInfo, decltype(&g_match_info_free)> matches(info, g_match_info_free);
        for (; g_match_info_matches(info); g_match_info_next(info, nullptr)) {
            int begin = 0, end = 0, groupBegin = 0, groupEnd = 0;
            g_match_info_fetch_pos(info, 0, &begin, &end);
            Match match{text.substr(begin, end - begin), ""};
            // A group that took no part in the match, as (x)? before y in "y", is reported at -1
            // and stays empty.
            if (g_match_info_fetch_pos(info, 1, &groupBegin, &groupEnd) && groupBegin >= 0)
                match.group = text.substr(groupBegin, groupEnd - groupBegin);
            if (!visit(begin, end, match)) return;
        }
    }

    GRegex* regex = nullptr;
};

Pattern::Pattern(const char* expression) : compiled(std::make_shared<Compiled>(expression)) {}

bool Pattern::Find(const std::string& text, Match& match) const {
    match = {};
    bool isFound = false;
    compiled->ForEach(text::Valid(text), [&](int, int, const Match& first) {
        match = first;
        isFound = true;
        return false;
    });
    return isFound;
}

std::string Pattern::Replace(const std::string& text,
                             const std::function<std::string(const Match&)>& replacement) const {
    const std::string valid = text::Valid(text);
    std::string replaced;
    std::size_t done = 0;
    compiled->ForEach(valid, [&](int begin, int end, const Match& match) {
        // Positions count bytes of the valid copy, so the text between matches is cut from that
        // one. With digits replaced by # in "a1b", the match from 1 to 2 appends "a" and "#", and
        // the last append adds "b".
        replaced.append(valid, done, static_cast<std::size_t>(begin) - done).append(replacement(match));
        done = static_cast<std::size_t>(end);
        return true;
    });
    return replaced.append(valid, done);
}

}  // namespace engine
