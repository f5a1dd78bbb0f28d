/*
 * Declares a tree node that carries a Value and owns the nodes below it. Lookups return plain
 * pointers or references into the tree, which the caller does not own and which end with the node.
 * Children are reached by index or by name, and new ones come only from GetOrAddChild, which also
 * sets their parent.
 */
#pragma once

#include "engine/core/Value.h"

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
    // Not owned, and null for the top of a tree. It stays valid because a parent destroys its
    // children before it is gone itself.
    DataNode* parent;
    std::vector<std::unique_ptr<DataNode>> childs; // in the order in which they came
};
