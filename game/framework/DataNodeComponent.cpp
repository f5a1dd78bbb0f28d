#include "game/framework/DataNodeComponent.h"

#include "game/framework/GameFrameworkEntry.h"

#include <algorithm>
#include <stdexcept>

MODULE(DataNodeManager)
COMPONENT(DataNodeComponent)

namespace {

constexpr std::string_view Separators = "./\\";

bool IsValidName(std::string_view name)
{
    return !name.empty() && name.find_first_of(Separators) == name.npos;
}

// The next name of a path, or nothing at its end.
std::string_view TakeName(std::string_view& path)
{
    path.remove_prefix(std::min(path.find_first_not_of(Separators), path.size()));
    std::string_view name = path.substr(0, path.find_first_of(Separators));
    path.remove_prefix(name.size());
    return name;
}

} // namespace

DataNode::DataNode(std::string name, DataNode* parent) : name(std::move(name)), parent(parent)
{
    if (!IsValidName(this->name))
        throw std::invalid_argument("Name of data node is invalid.");
}

DataNode* DataNode::GetChild(int index) const
{
    return index >= 0 && index < ChildCount() ? childs[static_cast<size_t>(index)].get() : nullptr;
}

DataNode* DataNode::GetChild(std::string_view childName) const
{
    if (!IsValidName(childName))
        throw std::invalid_argument("Name is invalid.");
    for (const std::unique_ptr<DataNode>& child : childs)
        if (child->name == childName)
            return child.get();
    return nullptr;
}

DataNode& DataNode::GetOrAddChild(std::string_view childName)
{
    if (DataNode* child = GetChild(childName))
        return *child;
    return *childs.emplace_back(std::make_unique<DataNode>(std::string(childName), this));
}

void DataNode::RemoveChild(int index)
{
    if (GetChild(index))
        childs.erase(childs.begin() + index);
}

void DataNode::RemoveChild(std::string_view childName)
{
    if (DataNode* removed = GetChild(childName))
        std::erase_if(childs, [removed](const std::unique_ptr<DataNode>& child) { return child.get() == removed; });
}

void DataNode::Clear()
{
    data = Value();
    childs.clear();
}

DataNode* DataNodeManager::GetNode(std::string_view path, DataNode* from)
{
    DataNode* node = from ? from : &root;
    for (std::string_view name = TakeName(path); node && !name.empty(); name = TakeName(path))
        node = node->GetChild(name);
    return node;
}

DataNode& DataNodeManager::GetOrAddNode(std::string_view path, DataNode* from)
{
    DataNode* node = from ? from : &root;
    for (std::string_view name = TakeName(path); !name.empty(); name = TakeName(path))
        node = &node->GetOrAddChild(name);
    return *node;
}

void DataNodeManager::RemoveNode(std::string_view path, DataNode* from)
{
    DataNode* node = GetNode(path, from);
    if (node && node->Parent())
        node->Parent()->RemoveChild(node->Name());
}

void DataNodeComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    dataNodeManager = &GameFrameworkEntry::GetModule<DataNodeManager>();
}
