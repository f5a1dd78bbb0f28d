#include "services/documents/LocalDocumentStore.h"

#include "engine/core/Log.h"
#include "services/Replies.h"
#include "services/documents/DocumentText.h"

#include <sqlite3.h>

namespace {

const std::string Service = "documents";

} // namespace

struct LocalDocumentStore::Database {
    sqlite3* handle = nullptr;

    explicit Database(const std::string& file)
    {
        if (sqlite3_open(file.c_str(), &handle) != SQLITE_OK || sqlite3_busy_timeout(handle, 2000) != SQLITE_OK ||
            !Run("PRAGMA journal_mode = WAL") ||
            !Run("CREATE TABLE IF NOT EXISTS documents (path TEXT PRIMARY KEY, fields TEXT) WITHOUT ROWID"))
            LogError("Documents cannot be kept: " + std::string(sqlite3_errmsg(handle)));
    }
    ~Database() { sqlite3_close(handle); }

    bool Run(const char* sql) { return sqlite3_exec(handle, sql, nullptr, nullptr, nullptr) == SQLITE_OK; }

    // One statement with up to two texts in it; takes the first column of its first row.
    bool Step(const char* sql, const std::string& path, const std::string* fields = nullptr,
              std::optional<std::string>* result = nullptr)
    {
        sqlite3_stmt* statement = nullptr;
        sqlite3_prepare_v2(handle, sql, -1, &statement, nullptr);
        sqlite3_bind_text(statement, 1, path.data(), static_cast<int>(path.size()), SQLITE_STATIC);
        if (fields)
            sqlite3_bind_text(statement, 2, fields->data(), static_cast<int>(fields->size()), SQLITE_STATIC);
        const int state = sqlite3_step(statement);
        if (state == SQLITE_ROW && result)
            *result = std::string(reinterpret_cast<const char*>(sqlite3_column_text(statement, 0)),
                                  static_cast<size_t>(sqlite3_column_bytes(statement, 0)));
        sqlite3_finalize(statement);
        return state == SQLITE_ROW || state == SQLITE_DONE;
    }

    Fields Load(const std::string& path)
    {
        std::optional<std::string> text;
        if (!Step("SELECT fields FROM documents WHERE path = ?", path, nullptr, &text))
            throw std::runtime_error(sqlite3_errmsg(handle));
        return text ? Fields(ReadDocument(*text)) : std::nullopt;
    }

    bool Save(const std::string& path, const DocumentFields& fields)
    {
        const std::string text = WriteDocument(fields);
        return Step("INSERT OR REPLACE INTO documents VALUES (?, ?)", path, &text);
    }
};

LocalDocumentStore::LocalDocumentStore(const std::string& file) : database(std::make_unique<Database>(file)) {}
LocalDocumentStore::~LocalDocumentStore() = default;

void LocalDocumentStore::Fetch(const std::string& path, Read done)
{
    Replies::Get().Give(Service, [this, path, done = std::move(done)](bool isWell) {
        Fields fields;
        isWell = isWell && Guarded("document " + path, [&] { fields = database->Load(path); });
        done(isWell, fields);
    });
}

// Everything happens when the answer is due: a store that cannot be reached changes nothing.
void LocalDocumentStore::Write(const std::string& path, std::function<bool()> write, Done done)
{
    Replies::Get().Give(Service, [this, path, write = std::move(write), done = std::move(done)](bool isWell) {
        bool isWritten = false;
        if (isWell)
            Guarded("document " + path, [&] {
                database->Run("BEGIN IMMEDIATE");
                isWritten = write();
                isWritten = database->Run(isWritten ? "COMMIT" : "ROLLBACK") && isWritten;
            });
        if (isWell && !isWritten)
            database->Run("ROLLBACK"); // whatever is left of one that threw
        if (done)
            done(isWritten);
        if (isWritten)
            Tell(path);
    });
}

void LocalDocumentStore::Set(const std::string& path, const DocumentFields& fields, Done done)
{
    Write(
        path, [this, path, fields] { return database->Save(path, fields); }, std::move(done));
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
        path, [this, path] { return database->Step("DELETE FROM documents WHERE path = ?", path); }, std::move(done));
}

void LocalDocumentStore::Transact(const std::string& path, Change change, Done done)
{
    Write(
        path,
        [this, path, change = std::move(change)] {
            const Fields next = change(database->Load(path));
            return !next || database->Save(path, *next);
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
    const Fields fields = database->Load(path);
    for (const auto& kept : std::vector(listeners)) // one may leave, or join, meanwhile
        if (auto listening = kept.lock(); listening && listening->path == path)
            Guarded("listener of " + path, [&] { listening->listener(fields); });
}
