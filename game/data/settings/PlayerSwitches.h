#pragma once

class SwitchButton;

// The switches for music, sounds, vibration and hints. The settings of the map and those of a level have them.
struct PlayerSwitches {
    static void Bind(SwitchButton& music, SwitchButton& audio, SwitchButton& shake, SwitchButton& hint);
};
