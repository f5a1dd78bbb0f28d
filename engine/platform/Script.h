#pragma once

#include "engine/core/Registry.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

class Engine;

// Plays the game as a finger would, by the names of objects, so that anybody can walk to any screen and look at it:
//
//     tap Setting_Btn; wait 0.5; shot settings.png; tap GameSettingPanel/Close_Btn
//
// One step a line or between semicolons; "#" starts a remark. An object is waited for until it can be tapped; one that
// does not come within ten seconds ends the script with a message.
//
//     tap NAME          press NAME         release            drag NAME TO_NAME | drag NAME DX DY
//     hold NAME …: drags, and keeps the finger down
//     wait SECONDS      until NAME         gone NAME          shot FILE.png
//     type WORDS        back               date 2026-03-02 10:00:00
//     offline           online             notch TOP BOTTOM
//     away [HOURS]: leaves the app and comes back, so much later
//     strip FILE.png SECONDS MOMENTS [NAME]: a motion, as moments in rows of eight; only the place of NAME when it is
//     given
class Script {
public:
    static Script FromFile(const std::string& file);
    explicit Script(std::string_view steps);

    void Play(Engine& engine); // throws when a step fails, naming it

    // Steps that only a game knows, such as the winning of a level. They get what follows the word, and throw when they
    // cannot be done.
    using OwnStep = std::function<void(Engine& engine, const std::string& rest)>;
    static inline Registry<OwnStep> OwnSteps;

private:
    struct Step {
        int line = 0;
        std::string verb;
        std::vector<std::string> words;
        std::string rest;
    };
    std::vector<Step> steps;
};
