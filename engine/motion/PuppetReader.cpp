/*
 * Reads the text of a puppet into a PuppetRig. Split cuts it into lines of words, and ReadSections
 * goes through them: a line without indent opens a section, the indented ones below belong to it.
 * Read does this first for the common moves and then for the rig's own text, so a rig can replace
 * a move by name. A clip is gathered in clip between BeginClip and EndClip, which puts it into the
 * rig. Whatever cannot be read ends in Fail, which throws with file and line.
 */
#include "engine/motion/PuppetReader.h"

#include "engine/core/ToNumber.h"
#include "engine/motion/PuppetMoves.h"

#include <algorithm>
#include <optional>
#include <span>
#include <stdexcept>
#include <utility>

namespace {

using Properties = std::vector<PuppetProperty>;

struct NamedProperties {
    std::string_view name;
    Properties properties;
};

// Gives null for an unknown name, which tells ReadClipLine to look for a move instead. A star at
// the end is dropped here; ReadMotion notes it.
const NamedProperties* FindProperties(std::string_view name)
{
    using enum PuppetProperty;
    static const NamedProperties all[] = {
        {"x", {X}},
        {"y", {Y}},
        {"move", {X, Y}},
        {"turn", {Rotation}},
        {"scale", {ScaleX, ScaleY}},
        {"scalex", {ScaleX}},
        {"scaley", {ScaleY}},
        {"alpha", {Alpha}},
        {"order", {Order}},
        {"tint", {Red, Green, Blue}},
    };
    if (name.ends_with('*'))
        name.remove_suffix(1);
    auto found = std::find_if(std::begin(all), std::end(all), [&](const auto& entry) { return entry.name == name; });
    return found == std::end(all) ? nullptr : found;
}

// The value at which a property changes nothing.
float RestOf(PuppetProperty property)
{
    using enum PuppetProperty;
    return property == X || property == Y || property == Rotation || property == Order ? 0 : 1;
}

// Holds what a clip has led to.
PuppetClip StandStill(const PuppetClip& model)
{
    // Each channel shrinks to one key with its last value, so a lid that ended at -110 stays
    // there. All pictures move to time 0 in their old order, in which the last one still wins.
    // Events and length are not taken along.
    PuppetClip still;
    for (const PuppetChannel& channel : model.channels)
        still.channels.push_back({channel.part, channel.property, {{0, channel.At(model.length)}}});
    for (const PuppetPicture& picture : model.pictures)
        still.pictures.push_back({0, picture.part, picture.sprite});
    return still;
}

} // namespace

PuppetReader::PuppetReader(std::string_view text, std::string_view name)
    : file(std::string(name) + ".txt"), source(Split(text))
{
    rig.name = name;
}

// Can be called once, as the rig is moved out at the end. The file name is exchanged meanwhile so
// that a failure in the common moves names them and not the rig.
PuppetRig PuppetReader::Read()
{
    std::string own = std::exchange(file, "the common moves");
    ReadSections(Split(CommonMoves));
    file = own;
    ReadSections(source);
    return std::move(rig);
}

std::vector<PuppetReader::Line> PuppetReader::Split(std::string_view text)
{
    std::vector<Line> lines;
    for (int number = 1; !text.empty(); ++number) {
        std::string_view row = text.substr(0, text.find('\n'));
        // The last row may have no line end, so no more is removed than there is.
        text.remove_prefix(std::min(row.size() + 1, text.size()));
        // A remark starts with # at the very beginning or with # between blanks, so a # that
        // begins a longer word, as in a colour, is kept.
        if (size_t remark = row.starts_with('#') ? 0 : row.find(" # "); remark != std::string_view::npos)
            row = row.substr(0, remark);
        Line line{number, 0, {}};
        constexpr std::string_view Blank = " \t\r";
        size_t at = row.find_first_not_of(Blank);
        // Counts characters, so a tab weighs as much as one blank. In a blank row, at is npos, no
        // word is found and the row is dropped, though its number still counts.
        line.indent = static_cast<int>(std::min(at, row.size()));
        while (at < row.size()) {
            size_t end = std::min(row.find_first_of(Blank, at), row.size());
            line.words.push_back(row.substr(at, end - at));
            at = std::min(row.find_first_not_of(Blank, end), row.size());
        }
        if (!line.words.empty())
            lines.push_back(std::move(line));
    }
    return lines;
}

