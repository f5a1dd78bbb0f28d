#pragma once

#include "engine/device/Database.h"
#include "services/documents/DocumentStore.h"

#include <vector>

// Documents in a database on this machine, apart from the player's saves: games that use the same file see each other's
// as soon as they look.
class LocalDocumentStore : public DocumentStore {
public:
    explicit LocalDocumentStore(const std::string& file);

    void Fetch(const std::string& path, Read done) override;
    void Set(const std::string& path, const DocumentFields& fields, Done done) override;
    void Merge(const std::string& path, const DocumentFields& fields, Done done) override;
    void Delete(const std::string& path, Done done) override;
    void Transact(const std::string& path, Change change, Done done) override;
    std::shared_ptr<void> Listen(const std::string& path, Listener listener) override;

private:
    struct Listening {
        std::string path;
        Listener listener;
    };
    Fields Load(const std::string& path);
    void Save(const std::string& path, const DocumentFields& fields);
    void Tell(const std::string& path);
    void Write(const std::string& path, std::function<void()> write, Done done);

    std::optional<Database> database; // none: it cannot be opened
    std::vector<std::weak_ptr<Listening>> listeners;
};
