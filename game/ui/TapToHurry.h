#pragma once

// For moments that need no answer, and that who plays often has seen: the first tap makes them hurry, and reaches
// nothing else.
class TapToHurry {
public:
    void Update(); // in each frame of the moment
    void End();

private:
    bool isHurrying = false;
};
