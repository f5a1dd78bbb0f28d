/*
 * Builds the calls for a single document on the Transact of the derived store; each lambda holds
 * copies, since it may run later and more than once.
 */
#include "services/documents/DocumentStore.h"

void Documents::Merge(const std::string& path, DocumentFields fields)
{
    // insert leaves alone the names that fields already has, so the new values win: {a: 1} merged
    // into {a: 0, b: 2} gives {a: 1, b: 2}.
    if (const Fields now = Read(path))
        fields.insert(now->begin(), now->end());
    Write(path, fields);
}

void DocumentStore::Set(const std::string& path, const DocumentFields& fields, Done done)
{
    Transact([=](Documents& documents) { documents.Write(path, fields); }, std::move(done));
}

void DocumentStore::Merge(const std::string& path, const DocumentFields& fields, Done done)
{
    Transact([=](Documents& documents) { documents.Merge(path, fields); }, std::move(done));
}

void DocumentStore::Delete(const std::string& path, Done done)
{
    Transact([=](Documents& documents) { documents.Delete(path); }, std::move(done));
}

void DocumentStore::Transact(const std::string& path, Change change, Done done)
{
    Transact(
        [path, change = std::move(change)](Documents& documents) {
            if (const Fields next = change(documents.Read(path)))
                documents.Write(path, *next);
        },
        std::move(done));
}
