/*
 * Makes form instances from a layout's address and gives them back to the resource component.
 * Creation ends in a callback: successAction with the form, or a logged error and failAction.
 */
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/ui/UIFormHelper.h"
#include "game/ui/UIManager.h"

void DefaultUIFormHelper::CreateUIForm(const std::string& assetAddress, const std::string& logicalFormName,
                                       UIFormAction successAction, Action failAction)
{
    // Captures by value, since the callbacks that use it may run after CreateUIForm has returned.
    auto fail = [=](const std::string& message) {
        Log::Error("Create UI form loadKey={0} logical={1} fail.Message: {2}", assetAddress, logicalFormName, message);
        if (failAction)
            failAction();
    };
    GameManager::Resource().InstantiateAsync(
        assetAddress, nullptr,
        [=](SceneObject& instance) {
            if (UIForm* form = instance.Get<UIForm>())
                return successAction(*form);
            // Nobody else has been given this instance, so it is released here before the failure
            // is reported.
            GameManager::Resource().ReleaseInstance(&instance);
            fail("the layout's root is no form");
        },
        [=](LoadResourceStatus, const std::string& message) { fail(message); });
}

void DefaultUIFormHelper::ReleaseUIForm(UIForm* form)
{
    if (!form)
        return;
    // A copy, because the warning below needs the name even if the release fails halfway.
    std::string name = form->UIFormName();
    try {
        UIManager::LogUIRecycleStatic(Format("Helper.ReleaseInstance name={0} serial={1}", name, form->SerialId()));
        GameManager::Resource().ReleaseInstance(&form->ThisObject());
    } catch (const std::exception& error) {
        Log::Warning("[UIRecycle] Helper.ReleaseInstance failed name=" + name + " msg=" + error.what());
    }
}
