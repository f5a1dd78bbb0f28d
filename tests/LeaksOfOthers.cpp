// With PRESET=sanitize a run that leaks memory fails. The graphics driver does, and is gone by the time of the report,
// so that its places have no names.
extern "C" const char* __lsan_default_suppressions();
extern "C" const char* __lsan_default_suppressions()
{
    return "leak:<unknown module>\n";
}

// Else the search for leaks crashes in one of some hundred runs, depending on where the driver's own memory lies.
extern "C" const char* __asan_default_options();
extern "C" const char* __asan_default_options()
{
    return "intercept_tls_get_addr=0";
}
