#pragma once

#include "engine/core/Json.h"
#include "game/framework/events/GameEventMessage.h"

#include <functional>
#include <memory>
#include <string>

using ReadDataCallback = std::function<void(GameEventMessage* message)>;

// What all tables have in common, whatever their rows are: they are read from one JSON document each.
class DataTableBase {
public:
    explicit DataTableBase(std::string name) : name(std::move(name)) {}
    virtual ~DataTableBase() = default;

    const std::string& Name() const { return name; }
    std::string FullName() const { return name + "." + name; } // its class, and its name
    bool IsLoading() const { return isLoading; }
    virtual void Shutdown() = 0;

    // Later, with the asset's name and the table; on a failure with the name alone. Whoever takes the message gives it
    // back to its pool.
    void ReadData(const std::string& assetName, ReadDataCallback success, ReadDataCallback failure = nullptr);
    void ReadOnce(const std::string& assetName); // at once; what is missing is missed a single time

private:
    virtual FieldValue Begin() = 0; // something new to read into
    virtual void Keep() = 0;        // in place of what was there
    virtual Value DataAsValue() const = 0;
    bool Take(const std::string& assetName, const std::string& text);

    std::string name;
    bool isLoading = false;
    bool hasTried = false;
};

// A table of the class T, whose members are lists of rows.
template <class T> class IDataTable : public DataTableBase {
public:
    using DataTableBase::DataTableBase;

    T* Data() const { return data.get(); } // null until it was read
    void Shutdown() override { data.reset(); }

private:
    FieldValue Begin() override
    {
        next = std::make_unique<T>();
        return *next;
    }
    void Keep() override { data = std::move(next); }
    Value DataAsValue() const override { return data.get(); }

    std::unique_ptr<T> data;
    std::unique_ptr<T> next;
};
