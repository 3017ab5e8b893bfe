/*
 * Runs the app with the parsed command line, or ends with exit code 2 if parsing gives no options.
 */
#include "engine/app/App.h"

int main(int count, char** words) {
    const auto options = engine::AppOptions::Parse(count, words);
    return options ? engine::App::Run(*options) : 2;
}
