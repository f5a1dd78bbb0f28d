#pragma once

#include "engine/core/Current.h"

#include <functional>
#include <string>

// Tells once in each run where this installation came from, as JSON, and the first time that it is a first launch. On
// this machine players come by themselves; whoever wants to try something else writes it into the file.
class Attribution : public Current<Attribution> {
public:
    using Listener = std::function<void(const std::string& conversionData)>;

    explicit Attribution(std::string newFile) : file(std::move(newFile)) {}
    virtual ~Attribution() = default;
    virtual void Start(Listener listener);

private:
    std::string file;
};
