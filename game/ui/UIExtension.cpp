/*
 * Shows a short text in a WeakHintMenu. The public functions differ only in the place and in
 * whether the background stays; all of them go through Show.
 */
#include "game/ui/UIExtension.h"

#include "engine/render/Camera.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/screens/WeakHintMenu.h"

namespace {

Vec3 UsualPlace()
{
    // Viewport shares: the middle of the width, 15 percent up from the bottom.
    return Camera::Main().ViewportToWorld({0.5f, 0.15f});
}

void Show(const std::string& content, Vec3 place, const std::vector<std::string>& args, bool disableBG)
{
    const Vec2 startPos = WeakHintMenu::PlaceOf(place);
    // Captures copies, so the action does not depend on the caller's strings when it runs.
    GameManager::UI().ShowUIForm<WeakHintMenu>([=](UIForm& form) {
        auto& toast = static_cast<WeakHintMenu&>(form);
        toast.SetHintText(content, startPos, args);
        if (disableBG)
            toast.DisableBg();
    });
}

} // namespace

void UIExtension::ShowWeakHint(const std::string& content, const std::vector<std::string>& args)
{
    Show(content, UsualPlace(), args, false);
}

void UIExtension::ShowWeakHint(const std::string& content, Vec3 startPos, const std::vector<std::string>& args)
{
    Show(content, startPos, args, false);
}

void UIExtension::ShowWeakHintWithoutBg(const std::string& content, const std::vector<std::string>& args)
{
    Show(content, UsualPlace(), args, true);
}
