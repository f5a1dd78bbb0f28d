// With PRESET=sanitize a run that leaks memory fails. The graphics driver does, and is gone by the time of the report,
// so that its places have no names.
extern "C" const char* __lsan_default_suppressions();
extern "C" const char* __lsan_default_suppressions()
{
    return "leak:<unknown module>\n";
}
