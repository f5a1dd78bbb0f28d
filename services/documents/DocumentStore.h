#pragma once

#include "engine/core/Current.h"
#include "engine/core/Value.h"

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>

// A document's fields: whole numbers, fractions, truth values, texts, and maps of such one level deep.
using DocumentFields = std::map<std::string, Value>;

// What a field holds, or the usual when there is no such field. One that holds something else is an error and thrown:
// a number that cannot be read is not 0.
template <class T> T FieldOf(const DocumentFields& fields, const std::string& name, T usual = T())
{
    const auto found = fields.find(name);
    return found == fields.end() ? usual : found->second.As<T>();
}

// Several documents with nothing in between: they are as of now, and what is written counts together or not at all.
class Documents {
public:
    using Fields = std::optional<DocumentFields>; // none: there is no such document

    virtual Fields Read(const std::string& path) = 0;
    virtual void Write(const std::string& path, const DocumentFields& fields) = 0; // in place of all
    virtual void Delete(const std::string& path) = 0;
    void Merge(const std::string& path, DocumentFields fields); // the others stay

protected:
    ~Documents() = default;
};

// Documents that all of a player's devices, and other players, see. Paths are like those of files: "AllUsers/42/Data".
class DocumentStore : public Current<DocumentStore> {
public:
    using Fields = Documents::Fields;
    using Done = std::function<void(bool isWell)>;
    using Read = std::function<void(bool isWell, const Fields& fields)>;

    virtual ~DocumentStore() = default;

    virtual void Fetch(const std::string& path, Read done) = 0;

    // Lets somebody read and write. Whoever throws changes nothing. It may be called again when others were faster.
    using Changes = std::function<void(Documents& documents)>;
    virtual void Transact(Changes changes, Done done) = 0;

    // Tells the state there is, and then each change, for as long as the result is kept.
    using Listener = std::function<void(const Fields& fields)>;
    virtual std::shared_ptr<void> Listen(const std::string& path, Listener listener) = 0;

    virtual void Update() {} // each frame

    // --- A single document
    void Set(const std::string& path, const DocumentFields& fields, Done done);
    void Merge(const std::string& path, const DocumentFields& fields, Done done);
    void Delete(const std::string& path, Done done);
    using Change = std::function<Fields(const Fields& now)>; // none: nothing is written
    void Transact(const std::string& path, Change change, Done done);
};
