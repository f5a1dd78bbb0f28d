#include "bake/Baker.h"

#include <cstdio>
#include <exception>
#include <malloc.h>

int main(int count, char** words)
{
    if (count < 5) {
        std::fputs("bake CONTENT PACKAGES OUTPUT CACHE [MORE CONTENT ...]\n", stderr);
        return 2;
    }
    mallopt(M_TOP_PAD, 64 << 20); // pictures come and go: getting memory anew for each is a third of the work
    try {
        Baker({words[1], words[2], words[3], words[4], {words + 5, words + count}}).Bake();
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
