#pragma once

class SceneObject;

// An empty screen over the whole game, for what is no part of it: ads, the store, questions of the system. The higher
// order lies in front. It stays until it is destroyed.
SceneObject& MakeRoomOverGame(const char* name, int order);
