#pragma once

#include <atomic>
#include <filesystem>
#include <string>
#include <thread>
#include <vector>

// A content server on this machine that gives out a folder, and breaks in the ways servers do.
class BrokenServer {
public:
    enum class Fault { None, CutsOff, Stalls, WrongBytes, Missing, IgnoresRange, AsksForLogin, ShowsLogin };

    explicit BrokenServer(std::filesystem::path folder);
    ~BrokenServer();

    std::string Address() const { return "http://127.0.0.1:" + std::to_string(port); }
    std::vector<std::string> Requests(); // their first lines and what range they asked for

    std::atomic<Fault> fault = Fault::None; // of the answers from now on

private:
    void Serve();
    void Answer(int connection);

    const std::filesystem::path folder;
    int listener = -1;
    int port = 0;
    std::atomic<bool> isClosing = false;
    std::vector<std::string> requests;
    std::mutex mutex;
    std::thread thread;
};
