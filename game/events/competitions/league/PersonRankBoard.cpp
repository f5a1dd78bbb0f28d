/*
 * Fills a scroll list with the rows of a group, moves the player's row to a chosen place and keeps
 * a pinned copy at the edge while the real row is outside the viewport. Show must come first, as
 * the other steps rely on the rows and the index it stores. A row keeps its index in the data
 * while its column may move, so the column is found by ID and its Index tells where it stands now.
 */
#include "game/events/competitions/league/PersonRankBoard.h"

#include "engine/scene/Callback.h"
#include "engine/ui/Pointer.h"
#include "game/events/common/TellPrizes.h"
#include "game/events/competitions/league/PersonRankModel.h"
#include "game/framework/sound/SoundExtension.h"

#include <algorithm>

COMPONENT(PersonRankBoard)

void PersonRankBoard::Show(std::vector<PersonRankData> newRows, int place, bool opensThere)
{
    rows = std::move(newRows);
    // Takes the player's row out and puts it in at the target, the others closing up in their old
    // order. From index 4 to place 2, the rows at 1 to 3 go one down; from index 1 to place 4, the
    // rows at 2 and 3 go one up. Needs a row marked IsSelf and a place from 1 to the number of
    // rows.
    const auto self = std::ranges::find(rows, true, &PersonRankData::IsSelf);
    const auto target = rows.begin() + (place - 1);
    if (self < target)
        std::rotate(self, self + 1, target + 1);
    else
        std::rotate(target, self, self + 1);
    own = static_cast<size_t>(place - 1);

    Hide(); // what is pinned tells of before
    scrollArea->SetActive(true);
    scrollArea->currentIndex = opensThere ? place - 1 : 0;
    scrollArea->Fill(static_cast<int>(rows.size()), [this](SceneObject& made, int index) {
        // The data goes by the number the row was filled with, the place shown by where its column
        // stands: after a climb the two differ.
        const auto& columns = scrollArea->Columns();
        const auto column = std::ranges::find(columns, &made, [](const auto& each) { return each->Instance(); });
        ShowRow(*made.Get<PersonRankPanel>(), rows[static_cast<size_t>(index)], (*column)->Index() + 1);
    });
    if (opensThere) // also when it was filled before, and would stay where it is
        scrollArea->CenterTheTargetColumn(static_cast<float>(place - 1), 0);
    // Without this, each Show would add one more handler to the same list.
    scrollArea->scrollRect->Scrolled.Clear();
    scrollArea->scrollRect->Scrolled.Add([this](Vec2) { PinOwnRow(); });
    PinOwnRow();
}

void PersonRankBoard::Hide()
{
    scrollArea->SetActive(false);
    if (myRankPanel)
        myRankPanel->SetActive(false);
}

void PersonRankBoard::ShowRow(PersonRankPanel& row, const PersonRankData& data, int place)
{
    row.Show(data, place);
    // Place and arrow are read at the tap, so they fit the row as it is then.
    row.Explain(
        [this, &row] { TellPrizes(*promptBox, PersonRankModel::Now().RewardsOf(row.Place()), row.PrizePlace()); },
        [this, &row] { textPromptBox->ShowPromptBox(SideWithRoom(row.ArrowPlace()), row.ArrowPlace()); });
}

// Rows keep their numbers when they change places.
const ScrollColumn& PersonRankBoard::OwnColumn() const
{
    return **std::ranges::find(scrollArea->Columns(), std::to_string(own), [](const auto& each) { return each->ID(); });
}

PersonRankPanel* PersonRankBoard::OwnRow() const
{
    const SceneObject* row = OwnColumn().Instance();
    return row ? row->Get<PersonRankPanel>() : nullptr;
}

void PersonRankBoard::AddMedal()
{
    // The score grows in the data too, so a row that is out of sight now has it when it is next
    // filled.
    const int score = ++rows[own].Score;
    if (PersonRankPanel* row = OwnRow())
        row->TakeMedal(score);
}

// --- Motion

std::vector<Ref<PersonRankPanel>> PersonRankBoard::RowsInSight() const
{
    std::vector<Ref<PersonRankPanel>> found;
    for (const auto& column : scrollArea->Columns())
        if (SceneObject* row = column->Instance())
            found.emplace_back(row->Get<PersonRankPanel>());
    return found;
}

Routine PersonRankBoard::SlideIn()
{
    constexpr float Apart = 0.1f, UntilHeard = 0.2f;
    constexpr int Heard = 5;
    const std::vector<Ref<PersonRankPanel>> sliding = RowsInSight();
    // All go aside before the first one moves, or the later rows would be seen in place before
    // their turn.
    for (const Ref<PersonRankPanel>& row : sliding)
        row->WaitAside();
    for (int i = 0; const Ref<PersonRankPanel>& row : sliding) {
        // A row can be gone by the time the waits before it are over.
        if (row)
            row->Start(row->SlideIn());
        // Only the first five are heard. They start from 0 to 0.4 seconds, so the sounds fall
        // between 0.2 and 0.6.
        if (++i <= Heard)
            After(UntilHeard, [] { SoundExtension::PlayAudio("SFX_League_List_Insert"); });
        co_await Seconds(Apart);
    }
}

Routine PersonRankBoard::Climb(int place)
{
    // Columns count from 0, places from 1.
    const int from = OwnColumn().Index(), to = place - 1;
    if (from == to)
        co_return;
    const Callback arrived;
    scrollArea->DoPanelMove(from, to, arrived);
    co_await arrived;
    // Nothing is pinned while the list is in motion, so this has to be asked again once it rests.
    PinOwnRow();
}

// --- The player's row, when it is out of sight

void PersonRankBoard::PinOwnRow()
{
    if (!myRankPanel || rows.empty())
        return;
    const int index = OwnColumn().Index();
    const SceneObject& view = scrollArea->Viewport();
    const Vec3 place = scrollArea->GetColumnLocalPosition(index);
    // Brought into the viewport's own space, where y grows upwards, to be compared with its edges.
    // Only the column's position counts, not its height.
    const float y = view.ToLocal(scrollArea->Content().ToWorld() * Vec2(place.x, place.y)).y;
    const Rect seen = view.LocalRect();
    const bool isAbove = y > seen.Top(), isBelow = y < seen.y;
    const bool isPinned = (isAbove || isBelow) && !scrollArea->IsShowingAnim();
    // Filled only when it comes into view, not at every scroll step.
    if (isPinned && !myRankPanel->IsActive())
        ShowRow(*myRankPanel, rows[own], index + 1);
    myRankPanel->SetActive(isPinned);
    // Tied to the edge behind which the row has gone: by default 118 below the top or 128 above
    // the bottom.
    myRankPanel->SetAnchors({0.5f, isAbove ? 1.0f : 0.0f}, {0.5f, isAbove ? 1.0f : 0.0f});
    myRankPanel->SetPosition({0, isAbove ? pinnedAtTop : pinnedAtBottom});
}

void PersonRankBoard::EachFrame()
{
    if (!Pointer::Get().WentDown())
        return;
    promptBox->HidePromptBox();
    textPromptBox->HidePromptBox();
}
