/*
 * Pops a head up from 0.6 of its size, then fades its words in while they swing upright.
 */
#include "game/events/competitions/duel/PkSpeech.h"

#include "engine/scene/SceneObject.h"

Routine BeginToSpeak(Ref<SceneObject> head, Ref<Group> words)
{
    words->SetAlpha(0);
    head->SetScale(0.6f);
    co_await head->ScaleTo(1, 0.15f).Ease(Ease::OutBack);
    words->SetRotation(30);
    words->FadeTo(1, 0.1f);
    co_await words->RotateTo(0, 0.15f).Ease(Ease::OutBack);
}