void PuppetReader::ReadSections(const std::vector<Line>& lines)
{
    std::string_view section;
    std::string skin;
    Move* move = nullptr;
    for (const Line& line : lines) {
        currentLine = line.number;
        if (line.indent > 0) {
            if (section == "parts")
                ReadPart(line);
            else if (section == "skin")
                ReadSkin(skin, line);
            else if (section == "clip")
                ReadClipLine(line);
            else if (section == "move")
                move->motions.push_back(ReadMotion(line, 0));
            else
                Fail("nothing belongs below \"" + std::string(section) + "\"");
            continue;
        }
        // The clip has to be in the rig before the next section begins, since that may be a clip
        // built like or after it. The last clip of the text is ended below the loop.
        if (section == "clip")
            EndClip();
        section = line.words[0];
        if (section == "parts") {
            hasParts = true;
        } else if (section == "skin") {
            skin = Word(line, 1);
        } else if (section == "clip") {
            BeginClip(line);
        } else if (section == "move") {
            // Starts afresh, so a second move of the same name replaces the first, motions
            // included.
            move = &moves[std::string(Word(line, 1))];
            *move = {Number(Word(line, 2)), Number(Word(line, 3)), {}};
        } else if (section == "like") {
            std::string own = rig.name;
            // Replaces all that was read into the rig so far, apart from its name, so this line
            // belongs above parts, skins and clips. Moves are not part of a rig and do not come
            // along.
            rig = *PuppetRig::Load(Word(line, 1));
            rig.name = own;
            hasParts = true;
        } else {
            Fail("expected parts, skin, clip, move or like instead of \"" + std::string(section) + "\"");
        }
    }
    if (section == "clip")
        EndClip();
}

// --- Parts and skins

void PuppetReader::ReadPart(const Line& line)
{
    // above holds indent and index of the parts that may still be parents. Those as deep as this
    // line or deeper are done: after a chest at 4 and a lid at 8, another part at 8 drops the lid
    // and gets the chest as its parent.
    while (!above.empty() && above.back().first >= line.indent)
        above.pop_back();
    // A part already known, such as one from a rig taken over with like, keeps its parent and
    // whatever this line does not mention. A new one is added after its parent, the order
    // Puppet::Places relies on.
    int index = rig.PartIndex(line.words[0]);
    if (index < 0) {
        index = static_cast<int>(rig.parts.size());
        rig.parts.push_back({.name = std::string(line.words[0]), .parent = above.empty() ? -1 : above.back().second});
    }
    above.push_back({line.indent, index});
    ReadAttributes(rig.parts[static_cast<size_t>(index)], line);
}

void PuppetReader::ReadAttributes(PuppetPart& part, const Line& line)
{
    for (size_t i = 1; i < line.words.size(); ++i) {
        std::string_view word = line.words[i];
        // Moves i on to the word it reads, so the loop continues after the values.
        auto next = [&] { return Number(Word(line, ++i)); };
        auto pair = [&] {
            float x = next();
            return Vec2{x, next()};
        };
        if (word == "at")
            part.position = pair();
        else if (word == "pivot")
            part.pivot = pair();
        else if (word == "scale")
            part.scale = Vec2{1, 1} * next();
        else if (word == "stretch")
            part.scale = pair();
        else if (word == "turn")
            part.rotation = next();
        else if (word == "alpha")
            part.color.a = next();
        else if (word == "order")
            part.order = next();
        else if (word == "hidden")
            part.isHidden = true;
        else if (word == "glow")
            part.isGlow = true;
        else if (word == "tint") {
            // The colour brings its own alpha, which would wipe out one given before; the two are
            // multiplied, so 0.5 and 0.5 make 0.25. An alpha written after the tint replaces the
            // result.
            if (float alpha = part.color.a; part.color.SetText(Word(line, ++i)))
                part.color.a *= alpha;
            else
                Fail("\"" + std::string(line.words[i]) + "\" is no colour");
        } else if (i == 1)
            part.sprite = word;
        else
            Fail("\"" + std::string(word) + "\" says nothing about a part");
    }
}

void PuppetReader::ReadSkin(const std::string& skin, const Line& line)
{
    // Called only for its check, which fails on an unknown part when the rig lists its parts.
    PartOf(line.words[0]);
    rig.skins[skin][std::string(line.words[0])] = Word(line, 1);
}

// --- Clips

