#pragma once

#include "engine/assets/BundleFiles.h"
#include "engine/core/PassingFolder.h"

#include <SDL_filesystem.h>
#include <filesystem>
#include <fstream>
#include <memory>
#include <string_view>

// To be laid over the content by whoever plays for hours and neither looks nor listens: every page of pictures is one
// pixel, and every sound a click. Decoding the real ones would take most of the time.
class LightContent {
public:
    LightContent()
    {
        using namespace std::string_view_literals;
        const auto pixel = "RIFF\x1a\0\0\0WEBPVP8L\x0d\0\0\0\x2f\0\0\0\x10\x07\x10\x11\x11\x88\x88\xfe\x07\0"sv;
        const std::unique_ptr<char, void (*)(void*)> program(SDL_GetBasePath(), SDL_free);
        BundleFiles files;
        for (const auto& entry : std::filesystem::directory_iterator(std::string(program.get()) + "content"))
            if (entry.path().extension() == ".zip")
                files.Mount(entry.path(), BundleFiles::Place::Behind);
        const std::string click = files.Read("sounds/SFX_ClickTileNew.ogg").value();
        for (const std::string& file : files.All())
            if (file.ends_with(".webp"))
                Write(file, pixel);
            else if (file.ends_with(".ogg"))
                Write(file, click);
    }

    const PassingFolder folder;

private:
    void Write(const std::string& file, std::string_view bytes) const
    {
        const std::filesystem::path path = std::filesystem::path(folder.path) / file;
        std::filesystem::create_directories(path.parent_path());
        std::ofstream(path, std::ios::binary) << bytes;
    }
};
