#pragma once

#include "engine/scene/LayoutNode.h"
#include "engine/scene/SceneObject.h"

#include <string>
#include <utility>
#include <vector>

// Puts objects together off the scene, so that no hook runs before all parts are there and all fields are filled.
class LayoutBuilder {
public:
    // What does not fit is noted, with its place in the file, and left out.
    static SceneObject* Build(const LayoutNode& node, std::vector<std::string>& complaints);

    static SceneObject* Copy(const SceneObject& from, std::vector<std::pair<ObjectHandle, Object*>>& copies);
    static Component& Attach(SceneObject& object, const ComponentClass& type);
    static void Adopt(SceneObject& parent, SceneObject& child);
    static void Enter(SceneObject& object, SceneObject& parent); // from here on its hooks run

private:
    static void Place(SceneObject& object, const LayoutNode& node, std::vector<std::string>& complaints);
    static void FillFields(Component& component, const LayoutNode::Part& part, std::vector<std::string>& complaints);
    static void FillReferences(SceneObject& object);
};
