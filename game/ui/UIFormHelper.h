#pragma once

#include "engine/core/Delegate.h"
#include "game/ui/UIForm.h"

#include <functional>
#include <string>

// Makes the instances of forms for the UI manager and takes them back. Exactly one of the two actions is called.
class IUIFormHelper {
public:
    virtual ~IUIFormHelper() = default;
    virtual void CreateUIForm(const std::string& assetAddress, const std::string& logicalFormName,
                              UIFormAction successAction, Action failAction) = 0;
    virtual void ReleaseUIForm(UIForm* form) = 0;
};

// Forms are assets like any others: their layouts come through the resource component.
class DefaultUIFormHelper : public IUIFormHelper {
public:
    void CreateUIForm(const std::string& assetAddress, const std::string& logicalFormName, UIFormAction successAction,
                      Action failAction) override;
    void ReleaseUIForm(UIForm* form) override;
};
