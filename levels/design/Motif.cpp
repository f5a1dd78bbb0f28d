/*
 * Gives each level of a folder its pictures. Gallery loads them along with the motifs picked by
 * hand; ChooseMotifs takes the hand-picked motif where there is one and otherwise asks Memory.
 * Each motif is noted before the next stage, so hand-picked ones count as seen, too. Stages should
 * come in rising order, as the age of a picture is a difference of level numbers. Motifs point
 * into the Gallery, which has to outlive them.
 */
#include "levels/design/Motif.h"

#include "engine/core/Random.h"
#include "levels/design/ArtFile.h"

#include <algorithm>
#include <sstream>
#include <stdexcept>

namespace {

constexpr int Apart = 45;      // levels between two uses of a picture
constexpr int LargeBoard = 68; // tiles that carry two pictures

const Picture* Find(const std::vector<Picture>& pictures, const std::string& name)
{
    for (const Picture& picture : pictures)
        if (picture.name == name)
            return &picture;
    return nullptr;
}

// Which picture was last used where.
class Memory {
public:
    explicit Memory(uint64_t seed) : random(seed) {}

    // One that has not been seen for long, and that suits the special tiles.
    const Picture* Choose(const std::vector<Picture>& pictures, const Stage& stage)
    {
        const Picture* best = nullptr;
        float bestValue = -1000;
        for (const Picture& picture : pictures) {
            if (picture.name.starts_with("letter_") || !HasSizeFor(picture, stage))
                continue;
            // A picture not met so far gets an invented last use before the first level, drawn at
            // random, so that they don't all start equal.
            if (!lastUse.contains(&picture))
                lastUse[&picture] = -Apart - random.Range(0, 2 * Apart);
            const bool isSuitable =
                std::find(stage.specials.begin(), stage.specials.end(), picture.suits) != stage.specials.end();
            // Age counts in units of Apart, and suiting the special tiles adds 1, as much as 45
            // levels. Before the random part, a suitable picture used 54 levels ago has 1.2 + 1
            // and beats one used 90 ago, which has 2.
            const float value = float(stage.number - lastUse[&picture]) / Apart + random.Unit() / 2 +
                                (isSuitable && Forgot(&picture, stage));
            if (value > bestValue) {
                bestValue = value;
                best = &picture;
            }
        }
        return best;
    }

    // Small pictures would have to become towers, large ones have too many tiles from the start.
    static bool HasSizeFor(const Picture& picture, const Stage& stage)
    {
        // For 100 tiles, pictures of 27 to 59 dots fit, and so do those of 20 or fewer.
        const float share = float(picture.dots.size()) / float(stage.tiles);
        return share < 0.6f && (share > 0.26f || picture.dots.size() < 21);
    }

    bool Forgot(const Picture* picture, const Stage& stage) const
    {
        const auto use = lastUse.find(picture);
        return use == lastUse.end() || stage.number - use->second > Apart;
    }

    // Without a top the use is noted under null, which is no picture's address.
    void Note(const Motif& motif, const Stage& stage) { lastUse[motif.picture] = lastUse[motif.top] = stage.number; }

private:
    Random random;
    std::map<const Picture*, int> lastUse;
};

} // namespace

Gallery::Gallery(const std::filesystem::path& folder)
    : pictures(ReadPictures(folder / "pictures.txt")), emblems(ReadPictures(folder / "emblems.txt")),
      plates(ReadPictures(folder / "plates.txt"))
{
    for (const std::string& line : ReadArt(folder / "chosen.txt")) {
        std::istringstream words(line);
        std::string file, name, relation, other;
        words >> file >> name >> relation >> other;
        const bool isEmblem = relation == "on";
        const Picture* first = Find(isEmblem ? emblems : pictures, name);
        const Picture* second = Find(isEmblem ? plates : pictures, other);
        if (!first || (!second && !other.empty()))
            throw std::runtime_error("There is no such picture: " + line);
        // The picture named second lies below and the first goes on top of it, whether as an
        // emblem on a plate or as a picture that hides another.
        chosen[file] = second ? Motif{second, first, isEmblem} : Motif{first};
    }
}

std::vector<Motif> ChooseMotifs(const Gallery& gallery, const std::string& folder, const std::vector<Stage>& stages,
                                uint64_t seed)
{
    Memory memory(seed);
    std::vector<Motif> motifs;
    for (const Stage& stage : stages) {
        Motif motif;
        const auto choice = gallery.chosen.find(folder + "/" + std::to_string(stage.number) + ".json");
        if (choice != gallery.chosen.end())
            motif = choice->second;
        else if (const int turn = stage.number % 5; stage.tiles >= LargeBoard && (turn == 1 || turn == 3))
            motif = {memory.Choose(gallery.plates, stage), memory.Choose(gallery.emblems, stage), true};
        else
            motif.picture = memory.Choose(gallery.pictures, stage);
        // The chosen picture moves on top of the one it hides, but just on large boards with even
        // numbers, and not where a hand-picked motif or an emblem is set.
        if (const Picture* hidden = Find(gallery.pictures, motif.picture->hides);
            hidden && !motif.top && choice == gallery.chosen.end() && stage.tiles >= LargeBoard &&
            stage.number % 2 == 0 && memory.Forgot(hidden, stage))
            motif = {hidden, motif.picture};
        memory.Note(motif, stage);
        motifs.push_back(motif);
    }
    return motifs;
}
