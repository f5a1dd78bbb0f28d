#pragma once

#include "engine/motion/PuppetClip.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

// Reads a puppet's text. Lines belong to the last line that stands further left; a wrong word is an error that names
// the file, the line and the word.
class PuppetReader {
public:
    PuppetReader(std::string_view text, std::string_view name);
    PuppetRig Read();

private:
    struct Line {
        int number = 0;
        int indent = 0;
        std::vector<std::string_view> words;
    };
    // A row of keys as it is written: "turn* 0:0 OutBack 0.3:1".
    struct Motion {
        struct Key {
            float time = 0;
            std::vector<float> values;
            Ease ease = Ease::InOutSine;
            bool holds = false; // until the next
        };
        std::vector<PuppetProperty> properties;
        bool isStarred = false;
        std::vector<Key> keys;
    };
    struct Move {
        float amount = 1;
        float seconds = 0;
        std::vector<Motion> motions;
    };
    // Where on the clip's time the keys come to lie, and how far the starred ones reach.
    struct Placing {
        float start = 0;
        float seconds = 1;
        float amount = 1;
        int times = 1;
    };

    static std::vector<Line> Split(std::string_view text);
    void ReadSections(const std::vector<Line>& lines);
    void ReadPart(const Line& line);
    void ReadAttributes(PuppetPart& part, const Line& line);
    void ReadSkin(const std::string& skin, const Line& line);
    void BeginClip(const Line& line);
    void ReadClipLine(const Line& line);
    void EndClip();
    void AddMove(const Line& line, int part, const Move& move);
    Motion ReadMotion(const Line& line, size_t first) const;
    std::vector<float> ReadValues(std::string_view text, const Motion& motion) const;
    void AddMotion(const Motion& motion, int part, const Placing& placing);
    void AddPictures(const Line& line, int part);

    int PartOf(std::string_view word);
    float Number(std::string_view word) const;
    std::string_view Word(const Line& line, size_t index) const;
    [[noreturn]] void Fail(const std::string& message) const;

    std::string file;
    std::vector<Line> source;
    PuppetRig rig;
    PuppetClip clip;
    float givenLength = 0;
    bool hasParts = false;                  // if not, whatever is moved is a part
    std::vector<std::pair<int, int>> above; // indent and part of the lines further left
    std::map<std::string, Move, std::less<>> moves;
    int currentLine = 0;
};
