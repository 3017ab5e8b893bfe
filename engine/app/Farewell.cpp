#include "engine/app/Farewell.h"

#include <csignal>
#include <cstdlib>

#include <dlfcn.h>

#include "engine/app/App.h"
#include "engine/storage/FileWriter.h"
#include "engine/storage/Preferences.h"

namespace engine {
namespace {

volatile std::sig_atomic_t isTerminalClosed = 0;

/// The display's library ends the program when this returns.
int SaveAndLeave(void*) {
    App::Quitting().Raise();
    Preferences::Save();
    FileWriter::Finish();
    std::_Exit(1);
}

}  // namespace

void Farewell::Prepare() {
    std::signal(SIGHUP, [](int) { isTerminalClosed = 1; });
    std::signal(SIGPIPE, SIG_IGN);  // nobody reads the log any more

    // The window's library has loaded this one itself, if it is used at all.
    void* const display = dlopen("libX11.so.6", RTLD_NOW | RTLD_NOLOAD);
    if (!display) return;
    using Handler = int (*)(void*);
    using SetHandler = Handler (*)(Handler);
    if (const auto set = reinterpret_cast<SetHandler>(dlsym(display, "XSetIOErrorHandler"))) set(SaveAndLeave);
}

bool Farewell::IsTerminalClosed() {
    return isTerminalClosed != 0;
}

}  // namespace engine
