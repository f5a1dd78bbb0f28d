/*
 * Walks paths through the tree of nodes, one name at a time, either from a given node or from the
 * root. TakeName cuts the names off, and the methods differ in what they do where a name is
 * missing: GetNode gives null and GetOrAddNode creates the node.
 */
#include "game/framework/DataNodeManager.h"

#include "game/framework/GameFrameworkEntry.h"

#include <algorithm>

MODULE(DataNodeManager)

namespace {

// The next name of a path, or nothing at its end.
std::string_view TakeName(std::string_view& path)
{
    constexpr std::string_view Separators = "./\\";
    // Leading separators are skipped, so "/a//b" gives "a", then "b", then an empty name. With
    // only separators left the search gives npos, and the min turns that into the whole length, as
    // a prefix longer than the view must not be removed.
    path.remove_prefix(std::min(path.find_first_not_of(Separators), path.size()));
    std::string_view name = path.substr(0, path.find_first_of(Separators));
    path.remove_prefix(name.size());
    return name;
}

} // namespace

DataNode* DataNodeManager::GetNode(std::string_view path, DataNode* from)
{
    // An empty path has no names to follow and gives the starting node itself.
    DataNode* node = from ? from : &root;
    for (std::string_view name = TakeName(path); node && !name.empty(); name = TakeName(path))
        node = node->GetChild(name);
    return node;
}

DataNode& DataNodeManager::GetOrAddNode(std::string_view path, DataNode* from)
{
    DataNode* node = from ? from : &root;
    // Names from TakeName are never empty here and hold no separator, so the name check in
    // DataNode does not throw.
    for (std::string_view name = TakeName(path); !name.empty(); name = TakeName(path))
        node = &node->GetOrAddChild(name);
    return *node;
}

void DataNodeManager::RemoveNode(std::string_view path, DataNode* from)
{
    DataNode* node = GetNode(path, from);
    // The root has no parent and therefore cannot be removed, only cleared.
    if (node && node->Parent())
        node->Parent()->RemoveChild(node->Name());
}
