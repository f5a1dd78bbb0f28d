/*
 * Searches for the board that suits a stage best. IdeasFor drafts the ways to build the motif and
 * keeps eight of about the right size. FindBest drafts those anew, has Tune set their number of
 * kinds and FlawOf score them, then tunes the best three again over more deals. Chance comes from
 * the seed alone, so the same arguments lead to the same search.
 */
#include "levels/judge/Tuner.h"

#include "levels/design/Draft.h"
#include "levels/design/Faces.h"
#include "levels/judge/Judge.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int TrialDeals = 60, FinalDeals = 600;
constexpr int MostKinds = 15; // some tile skins have no more
constexpr int Trials = 8, Finalists = 3;

// The harder bands lie at the bottom, so that levels open in a friendly way.
void SetKinds(Sketch& level, int step, const Stage& stage, Random random)
{
    // Random is a copy, so all steps that Tune tries choose their faces from the same state.
    const int bands = int(level.bands.size());
    int most = 0;
    for (int i = 0; i < bands; ++i) {
        int tiles = 0;
        for (int layer = level.bands[i].Layer1; layer <= level.bands[i].Layer2; ++layer)
            tiles += int(level.layers[layer].size());
        // Spreads the step over the bands, the lower ones first: step 10 over 3 bands gives 4, 3
        // and 3. A third of the band's tiles is the upper limit, so that each kind can have three.
        level.bands[i].TileTypeNum = std::min(tiles / 3, std::clamp((step + bands - 1 - i) / bands, 2, MostKinds));
        most = std::max(most, level.bands[i].TileTypeNum);
    }
    // The bands share one list of kinds, so the richest band sets its length: 4, 3 and 3 need 4.
    level.kindCount = most;
    level.kinds = ChooseFaces(level.kindCount, stage.playerLevel, random);
}

// Open tiles beside an emblem, which make it hard to recognize.
int StrayTiles(const Sketch& level, const Motif& motif)
{
    if (!motif.isEmblem)
        return 0;
    // The emblem's own tiles are expected to lie open: 30 open ones over an emblem of 24 dots make
    // 6 strays. Fanned piles do not count.
    int open = 0;
    for (const Board::Spot& spot : Board(level).spots)
        open += spot.above.IsEmpty() && spot.tile.kind == Tile::Dealt;
    return std::max(0, open - int(motif.top->dots.size()));
}

// How many kinds a level has got, and how many people win it then.
struct Fit {
    // Kinds summed over the bands, before SetKinds applies its limits.
    int step = 0;
    float wins = 0;
};

struct Candidate {
    Sketch level;
    Fit fit;
    float flaw = 0;
};

// How far a board is from what its place asks for. A rack that nearly fills up makes a good story.
float FlawOf(const Sketch& level, const Motif& motif, const Stage& stage, uint64_t seed)
{
    const Verdict verdict = Trial{level.ToLevel(), stage.hasChest}.Judge(2 * TrialDeals, seed);
    const float offGoal = std::abs(verdict.Wins() - stage.goal);
    const float offSize = std::abs(float(level.TileCount() - stage.tiles)) / float(stage.tiles);
    // From 8 to 20 open tiles cost nothing; 25 count as 5 too many, 6 as 2 too few.
    const int tooManyOpen = std::max({0, verdict.open - 20, 8 - verdict.open});
    const int tooFewKinds = std::max(0, (stage.number < 20 ? 5 : 7) - level.kindCount);
    // Lower is better, and it may fall below 0. Missing the goal by 0.05 costs 0.4, a size 10
    // percent off costs 0.3, and each missing kind 0.3.
    return 8 * offGoal + 3 * offSize + 0.06f * float(tooManyOpen) + 0.3f * float(tooFewKinds) +
           0.05f * float(StrayTiles(level, motif)) - 0.6f * verdict.close;
}

