// For everything that is built with the sanitizers: the font library keeps what it has read until the end, and
// the sound library loses a little with each broken file.

extern "C" const char* __lsan_default_suppressions() {
    return "leak:libfontconfig\nleak:vorbis_info_init\n";
}
extern "C" const char* __lsan_default_options() {
    return "print_suppressions=0";
}
