#pragma once

#include "services/documents/DocumentStore.h"

// A number from a counter that all players share: a seat in the league, a place in a duel. The same ticket brings the
// same number, so that a game that never heard the answer can ask again.
struct Ticket {
    static std::string New();
    static int Draw(Documents& documents, const std::string& path, const std::string& counter,
                    const std::string& ticket); // from 1
};
