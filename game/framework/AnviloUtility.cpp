#include "game/framework/AnviloUtility.h"

#include "game/framework/AnviloVibrator.h"
#include "game/framework/Log.h"
#include "game/framework/PlayerSettings.h"

const std::string& AnviloUtility::GetTypeName(const Component* component)
{
    static std::unordered_map<const ComponentClass*, std::string> names;
    std::string& name = names[&component->Type()];
    if (name.empty())
        name = component->Type().info().name;
    return name;
}

void AnviloUtility::PlayerVibrator(EVibatorType type)
{
    if (IPlayerSettings::Exists() && !IPlayerSettings::Get().ShakeMuted())
        AnviloVibrator::PlayerVibrator(type);
}

void AnviloUtility::ReportException()
{
    Log::Error(ExceptionText());
}
