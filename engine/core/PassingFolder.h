#pragma once

#include <string>

// A new folder that goes with all that is in it. Make it before what writes there, so that nothing is written any more
// at its end.
class PassingFolder {
public:
    PassingFolder();
    ~PassingFolder();
    PassingFolder(const PassingFolder&) = delete;
    PassingFolder& operator=(const PassingFolder&) = delete;

    const std::string path;
};
