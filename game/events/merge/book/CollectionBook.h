#pragma once

#include "game/events/merge/data/MergeTables.h"

#include <vector>

// The book of an event's finds, without its screen. Whatever was made once pays something; a full page pays more, and
// so does the full book. What is given is the player's at once. The table of the theme says what stands where.
//
//     const CollectionBook book(activity.Tables());
//     m_BookText->SetFormat("{0}/{1}", book.FoundCount(), book.Count());
class CollectionBook {
public:
    using Page = DRItemManualRewards;
    explicit CollectionBook(const MergeTables& tables);

    const std::vector<const Page*>& Pages() const { return pages; }
    bool Holds(int propId) const;
    std::vector<ItemData> GreatPrize() const { return whole ? whole->Rewards() : std::vector<ItemData>(); }
    int Count() const
    {
        return CountIf([](int) { return true; });
    }
    int FoundCount() const { return CountIf(IsFound); }
    int ClaimedCount() const { return CountIf(IsClaimed); }
    int ClaimableCount() const; // finds that pay, and have not yet
    static int ClaimableCount(const Page& page);

    static bool IsFound(int propId);
    static bool IsClaimed(int propId);
    static bool CanClaim(int propId) { return IsFound(propId) && !IsClaimed(propId); }
    static bool IsPaid(const Page& page);

    // --- Giving. Nothing is given twice; what the last two give waits to be shown.
    static bool Claim(const Page& page, int propId);
    static std::vector<ItemData> TakePrize(const Page& page); // empty: it is not full, or was paid
    std::vector<ItemData> TakeGreatPrize() const;             // of the whole book
    std::vector<ItemData> LeftBehind() const;                 // what was earned and not taken, but no boxes

private:
    int CountIf(bool (*is)(int propId)) const;

    std::vector<const Page*> pages;
    const Page* whole = nullptr;
};
