#pragma once

#include "game/framework/DataNodeManager.h"
#include "game/framework/GameFrameworkComponent.h"
#include "game/framework/Log.h"

// GameManager::DataNode(): what features tell each other within one run, such as the level shown last. Nothing of it is
// saved.
class DataNodeComponent : public GameFrameworkComponent {
public:
    bool HasData(std::string_view path) const { return dataNodeManager->HasData(path); }
    template <class T> T GetData(std::string_view path, T fallback) const
    {
        if (const DataNode* node = dataNodeManager->GetNode(path))
            return node->GetData().Or(std::move(fallback));
        Log::Info("Data node is not exist,Path is {0}", path);
        return fallback;
    }
    void SetData(std::string_view path, Value data) { dataNodeManager->GetOrAddNode(path).SetData(std::move(data)); }
    void RemoveNode(std::string_view path) { dataNodeManager->RemoveNode(path); }
    void Clear() { dataNodeManager->Clear(); }

protected:
    void WhenCreated() override;

private:
    DataNodeManager* dataNodeManager = nullptr;
    FIELDS(DataNodeComponent, GameFrameworkComponent)
};
