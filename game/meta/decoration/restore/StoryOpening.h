#pragma once

// What the story is opened with: the place, and how much of it is restored.
struct StoryOpening {
    int chapterID = 0;
    int buildSchedule = 0;
};
