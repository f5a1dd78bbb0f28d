#pragma once

#include "engine/core/Enums.h"

// The layer of the screen that a form belongs to; its name is the name of the layer's group.
ENUM(UIFormType, BgUI = 0, TopUI, BottomUI, LeftUI, RightUI, CenterUI, GeneralUI, PopupUI, Area1, None, GuideUI,
     EditorUI, FuzzyBoundaryUI, BlurUI)

// Static: all forms of the layer are seen at once. Dynamic: only the newest is.
ENUM(UIGroupType, Static = 0, Dynamic)
