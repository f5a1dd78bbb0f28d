// With PRESET=threads a run fails in which threads get in each other's way. Graphics drivers and the sound server are
// not built for that check: it does not see how their own threads wait for each other.
#if __has_feature(thread_sanitizer)
extern "C" const char* __tsan_default_suppressions();
extern "C" const char* __tsan_default_suppressions()
{
    return "race:_dri.so\n"
           "race:libpulse\n";
}
#endif
