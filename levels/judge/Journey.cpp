/*
 * Lists the levels of the game in a fixed order: 400 of the journey, 60 challenges, 3 of the
 * story. Append pairs the stages of one folder with motifs chosen for them together. The order
 * matters, because a stop's seed comes from its position.
 */
#include "levels/judge/Journey.h"

namespace {

constexpr int MainLevels = 400, ChallengeLevels = 60, StoryLevels = 3;
constexpr int DrawnLevels[] = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 16, 26, 36}; // the first session, first meetings

void Append(std::vector<Stop>& stops, const Gallery& gallery, const std::string& folder, std::vector<Stage> stages,
            uint64_t seed)
{
    const std::vector<Motif> motifs = ChooseMotifs(gallery, folder, stages, seed);
    // The seed is the index in the whole list times 100: the sixth stop gets 500. That leaves room
    // for variations, which count up from it.
    for (size_t i = 0; i < stages.size(); ++i)
        stops.push_back(
            {folder + "/" + std::to_string(stages[i].number) + ".json", stages[i], motifs[i], stops.size() * 100});
}

} // namespace

std::string Stop::Title() const
{
    // Has to come before the motif is used, since the stops of the story have none.
    if (!drawing.empty())
        return "by hand";
    return motif.top ? motif.top->name + (motif.isEmblem ? " on " : " hides ") + motif.picture->name
                     : motif.picture->name;
}

std::vector<Stop> AllStops(const Gallery& gallery)
{
    std::vector<Stage> journey, challenges;
    for (int number = 1; number <= MainLevels; ++number)
        journey.push_back(MainStage(number));
    for (int number = 1; number <= ChallengeLevels; ++number)
        challenges.push_back(ChallengeStage(number));

    std::vector<Stop> stops;
    Append(stops, gallery, "Level", journey, 1);
    // Works by number - 1 because the journey stands first in the list.
    for (int number : DrawnLevels)
        stops[number - 1].drawing = std::to_string(number);
    Append(stops, gallery, "Level_Challenge_Dif", challenges, 2);
    for (int number = 1; number <= StoryLevels; ++number)
        stops.push_back({"Level_OpeningStory/" + std::to_string(number) + ".json",
                         {number},
                         {},
                         0,
                         "story_" + std::to_string(number)});
    return stops;
}
