#pragma once

void OpenTargetLevel(int level); // it is the one to play next, and every screen shows it
