#include "game/framework/PerGame.h"

#include <vector>

namespace {

struct Ending {
    void (*end)(void* what);
    void* what;
};
std::vector<Ending> endings; // of the process

} // namespace

void GameLife::AtEnd(void (*end)(void* what), void* what)
{
    endings.push_back({end, what});
}

void GameLife::End()
{
    while (!endings.empty()) { // one that ends may ask for another
        const Ending last = endings.back();
        endings.pop_back();
        last.end(last.what);
    }
}
