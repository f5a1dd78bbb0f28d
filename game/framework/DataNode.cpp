/*
 * Builds and takes apart a tree in which each node owns its children and points back to its
 * parent. Names are checked on the way in and again on each lookup by name, so that no node has a
 * name that a path could not reach. A missing child gives null, while an invalid name throws.
 */
#include "game/framework/DataNode.h"

#include <stdexcept>

namespace {

bool IsValidName(std::string_view name)
{
    // The three characters are those that separate names in a path. A name such as "a.b" would be
    // read as two names and its node never found.
    return !name.empty() && name.find_first_of("./\\") == name.npos;
}

} // namespace

DataNode::DataNode(std::string name, DataNode* parent) : name(std::move(name)), parent(parent)
{
    // The member is checked, as the parameter of the same name has already been moved from.
    if (!IsValidName(this->name))
        throw std::invalid_argument("Name of data node is invalid.");
}

DataNode* DataNode::GetChild(int index) const
{
    // An index below zero or past the end gives null, and RemoveChild relies on that for its own
    // check.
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
    // Children are held by pointer, so the reference that is returned stays good when the list
    // grows. It ends when the child is removed or its parent cleared.
    return *childs.emplace_back(std::make_unique<DataNode>(std::string(childName), this));
}

void DataNode::RemoveChild(int index)
{
    // The whole branch below the child goes with it, and the children behind it move down by one
    // index.
    if (GetChild(index))
        childs.erase(childs.begin() + index);
}

void DataNode::RemoveChild(std::string_view childName)
{
    // The child is found first and then compared by address. The name that is passed may be the
    // child's own, as it is from DataNodeManager::RemoveNode, and must not be read once the child
    // is gone.
    if (DataNode* removed = GetChild(childName))
        std::erase_if(childs, [removed](const std::unique_ptr<DataNode>& child) { return child.get() == removed; });
}

void DataNode::Clear()
{
    // Name and parent stay, so a cleared node, such as the root, can be used on.
    data = Value();
    childs.clear();
}
