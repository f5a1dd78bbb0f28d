/*
 * Shows score and result on a bracket place.
 */
#include "game/events/competitions/cup/WorldCupMatchPlayerController.h"

#include "engine/scene/SceneObject.h"

COMPONENT(WorldCupMatchPlayerController)

void WorldCupMatchPlayerController::SetScore(int score)
{
    // The text is touched only on a change; shownScore starts at -1, so a first 0 is written too.
    if (std::exchange(shownScore, score) != score)
        ScoreText->SetNumber(score);
}

void WorldCupMatchPlayerController::ShowResult(bool isOut, float brightness)
{
    constexpr float Readable = 0.85f;
    LoseObj->SetActive(isOut);
    for (Graphic* graphic : GetAllBelow<Graphic>(true)) {
        // Taken as it is now: dimming twice by 0.5 leaves 0.25.
        const Color color = graphic->GetColor();
        const float light = graphic == NameText.Get() ? std::max(brightness, Readable) : brightness;
        if (!graphic->IsBelow(*LoseObj))
            graphic->SetColor({color.r * light, color.g * light, color.b * light, color.a});
    }
}
