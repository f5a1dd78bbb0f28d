#pragma once

#include "engine/bundles/AssetName.h"
#include "engine/bundles/BundleCatalog.h"
#include "engine/core/Current.h"
#include "engine/core/Delegate.h"
#include "engine/render/Sprite.h"

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Everything that was baked from content/, by name: a sprite as "Atlas[Sprite]" or plain, everything else by the name
// of its file. Bundles are archives that are mounted as they are; a folder laid over them may replace single files.
// Whatever is missing is logged once and comes back empty, and the game goes on.
class Assets : public Current<Assets> {
public:
    Assets();
    ~Assets();

    void Open(const std::string& folder);         // the catalog, and the bundles that are in the build
    void MountInFront(const std::string& folder); // shaped like content/
    bool MountBundle(const std::string& file);    // one that was downloaded; false, with a message, when it is broken
    void UnmountBundle(const std::string& file);
    std::vector<std::string> TakeDamaged(); // bundles in which damage was found since the last time
    const BundleCatalog& Catalog() const { return catalog; }
    const std::string& Folder() const { return folder; }

    bool Has(std::string_view key) const;
    bool Has(AssetKind kind, std::string_view key) const;
    std::optional<AssetKind> KindOf(std::string_view key) const;
    std::vector<std::string> Keys(AssetKind kind) const;

    Sprite LoadSprite(std::string_view key);
    std::string LoadText(AssetKind kind, std::string_view key); // layouts, texts, data, clips …; on any thread
    // Shared while somebody has it; on any thread.
    std::shared_ptr<const std::string> LoadData(AssetKind kind, std::string_view key);

    bool IsReady(std::string_view spriteKey) const; // LoadSprite would find its page in memory

    // Decodes a sprite's page beside the game, so that LoadSprite finds it ready; done is called in a later Update.
    void Prepare(std::string_view spriteKey, Action done);
    void Prepare(const std::vector<std::string>& spriteKeys, Action done); // when all are there
    void DoBeside(Action work, Action done); // likewise: work on another thread, and then done in a later Update
    void Update();
    void FinishLoading(); // waits for what was asked for; the next Update tells of it
    void UnloadUnused();  // pages that no sprite refers to any more
    int LoadedPages() const;

private:
    struct Loaded;
    Loaded& Index() const;

    std::unique_ptr<Loaded> loaded;
    BundleCatalog catalog;
    std::string folder;
};
