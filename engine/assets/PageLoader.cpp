/*
 * Decodes WebP pages, in the caller's thread through Load or on workers through a queue. Ask
 * appends a wish, Work takes the first that is not begun and decodes it without the lock, and
 * TakeLoaded hands out pages from the front. The mutex guards the wishes, the discarded pages and
 * isEnding; workers sleep on wakes, WaitUntilIdle on rests. The list of workers has no lock, so
 * Ask is to be called from one thread.
 */
#include "engine/assets/PageLoader.h"

#include <algorithm>
#include <sys/mman.h>
#include <unistd.h>
#include <utility>
#include <webp/decode.h>

namespace {

// A page takes megabytes. Fetched from the system in its usual small pieces, they would take longer than the decoding.
void MakeRoom(std::vector<uint8_t>& pixels, size_t size)
{
    pixels.reserve(size);
#ifdef MADV_HUGEPAGE
    const auto piece = static_cast<uintptr_t>(sysconf(_SC_PAGESIZE)); // four times the usual on some phones
    // Rounded up to the start of a piece, for example from 4100 to 8192 with pieces of 4096. That
    // skips less than one piece, which is why the length below is one piece shorter.
    const uintptr_t first = (reinterpret_cast<uintptr_t>(pixels.data()) + piece - 1) / piece * piece;
    if (size > piece)
        madvise(reinterpret_cast<void*>(first), size - piece, MADV_HUGEPAGE);
#endif
    pixels.resize(size);
}

// Each pixel is the mean of four.
Picture Halved(const Picture& page)
{
    Picture half{(page.width + 1) / 2, (page.height + 1) / 2, 4, {}};
    if (page.pixels.empty())
        return half;
    MakeRoom(half.pixels, static_cast<size_t>(half.width) * static_cast<size_t>(half.height) * 4);
    const auto width = static_cast<size_t>(page.width), height = static_cast<size_t>(page.height);
    uint8_t* mean = half.pixels.data();
    for (size_t y = 0; y < height; y += 2) {
        const uint8_t* upper = &page.pixels[y * width * 4];
        const uint8_t* lower = &page.pixels[std::min(y + 1, height - 1) * width * 4];
        // At an odd edge the last pixel stands in for its missing neighbour: 5 columns become 3,
        // the third from column 4 taken twice. Adding 2 rounds to the nearest, so a sum of 43
        // gives 11 and not 10.
        for (size_t x = 0; x < width; x += 2)
            for (size_t left = x * 4, right = std::min(x + 1, width - 1) * 4; left < x * 4 + 4; ++left, ++right)
                *mean++ = static_cast<uint8_t>((upper[left] + upper[right] + lower[left] + lower[right] + 2) / 4);
    }
    return half;
}

} // namespace

PageLoader::~PageLoader()
{
    {
        // Set under the lock, so that no worker misses it between its test and its sleep. Wishes
        // not yet begun are dropped, but a page in work is finished before join returns.
        std::lock_guard lock(mutex);
        isEnding = true;
    }
    wakes.notify_all();
    for (std::thread& worker : workers)
        worker.join();
}

PageLoader::Page PageLoader::Load(const BundleFiles& files, const std::string& name)
{
    // Read once, as the setting may change meanwhile and the page must tell how its own picture
    // was made.
    const bool isHalved = IsHalving;
    return {name, Load(files, name, isHalved, IsUnseen), isHalved};
}

Picture PageLoader::Load(const BundleFiles& files, const std::string& name, bool isHalved, bool isUnseen)
{
    const std::optional<std::string> file = files.Read("pages/" + name + ".webp");
    if (!file)
        return {};
    const auto* bytes = reinterpret_cast<const uint8_t*>(file->data());
    Picture picture;
    if (!WebPGetInfo(bytes, file->size(), &picture.width, &picture.height))
        return {};
    if (isUnseen)
        return isHalved ? Halved(picture) : picture;
    MakeRoom(picture.pixels, static_cast<size_t>(picture.width) * static_cast<size_t>(picture.height) * 4);
    const bool isWhole = WebPDecodeRGBAInto(bytes, file->size(), picture.pixels.data(), picture.pixels.size(),
                                            picture.width * 4); // premultiplied by the baker already
    if (!isWhole)
        return {};
    return isHalved ? Halved(picture) : std::move(picture);
}

void PageLoader::Ask(const std::string& name)
{
    constexpr size_t MostWorkers = 2; // weak phones have four processors, and the game goes on meanwhile
    {
        std::lock_guard lock(mutex);
        wishes.push_back({name});
    }
    if (workers.size() < MostWorkers)
        workers.emplace_back([this] { Work(); });
    wakes.notify_one();
}

std::optional<PageLoader::Page> PageLoader::TakeLoaded()
{
    std::lock_guard lock(mutex);
    // A second page that is ready before the first waits here until the first has been taken.
    if (wishes.empty() || !wishes.front().page)
        return std::nullopt;
    std::optional<Page> next = std::move(wishes.front().page);
    wishes.pop_front();
    return next;
}

void PageLoader::Discard(Page page)
{
    {
        std::lock_guard lock(mutex);
        discarded.push_back(std::move(page));
    }
    // While there is no worker yet, the page stays until Ask starts one or the loader is
    // destroyed.
    wakes.notify_one();
}

void PageLoader::WaitUntilIdle()
{
    std::unique_lock lock(mutex);
    rests.wait(lock, [this] { return IsIdle(); });
}

bool PageLoader::IsIdle() const
{
    return std::ranges::all_of(wishes, [](const Wish& wish) { return wish.page.has_value(); });
}

PageLoader::Wish* PageLoader::Next()
{
    const auto next = std::ranges::find(wishes, false, &Wish::isBegun);
    return next == wishes.end() ? nullptr : &*next;
}

void PageLoader::Work()
{
    std::unique_lock lock(mutex);
    while (true) {
        wakes.wait(lock, [this] { return isEnding || Next() || !discarded.empty(); });
        if (isEnding)
            return;
        // Swapped out and then freed without the lock, so that Ask and TakeLoaded need not wait
        // for it. Afterwards the conditions are tested anew, as another worker may have taken the
        // wish.
        if (std::vector<Page> unneeded = std::exchange(discarded, {}); !unneeded.empty()) {
            lock.unlock();
            unneeded.clear();
            lock.lock();
            continue;
        }
        // There is one, since the other two reasons to wake are ruled out by now. The reference
        // outlasts the unlocking: a deque leaves its other elements in place when one is added at
        // the back or taken from the front, and TakeLoaded removes no wish without a page.
        Wish& wish = *Next(); // it stays where it is until it has its page
        wish.isBegun = true;
        lock.unlock();
        Page page = Load(*files, wish.name);
        lock.lock();
        wish.page = std::move(page);
        if (IsIdle())
            rests.notify_all();
    }
}
