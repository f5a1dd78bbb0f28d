#include "engine/core/Format.h"
#include "engine/platform/Engine.h"
#include "engine/platform/Script.h"
#include "engine/render/Camera.h"
#include "engine/text/Text.h"
#include "game/framework/Log.h"
#include "game/ui/UIGroup.h"

#include <regex>

// Reads all that stands on the screen, and warns of what no player should see:
//
//     proofread      gaps that nobody filled, keys in place of words, letters that are cut off or too small
//
// Developers read on their own screens, which lie in a layer of their own, what they like.
namespace {

constexpr float Readable = 31; // canvas units: 10 pixels on the smallest phones

std::string FaultOf(const Text& text)
{
    static const std::regex Gap("\\{(\\d|\\[)"), Key("^[A-Z][A-Za-z]+\\.[A-Z].*");
    const std::string& words = text.GetText();
    const float size = text.DrawnSize() * text.WorldScale().y * Camera::UnitsPerWorldUnit;
    if (std::regex_search(words, Gap))
        return "has a gap";
    if (std::regex_match(words, Key))
        return "is a key";
    if (text.Overflows())
        return "is cut off";
    return size > 1 && size < Readable ? Format("is small, {0}", std::round(size)) : "";
}

bool IsForDevelopers(const Text& text)
{
    const UIGroup* layer = text.GetAbove<UIGroup>();
    return layer && layer->GroupName() == "EditorUI";
}

void Proofread(const SceneObject& from)
{
    for (const Text* text : from.GetAllBelow<Text>())
        if (text->GetText().empty() || text->Size().x <= 0 || IsForDevelopers(*text))
            continue;
        else if (const std::string fault = FaultOf(*text); !fault.empty())
            Log::Warning("[Proofreading] \"" + text->GetText() + "\" " + fault + ": " + text->ThisObject().Path());
}

const Registration proofread = Script::OwnSteps.Add(0, "proofread", [](Engine& engine, const std::string&) {
    Proofread(engine.scene.Root());
    Proofread(engine.scene.Lasting());
});

} // namespace
