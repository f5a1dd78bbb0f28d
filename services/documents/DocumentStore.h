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

// Documents that all of a player's devices, and other players, see. Paths are like those of files: "AllUsers/42/Data".
class DocumentStore : public Current<DocumentStore> {
public:
    using Fields = std::optional<DocumentFields>; // none: there is no such document
    using Done = std::function<void(bool isWell)>;
    using Read = std::function<void(bool isWell, const Fields& fields)>;

    virtual ~DocumentStore() = default;

    virtual void Fetch(const std::string& path, Read done) = 0;
    virtual void Set(const std::string& path, const DocumentFields& fields, Done done) = 0;   // in place of all
    virtual void Merge(const std::string& path, const DocumentFields& fields, Done done) = 0; // the others stay
    virtual void Delete(const std::string& path, Done done) = 0;

    // Reads, lets somebody decide, and writes what that gives, with nothing in between. None: nothing is written.
    using Change = std::function<Fields(const Fields& now)>;
    virtual void Transact(const std::string& path, Change change, Done done) = 0;

    // Tells the state there is, and then each change, for as long as the result is kept.
    using Listener = std::function<void(const Fields& fields)>;
    virtual std::shared_ptr<void> Listen(const std::string& path, Listener listener) = 0;
};
