/*
 * Converts the library's account record into the game's own texts, and the game's lists into
 * arrays of pointers for the library.
 */
#include "game/publisher/vxsdk/LibWrapperHelper.h"

namespace vxsdk {

AccountInfo LibWrapperHelper::Read(const CAccountInfo* account) {
    // No account becomes one with empty texts and an unvalidated email.
    if (!account) return {};
    return {Read(account->id),    Read(account->accessToken), Read(account->refreshToken),
            Read(account->email), account->emailValidated,    Read(account->name)};
}

std::vector<const char*> LibWrapperHelper::ToArray(const std::vector<std::string>& texts) {
    std::vector<const char*> array;
    // No text is copied, so changing or destroying the source leaves these pointers dangling.
    for (const std::string& text : texts) array.push_back(text.c_str());
    return array;
}

std::vector<CKeyValueParam> LibWrapperHelper::ToArray(const KeyValueMap& map) {
    std::vector<CKeyValueParam> array;
    for (const auto& [key, value] : map) array.push_back({key.c_str(), value.c_str()});
    return array;
}

}  // namespace vxsdk
