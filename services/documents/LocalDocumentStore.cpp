#include "services/documents/LocalDocumentStore.h"

#include "engine/core/Log.h"
#include "services/Replies.h"
#include "services/documents/DocumentText.h"

namespace {

const std::string Service = "documents";

} // namespace

LocalDocumentStore::LocalDocumentStore(const std::string& file)
{
    Guarded("Documents cannot be kept", [&] {
        Database::OpenAnyhow(database, file,
                             "CREATE TABLE IF NOT EXISTS documents (path TEXT PRIMARY KEY, fields TEXT) WITHOUT ROWID");
    });
}

DocumentStore::Fields LocalDocumentStore::Load(const std::string& path)
{
    const Database::Rows rows = database.value().Run("SELECT fields FROM documents WHERE path = ?", {path});
    return rows.empty() ? std::nullopt : Fields(ReadDocument(std::get<std::string>(rows[0][0])));
}

void LocalDocumentStore::Save(const std::string& path, const DocumentFields& fields)
{
    database.value().Run("INSERT OR REPLACE INTO documents VALUES (?, ?)", {path, WriteDocument(fields)});
}

void LocalDocumentStore::Fetch(const std::string& path, Read done)
{
    Replies::Get().Give(Service, [this, path, done = std::move(done)](bool isWell) {
        Fields fields;
        isWell = isWell && Guarded("document " + path, [&] { fields = Load(path); });
        done(isWell, fields);
    });
}

// Everything happens when the answer is due: a store that cannot be reached changes nothing.
void LocalDocumentStore::Write(const std::string& path, std::function<void()> write, Done done)
{
    Replies::Get().Give(Service, [this, path, write = std::move(write), done = std::move(done)](bool isWell) {
        isWell = isWell && Guarded("document " + path, [&] { database.value().Transact(write); });
        if (done)
            done(isWell);
        if (isWell)
            Tell(path);
    });
}

void LocalDocumentStore::Set(const std::string& path, const DocumentFields& fields, Done done)
{
    Write(
        path, [this, path, fields] { Save(path, fields); }, std::move(done));
}

void LocalDocumentStore::Merge(const std::string& path, const DocumentFields& fields, Done done)
{
    Transact(
        path,
        [fields](const Fields& now) {
            DocumentFields merged = fields;
            if (now)
                merged.insert(now->begin(), now->end());
            return merged;
        },
        std::move(done));
}

void LocalDocumentStore::Delete(const std::string& path, Done done)
{
    Write(
        path, [this, path] { database->Run("DELETE FROM documents WHERE path = ?", {path}); }, std::move(done));
}

void LocalDocumentStore::Transact(const std::string& path, Change change, Done done)
{
    Write(
        path,
        [this, path, change = std::move(change)] {
            if (const Fields next = change(Load(path)))
                Save(path, *next);
        },
        std::move(done));
}

std::shared_ptr<void> LocalDocumentStore::Listen(const std::string& path, Listener listener)
{
    auto listening = std::make_shared<Listening>(path, std::move(listener));
    listeners.push_back(listening);
    Fetch(path, [kept = std::weak_ptr(listening)](bool isWell, const Fields& fields) {
        if (auto listening = kept.lock(); listening && isWell)
            listening->listener(fields);
    });
    return listening;
}

void LocalDocumentStore::Tell(const std::string& path)
{
    std::erase_if(listeners, [](const auto& listening) { return listening.expired(); });
    const Fields fields = Load(path);
    for (const auto& kept : std::vector(listeners)) // one may leave, or join, meanwhile
        if (auto listening = kept.lock(); listening && listening->path == path)
            Guarded("listener of " + path, [&] { listening->listener(fields); });
}
