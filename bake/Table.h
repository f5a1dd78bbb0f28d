#pragma once

#include <filesystem>
#include <string>
#include <vector>

// A line of a table, its fields divided by tabs, and where it stands, for complaints.
struct TableRow {
    std::vector<std::string> fields;
    std::string place;

    std::string Field(size_t index) const { return index < fields.size() ? fields[index] : ""; } // "" beyond the last
};

std::vector<std::string> Split(const std::string& text, const std::string& separator);

// Without empty lines and those that begin with "#". Throws when a line has fewer fields than it needs.
std::vector<TableRow> ReadTable(const std::filesystem::path& file, size_t neededFields);
