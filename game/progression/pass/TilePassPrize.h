#pragma once

#include "game/progression/pass/DTTilePassData.h"
#include "game/ui/widgets/DelayButton.h"
#include "game/ui/widgets/ItemSlot.h"

#include <vector>

// One of the two prizes at a stop of the pass: a thing with its amount, or a chest for several. When the stop is
// reached, it waits to be collected; then it has a tick.
class TilePassPrize : public ItemSlot {
public:
    PassTrack Track() const { return track; }
    const std::vector<ItemData>& Content() const { return content; }
    bool IsWaiting() const { return state == State::Waiting; }
    bool IsTaken() const { return state == State::Taken; }

    void Show(const TilePassData& row, bool isReached, Action tap, Action claim);
    bool RefreshStatus(float delay = 0); // of a stop that is reached; true: it has just begun to wait
    static void Flash(Image& light);

private:
    enum class State { Later, Waiting, Taken };
    State Now() const;
    void PopIn(SceneObject& sign, float scale, float delay) const;

    Ref<Button> button;
    Ref<Image> light;
    Ref<DelayButton> claimButton;
    Ref<SceneObject> tick;
    PassTrack track = PassTrack::Free;
    int row = 0;
    std::vector<ItemData> content;
    State state = State::Later;

    FIELDS(TilePassPrize, ItemSlot, button, light, claimButton, tick, track)
};
