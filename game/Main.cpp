/*
 * Passes the command line to the engine and returns its result.
 */
#include "engine/app/App.h"

int main(int count, char** words) {
    return engine::App::Main(count, words);
}
