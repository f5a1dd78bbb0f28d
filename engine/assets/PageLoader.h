#pragma once

#include "engine/assets/BundleFiles.h"
#include "engine/render/Texture.h"

#include <atomic>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <optional>
#include <string>
#include <thread>
#include <vector>

// Turns the pages of mounted bundles into pictures: at once, or on two threads beside the game, which are started when
// they are needed first.
class PageLoader {
public:
    struct Page {
        std::string name;
        Picture picture; // without a size when it is missing or damaged
        bool isHalved = false;
    };

    // For who plays on unseen, and much faster: pages have their size alone until somebody wants a picture.
    static inline std::atomic<bool> IsUnseen = false;

    // For devices with little memory: from now on pages come half as wide and half as high.
    static inline std::atomic<bool> IsHalving = false;

    explicit PageLoader(std::shared_ptr<const BundleFiles> files) : files(std::move(files)) {}
    ~PageLoader();
    PageLoader(const PageLoader&) = delete;
    PageLoader& operator=(const PageLoader&) = delete;

    static Page Load(const BundleFiles& files, const std::string& name);
    static Picture Load(const BundleFiles& files, const std::string& name, bool isHalved, bool isUnseen);
    void Ask(const std::string& name);
    std::optional<Page> TakeLoaded(); // the next one, once it is ready: in the order in which they were asked for
    void Discard(Page page);          // frees it beside the game, which takes a while when it is large
    void WaitUntilIdle();

private:
    struct Wish {
        std::string name;
        bool isBegun = false;
        std::optional<Page> page = std::nullopt; // once it is ready
    };
    Wish* Next(); // that nobody works on
    bool IsIdle() const;
    void Work();

    const std::shared_ptr<const BundleFiles> files;
    std::mutex mutex;
    std::condition_variable wakes;
    std::condition_variable rests;
    std::deque<Wish> wishes;
    std::vector<Page> discarded;
    bool isEnding = false;
    std::vector<std::thread> workers;
};
