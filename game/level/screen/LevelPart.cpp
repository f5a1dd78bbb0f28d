/*
 * Reads through to the panel, whose data ends with its release.
 */
#include "game/level/screen/LevelPart.h"

#include "game/level/screen/PlinketPanel.h"

PlinketPanelData& LevelPart::Data() const
{
    return panel.Data();
}

LevelRun& LevelPart::Run() const
{
    return panel.Run();
}