void PuppetReader::BeginClip(const Line& line)
{
    clip = {};
    givenLength = 0;
    for (size_t i = 2; i < line.words.size(); ++i) {
        std::string_view relation = line.words[i];
        if (relation != "like" && relation != "after") {
            givenLength = Number(relation);
            continue;
        }
        const PuppetClip* model = rig.Find(Word(line, ++i));
        if (!model)
            Fail("there is no clip \"" + std::string(line.words[i]) + "\" above this one");
        clip = relation == "like" ? *model : StandStill(*model);
        givenLength = std::max(givenLength, clip.length);
    }
    clip.name = Word(line, 1);
    clip.length = givenLength;
}

// A given length beats the one that grew with the keys. Without it a clip lasts until its last
// key, event or picture: a hop of 0.75, a lid turning until 0.6 and an event at 0.5 make 0.75. A
// clip of the same name is replaced in its place.
void PuppetReader::EndClip()
{
    std::stable_sort(clip.events.begin(), clip.events.end(),
                     [](const auto& a, const auto& b) { return a.first < b.first; });
    // AddPose lets the last picture reached win, so they have to be in order of time; equal times
    // keep the order of the text.
    std::stable_sort(clip.pictures.begin(), clip.pictures.end(),
                     [](const auto& a, const auto& b) { return a.time < b.time; });
    if (givenLength > 0)
        clip.length = givenLength;
    auto same = std::find_if(rig.clips.begin(), rig.clips.end(), [&](const auto& c) { return c.name == clip.name; });
    if (same == rig.clips.end())
        rig.clips.push_back(std::move(clip));
    else
        *same = std::move(clip);
}

void PuppetReader::ReadClipLine(const Line& line)
{
    // What the second word means is tried in a fixed order: sprite, then a property, then a move.
    // A move named like a property is therefore never found here.
    std::string_view subject = line.words[0];
    if (subject == "event") {
        clip.events.emplace_back(Number(Word(line, 1)), Word(line, 2));
        clip.length = std::max(clip.length, clip.events.back().first);
        return;
    }
    int part = PartOf(subject);
    std::string_view what = Word(line, 1);
    if (what == "sprite")
        AddPictures(line, part);
    else if (FindProperties(what))
        AddMotion(ReadMotion(line, 1), part, {});
    else if (auto move = moves.find(what); move != moves.end())
        AddMove(line, part, move->second);
    else
        Fail("there is no move and nothing to move called \"" + std::string(what) + "\"");
}

void PuppetReader::AddMove(const Line& line, int part, const Move& move)
{
    Placing placing{0, move.seconds, move.amount, 1};
    for (size_t i = 2; i < line.words.size(); ++i) {
        std::string_view word = line.words[i];
        if (word == "at")
            placing.start = Number(Word(line, ++i));
        else if (word == "for")
            placing.seconds = Number(Word(line, ++i));
        else if (word == "times")
            placing.times = static_cast<int>(Number(Word(line, ++i)));
        else
            placing.amount = Number(word);
    }
    // A move without a length fills the rest of the clip: at 0.4 in a clip of 2.4, two times take
    // 1 second each. This uses givenLength, because clip.length still grows with each line and
    // would make the result depend on their order.
    if (placing.seconds <= 0)
        placing.seconds = (givenLength - placing.start) / static_cast<float>(placing.times);
    if (placing.seconds <= 0)
        Fail("\"" + std::string(line.words[1]) + "\" needs to know how long the clip is");
    for (const Motion& motion : move.motions)
        AddMotion(motion, part, placing);
}

// first is where the property stands: 0 in a move, 1 in a clip, where the part comes before it.
// The first word after it has to be a key, so a motion that is returned has at least one, as
// AddMotion and PuppetChannel::At need.
PuppetReader::Motion PuppetReader::ReadMotion(const Line& line, size_t first) const
{
    const NamedProperties* named = FindProperties(Word(line, first));
    if (!named)
        Fail("there is nothing to move called \"" + std::string(line.words[first]) + "\"");
    Motion motion{named->properties, line.words[first].ends_with('*'), {}};
    // Fails when no key follows.
    Word(line, first + 1);
    for (std::string_view word : std::span(line.words).subspan(first + 1)) {
        // A number is never taken for an ease. Eases and Hold belong to the key before them.
        std::optional<Ease> ease = ToNumber<float>(word) ? std::nullopt : FromText<Ease>(word);
        if ((ease || word == "Hold") && motion.keys.empty())
            Fail("\"" + std::string(word) + "\" has to stand between two keys");
        if (ease) {
            motion.keys.back().ease = *ease;
        } else if (word == "Hold") {
            motion.keys.back().holds = true;
        } else {
            // A word without a colon is a key at time 0, so "alpha 1" sets one value for the whole
            // clip.
            size_t colon = word.find(':');
            bool hasTime = colon != std::string_view::npos;
            motion.keys.push_back({.time = hasTime ? Number(word.substr(0, colon)) : 0,
                                   .values = ReadValues(hasTime ? word.substr(colon + 1) : word, motion)});
        }
    }
    return motion;
}

