#pragma once

#include <fstream>
#include <sstream>
#include <string>
#include <vector>

// The blocks of a document that are marked as being in this language, so that tests can keep them true.
inline std::vector<std::string> ExamplesIn(const std::string& file, const std::string& language)
{
    std::ifstream stream(file);
    std::stringstream text;
    text << stream.rdbuf();
    std::vector<std::string> examples;
    std::string all = text.str();
    for (size_t at = all.find("```" + language + "\n"); at != std::string::npos;
         at = all.find("```" + language + "\n", at + 1)) {
        size_t begin = all.find('\n', at) + 1;
        examples.push_back(all.substr(begin, all.find("```", begin) - begin));
    }
    return examples;
}
