#pragma once

#include "engine/core/Geometry.h"

#include <string>
#include <vector>

class UIForm;

// Opens the toast with a few words: a term, and what fills its gaps.
//
//     UIExtension::ShowWeakHint("Card.NotEnoughStars", Buy_Btn->WorldPosition());
class UIExtension {
public:
    static void ShowWeakHint(const std::string& content, const std::vector<std::string>& args = {});
    static void ShowWeakHint(const std::string& content, Vec3 startPos, const std::vector<std::string>& args = {});
    static void ShowWeakHintWithoutBg(const std::string& content, const std::vector<std::string>& args = {});
};
