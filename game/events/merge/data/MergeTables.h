#pragma once

#include "game/data/tables/TabTable.h"
#include "game/events/merge/data/MergeRows.h"

#include <map>
#include <memory>
#include <unordered_map>

// All tables of one theme, and what follows from them: the lines, and what stands where in them.
//
//     const MergeTables& tables = MergeTables::Of(MergeTheme::Lily);
//     if (const DRProp* row = tables.Get<DRProp>().Find(10101)) …
//     tables.Get<DRPropDistributedMap>("PropDistributedMap", "_3")     the third of several boards
class MergeTables {
public:
    explicit MergeTables(MergeTheme theme);
    static const MergeTables& Of(MergeTheme theme);
    template <class Row> static const TabTable<Row>& Common() // of no theme: "MergeScheduleData", "PropKinds"
    {
        return Of(MergeTheme::Ocean).Read<Row>(Row::File);
    }

    MergeTheme Theme() const { return theme; }
    template <class Row> const TabTable<Row>& Get(const std::string& file = Row::File, const char* ending = "") const
    {
        return Read<Row>(NameIn(theme, file) + ending);
    }

    // --- Lines. A prop that is in none counts as the last of its own.
    int NextInLine(int propId) const; // 0: there is nothing better
    int Rank(int propId) const;       // from 1
    bool IsMaxRank(int propId) const { return NextInLine(propId) == 0; }
    int LastOfMainLine() const;

    const DRPropKind* KindOf(int propId) const;
    const std::string& AssetOf(int propId) const;               // empty: there is no such prop
    const std::string& AttachmentAsset(int attachmentId) const; // likewise
    int AttachmentCalled(const std::string& kind) const;        // "Web": 2; 0 when the theme has none
    const DRMergeGenerateBubble* BubbleWith(int propId) const;  // how to get it out

private:
    struct Place {
        int next = 0;
        int rank = 1;
    };

    template <class Row> const TabTable<Row>& Read(const std::string& name) const
    {
        std::shared_ptr<void>& table = tables[name];
        if (!table)
            table = std::make_shared<TabTable<Row>>(TabTable<Row>::Read(name, TextOf(name)));
        return *static_cast<const TabTable<Row>*>(table.get());
    }
    static std::string TextOf(const std::string& name);

    MergeTheme theme;
    mutable std::map<std::string, std::shared_ptr<void>> tables; // each is read when it is first asked
    std::unordered_map<int, Place> lines;
};
