#pragma once

#include "game/data/tables/DataTable.h"
#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/GameFrameworkModule.h"
#include "game/framework/PerGame.h"

#include <map>

// The module behind the tables: one of each class, kept for the whole run.
class DataTableManager : public GameFrameworkModule {
public:
    void Update(float, float) override {}
    void Shutdown() override;

    int Count() const { return static_cast<int>(tables.size()); }
    template <class T> bool HasDataTable() const { return Find(&TagOf<T>); }
    template <class T> IDataTable<T>* GetDataTable() const { return static_cast<IDataTable<T>*>(Find(&TagOf<T>)); }
    template <class T> IDataTable<T>& CreateDataTable()
    {
        return static_cast<IDataTable<T>&>(Add(&TagOf<T>, std::make_unique<IDataTable<T>>(ClassOf<T>().name)));
    }
    template <class T> bool DestroyDataTable() { return Destroy(&TagOf<T>); }

    // The table's content. Whoever asks before the start has come to it reads it at once.
    template <class T> T& DataOf()
    {
        IDataTable<T>* table = GetDataTable<T>();
        if (!table)
            table = &CreateDataTable<T>();
        if (!table->Data())
            table->ReadOnce(AssetOf<T>());
        static PerGame<T> none; // the asset is missing, which was said
        return table->Data() ? *table->Data() : *none;
    }

private:
    // It is called like its class, unless that knows better.
    template <class T> static std::string AssetOf()
    {
        if constexpr (requires { T::AssetName(); })
            return T::AssetName();
        else
            return ClassOf<T>().name;
    }
    DataTableBase* Find(const void* tag) const;
    DataTableBase& Add(const void* tag, std::unique_ptr<DataTableBase> table);
    bool Destroy(const void* tag);

    std::map<const void*, std::unique_ptr<DataTableBase>> tables;
};

// The base of a table's class, by which everybody reads it: DTLevelID::Get().GetLevelData(12).
template <class Self> struct Table {
    static Self& Get() { return GameFrameworkEntry::GetModule<DataTableManager>().DataOf<Self>(); }
};
