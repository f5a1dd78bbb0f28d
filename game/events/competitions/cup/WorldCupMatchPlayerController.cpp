#include "game/events/competitions/cup/WorldCupMatchPlayerController.h"

#include "engine/scene/SceneObject.h"

COMPONENT(WorldCupMatchPlayerController)

void WorldCupMatchPlayerController::SetScore(int score)
{
    if (std::exchange(shownScore, score) != score)
        ScoreText->SetNumber(score);
}

void WorldCupMatchPlayerController::ShowResult(bool isOut, float brightness)
{
    LoseObj->SetActive(isOut);
    for (Graphic* graphic : GetAllBelow<Graphic>(true)) {
        const Color color = graphic->GetColor();
        if (!graphic->IsBelow(*LoseObj))
            graphic->SetColor({color.r * brightness, color.g * brightness, color.b * brightness, color.a});
    }
}
