#pragma once

#include "engine/core/Enums.h"

// The boosters that a finger introduces.
ENUM(GuideType, Skill_AddOneStep = 0, Skill_Back, Skill_ChangePos, Skill_Absorb, Skill_Grab)
