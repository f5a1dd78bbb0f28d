/*
 * Moves the layers around the map in and out and lays out the columns at its sides. An edge group
 * gets its Way from the subclass and tweens along it, killing the tweens of the move before, so
 * that showing and hiding can cut each other short.
 */
#include "game/meta/map/MapGroups.h"

#include "game/ui/GameUIComponent.h"

#include <algorithm>

COMPONENT(MapTopUIManager)
COMPONENT(MapSliderUIManager)
COMPONENT(MapLeftUIManager)
COMPONENT(MapRightUIManager)

void ShowMapLayers(bool areShown)
{
    // A name without a group is passed over.
    for (const char* name : {"Area1", "Area2", "Area3", "Area4", "Area5", "LeftUI", "RightUI", "SliderUI", "TopUI"})
        if (UIGroup* layer = GameManager::UI().GetUIGroup(name))
            areShown ? layer->OnShow() : layer->OnHide(false);
}

void MapEdgeUIGroup::OnShow()
{
    const Way way = OwnWay();
    KillTweens();
    Sequence().Wait(way.delay).Append(MoveTo(way.beyond, way.coming)).Append(MoveTo({}, way.coming)).OwnedBy(this);
}

void MapEdgeUIGroup::OnHide(bool skipAnim)
{
    const Way way = OwnWay();
    KillTweens();
    // A Way with mayJump off slides out even when the animation is to be skipped.
    if (skipAnim && way.mayJump)
        SetPosition(way.away);
    else
        MoveTo(way.away, way.leaving);
}

// On short screens more than four stand closer.
void MapColumnUIGroup::RefreshLayout()
{
    constexpr Vec2 First{72.4f, -580};
    constexpr float TallScreen = 1920.0f / 1080;
    std::vector<UIForm*> forms = GetAllUIForms();
    std::ranges::sort(forms, {}, &UIForm::SerialId);
    // Five forms in a group of 1080 by 1800 are tight and stand at -580, -795, -1010, -1225 and
    // -1440.
    const bool isTight = forms.size() > 4 && Size().y <= Size().x * TallScreen;
    const float step = isTight ? -215 : -229;
    for (float y = First.y; UIForm * form : forms) {
        form->SetAnchors({Side() < 0 ? 0.0f : 1.0f, 1}, {Side() < 0 ? 0.0f : 1.0f, 1});
        form->SetPosition({First.x * -Side(), y});
        form->SetScale(isTight ? 0.95f : 1);
        y += step;
    }
}

// The sixth is one too many, and some can wait.
void MapRightUIManager::RefreshLayout()
{
    constexpr int Most = 5;
    constexpr const char* canHideEntranceNames[] = {"NewPlayerPackageEntrance"};
    // With six forms the first one found by name is hidden, and this call places nothing. If none
    // is found, all are laid out.
    if (UIFormCount() > Most)
        for (const char* name : canHideEntranceNames)
            if (UIForm* form = GetUIForm(name))
                return GameManager::UI().HideUIForm(form);
    MapColumnUIGroup::RefreshLayout();
}