// All ways to build a motif, those with about the right number of tiles first.
std::vector<Idea> IdeasFor(const Motif& motif, const Stage& stage, Random& random)
{
    std::vector<std::pair<int, Idea>> ideas;
    // Without a top picture both limits are 2, so that loop runs just once.
    const int fewestTop = motif.isEmblem ? 1 : 2, mostTop = motif.isEmblem ? 1 : motif.top ? 4 : 2;
    // Pile 0 stands in the list twice, so half of the ideas have it.
    for (Relief relief : {Relief::Dome, Relief::Plateau, Relief::Rim, Relief::Crest, Relief::Wings, Relief::Slope})
        for (int layers = 2; layers <= (motif.top ? 5 : 7); ++layers)
            for (int topLayers = fewestTop; topLayers <= mostTop; ++topLayers)
                for (int pile : {0, 0, 3, 5}) {
                    // Relies on the order of Relief: an emblem gets only Dome and Plateau. That
                    // still makes 2 x 4 x 4 = 32 ideas, enough for the eight trials.
                    if (motif.isEmblem && relief > Relief::Plateau)
                        continue;
                    Idea idea{motif.picture, relief, layers, motif.top, topLayers, pile, 1, stage.specials};
                    const Sketch level = Draft(idea, random);
                    ideas.push_back({abs(level.TileCount() - stage.tiles) + 3 * StrayTiles(level, motif), idea});
                }
    random.Shuffle(ideas);
    // Sizes are compared in steps of six, so ideas 0 to 5 tiles off are equals and keep their
    // shuffled order. An exact sort would favour the same few shapes.
    std::stable_sort(ideas.begin(), ideas.end(), [](auto& a, auto& b) { return a.first / 6 < b.first / 6; });
    std::vector<Idea> best;
    for (int i = 0; i < Trials; ++i) {
        Idea idea = ideas[i].second;
        idea.bands = 1 + random.Range(0, stage.hardness == TileLevelHardType::Normal ? 3 : 2);
        idea.specialCount = 3 + random.Range(0, 4);
        best.push_back(idea);
    }
    return best;
}

// The level with the step between these two that comes closest to the goal.
Fit Tune(Sketch& level, const Stage& stage, int deals, int easy, int hard, Random& random)
{
    // One seed for all steps, so that they differ by their kinds rather than by luck.
    const uint64_t seed = random.Next() % 100000;
    float easyWins = 1, hardWins = 0;
    // Halves the range: easy stays at a step that reaches the goal, hard at one that misses it.
    // The two ends are not played but taken to win 1 and 0.
    while (hard - easy > 1) {
        const int middle = (easy + hard) / 2;
        SetKinds(level, middle, stage, random);
        const float wins = Trial{level.ToLevel(), stage.hasChest}.Wins(deals, seed);
        (wins >= stage.goal ? easy : hard) = middle;
        (wins >= stage.goal ? easyWins : hardWins) = wins;
    }
    // With a goal of 0.6, an easy step at 0.7 and a hard one at 0.55, the hard one is closer. A
    // tie goes to the hard one.
    const Fit fit = easyWins - stage.goal < stage.goal - hardWins ? Fit{easy, easyWins} : Fit{hard, hardWins};
    // The last step tried need not be the chosen one, so the kinds are set again.
    SetKinds(level, fit.step, stage, random);
    return fit;
}

} // namespace

Sketch FindBest(const Motif& motif, const Stage& stage, uint64_t seed)
{
    Random random(seed);
    std::vector<Candidate> candidates;
    for (const Idea& idea : IdeasFor(motif, stage, random)) {
        Candidate candidate{Draft(idea, random)};
        const int bands = int(candidate.level.bands.size());
        // The ends themselves are left out: two bands try steps 6 to 30, which is 3 to 15 kinds in
        // each.
        candidate.fit = Tune(candidate.level, stage, TrialDeals, 3 * bands - 1, MostKinds * bands + 1, random);
        candidate.flaw = FlawOf(candidate.level, motif, stage, seed);
        candidates.push_back(candidate);
    }
    auto isBetter = [](const Candidate& a, const Candidate& b) { return a.flaw < b.flaw; };
    std::sort(candidates.begin(), candidates.end(), isBetter);
    candidates.resize(Finalists);
    for (Candidate& candidate : candidates) {
        const int step = candidate.fit.step;
        // Looks up to three steps to either side, now with ten times the deals.
        candidate.fit = Tune(candidate.level, stage, FinalDeals, step - 4, step + 4, random);
        // Adds to the first flaw. At this weight a win rate 0.02 off the goal costs 0.4 more.
        candidate.flaw += 20 * std::abs(candidate.fit.wins - stage.goal);
    }
    return std::min_element(candidates.begin(), candidates.end(), isBetter)->level;
}
