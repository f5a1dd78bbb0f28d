/*
 * Reads and writes a theme's named values in the merge model's record: numbers and marks share one
 * map, texts have another. Get adds no entry for an unknown name, but returns the usual value or
 * an empty text.
 */
#include "game/events/merge/data/PeriodValue.h"

#include "game/events/merge/data/MergeModel.h"

namespace {

template <class Values, class T> T Read(const Values& values, const std::string& name, T usual)
{
    const auto found = values.find(name);
    return found == values.end() ? usual : found->second;
}

std::string KeyOf(std::string_view name, int id)
{
    // "PropIsUnlock" and 10101 become "PropIsUnlock10101". A PeriodNumber must not bear such a
    // name, since it would count as a mark.
    return std::string(name) + std::to_string(id);
}

} // namespace

int PeriodNumber::Get() const
{
    return Read(MergeModel::Instance().Data.values, std::string(name), usual);
}

void PeriodNumber::Set(int value) const
{
    MergeModel& model = MergeModel::Instance();
    model.Store(model.Data.values[std::string(name)], value);
}

std::string PeriodText::Get() const
{
    return Read(MergeModel::Instance().Data.texts, std::string(name), std::string());
}

void PeriodText::Set(const std::string& value) const
{
    MergeModel& model = MergeModel::Instance();
    model.Store(model.Data.texts[std::string(name)], value);
}

bool PeriodMarks::Has(int id) const
{
    return MergeModel::Instance().Data.values.contains(KeyOf(name, id));
}

bool PeriodMarks::Note(int id) const
{
    MergeModel& model = MergeModel::Instance();
    // emplace leaves a known mark alone, so only the first call for an id saves and returns true.
    if (!model.Data.values.emplace(KeyOf(name, id), 1).second)
        return false;
    model.SaveToLocal();
    return true;
}
