#pragma once

#include <filesystem>
#include <string>

// A small content folder of our own and what the baker makes of it. Gone with the test.
class ContentOfOurOwn {
public:
    ContentOfOurOwn();
    ~ContentOfOurOwn();

    void Write(const std::string& path, const std::string& text) const; // below the content folder
    void Remove(const std::string& path) const;
    bool Bake(); // false: it failed; Said() tells why
    const std::string& Said() const { return said; }
    std::string File(const std::string& name) const { return (root / "baked" / name).string(); }

    const std::filesystem::path root;

private:
    std::string said;
};
