#include "game/events/merge/gate/popups/MergeStartMenu_SecretRealmGate.h"

FORM(MergeStartMenu_SecretRealmGate)
