#pragma once

#include "engine/core/Value.h"
#include "game/framework/GameFrameworkComponent.h"
#include "game/framework/GameFrameworkModule.h"
#include "game/framework/Log.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

// A named value with named values below it.
class DataNode {
public:
    explicit DataNode(std::string name, DataNode* parent = nullptr);

    const std::string& Name() const { return name; }
    std::string FullName() const { return (parent ? parent->name + "." : "") + name; }
    DataNode* Parent() const { return parent; }
    int ChildCount() const { return static_cast<int>(childs.size()); }
    const Value& GetData() const { return data; }
    void SetData(Value value) { data = std::move(value); }
    DataNode* GetChild(int index) const;
    DataNode* GetChild(std::string_view childName) const;
    DataNode& GetOrAddChild(std::string_view childName);
    void RemoveChild(int index);
    void RemoveChild(std::string_view childName);
    void Clear();

private:
    std::string name;
    Value data;
    DataNode* parent;
    std::vector<std::unique_ptr<DataNode>> childs; // in the order in which they came
};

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
