#pragma once

#include <string>

class Engine;

// Keeps a picture of each screen that somebody meets who plays by themselves, and proofreads it. Without a folder it
// keeps none.
class Album {
public:
    Album(Engine& engine, std::string folder) : engine(engine), folder(std::move(folder)) {}

    void Look();
    static std::string OpenForms(); // their names, a space after each

private:
    Engine& engine;
    std::string folder;
    std::string seen; // forms, at the last look
    int pictures = 0;
};
