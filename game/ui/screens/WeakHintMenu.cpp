#include "game/ui/screens/WeakHintMenu.h"

#include "engine/scene/SceneObject.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/GameUIComponent.h"

FORM(WeakHintMenu)

void WeakHintMenu::SetHintText(const std::string& content, Vec2 startPos, const std::vector<std::string>& args)
{
    LocalizedText& label = *weakHintText->Get<LocalizedText>();
    for (size_t i = 0; i < args.size(); ++i)
        label.SetParameterValue("{" + std::to_string(i) + "}", args[i], false);
    label.SetTerm(content);
    newStartPos = {0, startPos.y};
    root->SetPosition(startPos);
}

void WeakHintMenu::OnReset()
{
    rawImage->SetEnabled(true);
    root->SetActive(false);
    flight.Kill();
    weakHintText->SetColor(Color());
    root->SetPosition(newStartPos);
    SimpleForm::OnReset();
}

void WeakHintMenu::OnShow(UIFormAction showSuccessAction, const Value& userData)
{
    OnReset();
    root->SetScale(0);
    root->SetActive(true);
    flight = Sequence()
                 .Append(root->ScaleTo(1.1f, 0.15f))
                 .Append(root->ScaleTo(1, 0.15f))
                 .Insert(0.15f, root->MoveYTo(newStartPos.y + 80, 1.2f))
                 .Insert(0.15f + 0.9f, weakHintText->FadeTo(0, 0.5f))
                 .InsertCallback(0.15f + 1.2f, [this] { GameManager::UI().HideUIForm(this); })
                 .LinkTo(&root->ThisObject());
    SimpleForm::OnShow(std::move(showSuccessAction), userData);
}

void WeakHintMenu::OnHide(Action hideSuccessAction, const Value& userData)
{
    OnReset();
    SimpleForm::OnHide(std::move(hideSuccessAction), userData);
}

void WeakHintMenu::OnRelease()
{
    flight.Kill();
    SimpleForm::OnRelease();
}
