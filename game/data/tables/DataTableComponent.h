/*
 * Passes requests for tables on to the manager and keeps no table itself, so WhenCreated has to
 * run before any of them.
 */
#pragma once

#include "game/data/tables/DataTableManager.h"
#include "game/framework/GameFrameworkComponent.h"

// GameManager::DataTable(): the tables that designers write.
class DataTableComponent : public GameFrameworkComponent {
public:
    template <class T> bool HasDataTable() const { return manager->HasDataTable<T>(); }
    template <class T> IDataTable<T>* GetDataTable() const { return manager->GetDataTable<T>(); } // null: none yet
    // Throws when the class already has a table.
    template <class T> IDataTable<T>& CreateDataTable() { return manager->CreateDataTable<T>(); }
    // False when there was none; otherwise pointers to the table end here.
    template <class T> bool DestroyDataTable() { return manager->DestroyDataTable<T>(); }

protected:
    void WhenCreated() override;

private:
    DataTableManager* manager = nullptr;

    FIELDS(DataTableComponent, GameFrameworkComponent)
};