// One value serves for all properties, or there is one for each, or a colour.
std::vector<float> PuppetReader::ReadValues(std::string_view text, const Motion& motion) const
{
    size_t count = motion.properties.size();
    if (Color color; count == 3 && color.SetText(text))
        return {color.r, color.g, color.b};
    std::vector<float> values;
    // Runs at least once, so that an empty text reaches Number instead of giving no values. For
    // move, "10,20" gives 10 to x and 20 to y, while a single 10 serves both.
    for (std::string_view rest = text; values.empty() || !rest.empty();) {
        size_t comma = std::min(rest.find(','), rest.size());
        values.push_back(Number(rest.substr(0, comma)));
        rest.remove_prefix(std::min(comma + 1, rest.size()));
    }
    if (values.size() == 1)
        values.resize(count, values[0]);
    if (values.size() != count)
        Fail("\"" + std::string(text) + "\" has too many or too few values");
    return values;
}

// Makes one channel for each property. The keys stay in the order of the text and are not sorted
// here, so they have to be written in rising time.
void PuppetReader::AddMotion(const Motion& motion, int part, const Placing& placing)
{
    for (size_t i = 0; i < motion.properties.size(); ++i) {
        PuppetChannel channel{part, motion.properties[i], {}};
        // With a star the value is a distance from rest, times the amount: breathe at 0.03 brings
        // the scale to 1 + 1 * 0.03 = 1.03, hop at 40 brings y to 0 + 1 * 40. Without one it is
        // taken as it is.
        float rest = motion.isStarred ? RestOf(channel.property) : 0;
        float reach = motion.isStarred ? placing.amount : 1;
        for (int round = 0; round < placing.times; ++round)
            for (const Motion::Key& key : motion.keys) {
                // In a move the key times are parts of its length. A key at 0.46 of a hop of 0.75
                // that starts at 0.5 comes at 0.845, and in the second round at 1.595.
                float time = placing.start + (static_cast<float>(round) + key.time) * placing.seconds;
                // A held value is repeated at the time of the next key, so that it stays level and
                // then jumps: 0:0 Hold 0.2:5 becomes 0 at 0, 0 at 0.2 and 5 at 0.2, of which At
                // takes the last.
                if (&key != &motion.keys.front() && (&key - 1)->holds)
                    channel.keys.push_back({time, channel.keys.back().value, key.ease});
                channel.keys.push_back({time, rest + key.values[i] * reach, key.ease});
            }
        clip.length = std::max(clip.length, channel.keys.back().time);
        clip.channels.push_back(std::move(channel));
    }
}

void PuppetReader::AddPictures(const Line& line, int part)
{
    // Goes at least to the third word, so that a line without a picture fails in Word instead of
    // doing nothing.
    for (size_t i = 2; i < std::max<size_t>(line.words.size(), 3); ++i) {
        std::string_view word = Word(line, i);
        size_t colon = word.find(':');
        bool hasTime = colon != std::string_view::npos;
        clip.pictures.push_back(
            {hasTime ? Number(word.substr(0, colon)) : 0, part, std::string(hasTime ? word.substr(colon + 1) : word)});
        clip.length = std::max(clip.length, clip.pictures.back().time);
    }
}

// --- Words

int PuppetReader::PartOf(std::string_view word)
{
    int index = rig.PartIndex(word);
    if (index >= 0)
        return index;
    if (hasParts)
        Fail("there is no part called \"" + std::string(word) + "\"");
    rig.parts.push_back({.name = std::string(word)});
    return static_cast<int>(rig.parts.size()) - 1;
}

float PuppetReader::Number(std::string_view word) const
{
    std::optional<float> number = ToNumber<float>(word);
    if (!number)
        Fail("expected a number instead of \"" + std::string(word) + "\"");
    return *number;
}

std::string_view PuppetReader::Word(const Line& line, size_t index) const
{
    if (index >= line.words.size())
        Fail("something is missing after \"" + std::string(line.words.back()) + "\"");
    return line.words[index];
}

// Relies on ReadSections having set currentLine before it handles a line.
void PuppetReader::Fail(const std::string& message) const
{
    throw std::runtime_error(file + ":" + std::to_string(currentLine) + ": " + message);
}
