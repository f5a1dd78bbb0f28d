#include <SDL_hints.h>

// A test that hangs can be ended. SDL would keep the signal until somebody asks for news of the window.
[[maybe_unused]] static const bool isEndedBySignals = SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
