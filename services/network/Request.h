#pragma once

#include <atomic>
#include <cstdint>
#include <filesystem>
#include <functional>
#include <string>
#include <string_view>

// A request to a web server, or to a folder of this machine by its "file://" address. Blocks, so it is for threads
// beside the game.
class Request {
public:
    struct Outcome {
        std::string problem;       // empty: all is well
        int status = 0;            // HTTP; 0: none was answered
        bool isLineDead = false;   // nobody at all has answered, not even to refuse
        bool mustStartNew = false; // the server only gives the whole, from its beginning
        bool isPage = false;       // to be read by people, such as a network's login: not what was asked for
    };

    Request(std::string url, const std::atomic<bool>& isCancelled) : url(std::move(url)), isCancelled(isCancelled) {}

    // What comes goes to `take`, which returns false when it wants no more; `from` bytes are there already.
    Outcome Get(int64_t from, std::function<bool(std::string_view bytes)> take);
    Outcome Knock(); // only to see whether somebody is there

    static std::string UrlOf(const std::filesystem::path& folder);

private:
    Outcome Perform(void* handle);

    const std::string url;
    const std::atomic<bool>& isCancelled;
    std::function<bool(std::string_view)> take;
};
