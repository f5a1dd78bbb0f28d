/*
 * Fills a localized label and flies it in a single sequence, which closes the form at its end. The
 * flight is kept so that a new one, or hiding, can stop it.
 */
#include "game/ui/screens/RisingHint.h"

#include "engine/scene/SceneObject.h"
#include "game/framework/language/LocalizedText.h"

void RisingHint::SetWords(const std::string& term, const std::vector<std::string>& args)
{
    LocalizedText& label = *weakHintText->Get<LocalizedText>();
    for (size_t i = 0; i < args.size(); ++i)
        label.SetParameterValue("{" + std::to_string(i) + "}", args[i], false);
    label.SetTerm(term);
}

void RisingHint::Fly()
{
    // The old flight would still close the form in the middle of the new one. It may also have
    // left the text faded, so the colour is set again.
    flight.Kill();
    weakHintText->SetColor(Color());
    root->SetPosition(newStartPos);
    root->SetScale(0);
    // Full size is reached at 0.3 seconds, the rise ends at 1.35 and the form closes then, with
    // the fade, begun at 1.05, not quite through.
    flight = Sequence()
                 .Append(root->ScaleTo(1.1f, 0.15f))
                 .Append(root->ScaleTo(1, 0.15f))
                 .Insert(0.15f, root->MoveYTo(newStartPos.y + 80, 1.2f))
                 .Insert(0.15f + 0.9f, weakHintText->FadeTo(0, 0.5f))
                 .InsertCallback(0.15f + 1.2f, UntilGivenBack([this] { OnClose(); })) // else it is just wanted again
                 .LinkTo(&root->ThisObject());
}
