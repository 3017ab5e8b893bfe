// For everything that is built with the sanitizers: the font library keeps what it has read until the end, and
// the sound library loses a little with each broken file.

extern "C" const char* __lsan_default_suppressions() {
    return "leak:libfontconfig\nleak:vorbis_info_init\n";
}
extern "C" const char* __lsan_default_options() {
    return "print_suppressions=0";
}

/// Nothing is unloaded: what a graphics driver keeps for itself would look lost, and have no name, once the
/// driver is gone with its window.
extern "C" int dlclose(void* /*library*/) {
    return 0;
}
