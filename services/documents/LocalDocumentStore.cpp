/*
 * Keeps documents as JSON text in one database table and answers through Replies. Each Fetch or
 * Transact runs as one Session within a database transaction, where the first read of a path lets
 * the neighbours write before the game sees it. The paths that a Transact has written go to Tell,
 * which compares texts and calls the listeners that do not know the new one. Update does the same
 * once a second for the paths listened to.
 */
#include "services/documents/LocalDocumentStore.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "services/Replies.h"
#include "services/documents/DocumentText.h"

namespace {

const std::string Service = "documents";

DocumentStore::Fields FieldsOf(const std::string& text)
{
    // A document without fields is stored as {}, so an empty text can only mean that there is
    // none.
    return text.empty() ? std::nullopt : DocumentStore::Fields(ReadDocument(text));
}

} // namespace

// Within one transaction of the database.
class LocalDocumentStore::Session : public Documents {
public:
    explicit Session(LocalDocumentStore& store) : store(store) {}

    Fields Read(const std::string& path) override
    {
        BringUpToDate(path);
        return FieldsOf(store.Load(path));
    }
    void Write(const std::string& path, const DocumentFields& fields) override
    {
        store.database->Run("INSERT OR REPLACE INTO documents VALUES (?, ?)", {path, WriteDocument(fields)});
        written.insert(path);
    }
    void Delete(const std::string& path) override
    {
        store.database->Run("DELETE FROM documents WHERE path = ?", {path});
        written.insert(path);
    }

    std::set<std::string> written;

private:
    void BringUpToDate(const std::string& path)
    {
        // The neighbours work once for each path in a session. What they read themselves does not
        // call them again, and is not marked as current either, so a later read by the game still
        // does.
        if (isNeighbourAtWork || !current.insert(path).second)
            return;
        isNeighbourAtWork = true;
        for (const auto& neighbour : Neighbours)
            neighbour.what(path, *this);
        isNeighbourAtWork = false;
    }

    LocalDocumentStore& store;
    std::set<std::string> current; // as of now
    bool isNeighbourAtWork = false;
};

LocalDocumentStore::LocalDocumentStore(const std::string& file)
{
    Guarded("Documents cannot be kept", [&] {
        Database::OpenAnyhow(database, file,
                             "CREATE TABLE IF NOT EXISTS documents (path TEXT PRIMARY KEY, fields TEXT) WITHOUT ROWID");
    });
}

std::string LocalDocumentStore::Load(const std::string& path)
{
    const Database::Rows rows = database.value().Run("SELECT fields FROM documents WHERE path = ?", {path});
    return rows.empty() ? "" : std::get<std::string>(rows[0][0]);
}

std::set<std::string> LocalDocumentStore::Run(const Changes& changes)
{
    Session session(*this);
    // value() throws when there is no database; then no written paths come back, and nobody is
    // told of anything.
    database.value().Transact([&] { changes(session); });
    return std::move(session.written);
}

void LocalDocumentStore::Fetch(const std::string& path, Read done)
{
    Replies::Get().Give(Service, [this, path, done = std::move(done)](bool isWell) {
        Fields fields;
        // A read goes through Run as well, because the neighbours may write during it.
        isWell = isWell && Guarded("document " + path,
                                   [&] { Run([&](Documents& documents) { fields = documents.Read(path); }); });
        done(isWell, fields);
    });
}

// Everything happens when the answer is due: a store that cannot be reached changes nothing.
void LocalDocumentStore::Transact(Changes changes, Done done)
{
    Replies::Get().Give(Service, [this, changes = std::move(changes), done = std::move(done)](bool isWell) {
        std::set<std::string> written;
        isWell = isWell && Guarded("documents", [&] { written = Run(changes); });
        // Whoever made the change hears of it before the listeners do.
        if (done)
            done(isWell);
        for (const std::string& path : written)
            Tell(path);
    });
}

std::shared_ptr<void> LocalDocumentStore::Listen(const std::string& path, Listener listener)
{
    auto listening = std::make_shared<Listening>(Listening{path, std::move(listener), std::nullopt});
    listeners.push_back(listening);
    // The next Update looks at once. As told is still unset, the listener then hears the present
    // state, even that there is no document.
    nextLook = 0;
    return listening;
}

void LocalDocumentStore::Update()
{
    constexpr double BetweenLooks = 1;
    std::erase_if(listeners, [](const auto& listening) { return listening.expired(); });
    if (listeners.empty() || Clock::Get().RealTime() < nextLook)
        return;
    nextLook = Clock::Get().RealTime() + BetweenLooks;
    // A set, so that three listeners to one path cost one read.
    std::set<std::string> paths;
    for (const auto& kept : listeners)
        if (const auto listening = kept.lock())
            paths.insert(listening->path);
    for (const std::string& path : paths)
        Fetch(path, [this, path](bool isWell, const Fields&) {
            if (isWell)
                Tell(path);
        });
}

// Whoever knows it already hears nothing.
void LocalDocumentStore::Tell(const std::string& path)
{
    std::optional<std::string> text;
    for (const auto& kept : std::vector(listeners)) // one may leave, or join, meanwhile
        if (const auto listening = kept.lock(); listening && listening->path == path) {
            // Loaded for the first listener that fits, and shared by the rest.
            if (!text)
                text = Load(path);
            // told is replaced before the listener runs, so it is already right if this is reached
            // again meanwhile.
            if (std::exchange(listening->told, text) != text)
                Guarded("listener of " + path, [&] { listening->listener(FieldsOf(*text)); });
        }
}
