#pragma once

#include "engine/scene/LayoutNode.h"
#include "engine/scene/SceneObject.h"

#include <memory>
#include <string>
#include <vector>

// Puts objects together off the scene, so that no hook runs before all parts are there and all fields are filled.
class LayoutBuilder {
public:
    std::unique_ptr<SceneObject> Build(const LayoutNode& root);

    std::vector<std::string> complaints; // about values that do not fit, each with its place

private:
    void FillObject(SceneObject& object, const LayoutNode& node);
    void FillFields(Component& component, const LayoutNode::Part& part);
    static void FillReferences(SceneObject& object);
};
