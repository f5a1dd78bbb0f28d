#pragma once

#include "engine/core/Ref.h"
#include "game/flow/StepTasks.h"
#include "game/framework/ProcedureBase.h"

#include <string>
#include <vector>

class Placed;
class UIForm;

// Prepares the map behind the splash or the level, and then shows it at once. A new player may be told the opening
// story first. Whatever cannot be had, the player reaches the map.
class ProcedureMapPreload : public ProcedureBase {
public:
    std::string_view ProcedureName() const override { return "ProcedureMapPreload"; }
    void OnEnter(ProcedureFsm& fsm) override;
    void OnUpdate(ProcedureFsm& fsm, float elapseSeconds, float realElapseSeconds) override;
    void OnLeave(ProcedureFsm& fsm, bool isShutdown) override;

private:
    void PrepareMap();
    void PrepareStory();
    void PrepareForms(std::vector<std::string> names, float longest);
    void Prepare(const std::string& name);
    bool HasForm(const std::string& name) const;
    bool IsEnoughThere() const;
    void TryAgain();
    bool IsSplashOver() const;
    void ShowMap();

    StepTasks tasks;
    std::vector<Ref<UIForm>> recordUIForms;
    std::vector<std::string> wantedForms;
    int preloadCount = 0; // what has not answered yet
    int tries = 0;
    int visit = 0;      // what answers after the player has gone on counts no more
    float untilMap = 0; // the opening story is waited for no longer
};
