#pragma once

#include "engine/core/Registry.h"
#include "engine/device/Database.h"
#include "services/documents/DocumentStore.h"

#include <set>
#include <vector>

// Documents in a database on this machine, apart from the player's saves: games that use the same file see each other's
// as soon as they look.
class LocalDocumentStore : public DocumentStore {
public:
    explicit LocalDocumentStore(const std::string& file);

    void Fetch(const std::string& path, Read done) override;
    void Transact(Changes changes, Done done) override;
    std::shared_ptr<void> Listen(const std::string& path, Listener listener) override;
    void Update() override;

    // Nobody else writes here, so the game plays the others. Before a document is read, and once a second while
    // somebody listens to it, they do what they would have done since: nothing runs in the background, and the world is
    // as of now all the same. They find documents as they were left.
    //
    //     REGISTER(LocalDocumentStore::Neighbours, 10, LeagueRivals, [](const std::string& path, Documents& world) { …
    //     })
    using Neighbour = std::function<void(const std::string& path, Documents& documents)>;
    static inline Registry<Neighbour> Neighbours;

private:
    class Session;
    struct Listening {
        std::string path;
        Listener listener;
        std::optional<std::string> told; // the document as text; empty: there was none
    };
    std::string Load(const std::string& path);         // as text; empty: there is none
    std::set<std::string> Run(const Changes& changes); // answers which documents were written
    void Tell(const std::string& path);

    std::optional<Database> database; // none: it cannot be opened
    std::vector<std::weak_ptr<Listening>> listeners;
    double nextLook = 0; // in real time
};
