#pragma once

#include "game/framework/DataNode.h"
#include "game/framework/GameFrameworkModule.h"

// The tree of data nodes. A path is names with ".", "/" or "\" between them, from the root or a node that is given.
class DataNodeManager : public GameFrameworkModule {
public:
    void Update(float, float) override {}
    void Shutdown() override { root.Clear(); }

    DataNode& Root() { return root; }
    bool HasData(std::string_view path) { return GetNode(path); }
    DataNode* GetNode(std::string_view path, DataNode* from = nullptr);
    DataNode& GetOrAddNode(std::string_view path, DataNode* from = nullptr);
    void RemoveNode(std::string_view path, DataNode* from = nullptr);
    void Clear() { root.Clear(); }

private:
    DataNode root{"<Root>"};
};
