/*
 * Gathers the COMPONENT lines of slots whose classes stand in headers.
 */
#include "game/rewards/slots/AttachItemSlot.h"
#include "game/rewards/slots/BoostItemSlot.h"
#include "game/rewards/slots/JackpotItemSlot.h"
#include "game/rewards/slots/NormalItemSlot.h"

COMPONENT(AttachItemSlot)
COMPONENT(BoostItemSlot)
COMPONENT(JackpotItemSlot)
COMPONENT(NormalItemSlot)
