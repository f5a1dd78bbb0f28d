#include "game/events/merge/popups/MergeStartMenu.h"

// The fox has found a key, and cannot wait to show it.
class MergeStartMenu_SecretRealmGate : public MergeStartMenu {
public:
    void OnShow() override { character->PlayThenLoop("active", "idle"); }

private:
    Ref<Puppet> character;

    FIELDS(MergeStartMenu_SecretRealmGate, MergeStartMenu, character)
};
FORM(MergeStartMenu_SecretRealmGate)
