/*
 * Keeps at most one table for each tag and owns them all; the templates in the header turn a class
 * into its tag. Destroying or shutting down drops the content first and then the table itself.
 */
#include "game/data/tables/DataTableManager.h"

MODULE(DataTableManager)

void DataTableManager::Shutdown()
{
    for (const auto& [tag, table] : tables)
        table->Shutdown();
    tables.clear();
}

DataTableBase* DataTableManager::Find(const void* tag) const
{
    const auto found = tables.find(tag);
    return found == tables.end() ? nullptr : found->second.get();
}

DataTableBase& DataTableManager::Add(const void* tag, std::unique_ptr<DataTableBase> table)
{
    // A new tag gets an empty place here, so a filled one means that the table exists already.
    std::unique_ptr<DataTableBase>& place = tables[tag];
    if (place)
        throw std::logic_error("Already exist data table '" + place->FullName() + "'.");
    place = std::move(table);
    return *place;
}

bool DataTableManager::Destroy(const void* tag)
{
    const auto found = tables.find(tag);
    if (found == tables.end())
        return false;
    found->second->Shutdown();
    tables.erase(found);
    return true;
}
