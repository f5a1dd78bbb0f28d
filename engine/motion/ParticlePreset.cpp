/*
 * Reads effect texts into lists of presets and keeps the loaded ones by name. ParseEffect goes
 * through the text row by row: a source row begins a preset, and the rows below set its fields,
 * which FieldFinder looks up by name. LoadEffect fetches the text from the assets and has it
 * parsed. The pictures that an effect uses are also reported to LayoutNode.
 */
#include "engine/motion/ParticlePreset.h"

#include "engine/assets/Assets.h"
#include "engine/core/Kept.h"
#include "engine/core/Trimmed.h"
#include "engine/scene/FieldText.h"
#include "engine/scene/LayoutNode.h"

#include <stdexcept>

const std::vector<Curve::Key> ParticlePreset::SoftEnd{{0, 1, 0, 0}, {0.7f, 1, 0, 0}, {1, 0, -5, 0}};

namespace {

// Is handed the fields of a preset and keeps the one with the wanted name; found.at tells
// ParseEffect whether there was one.
struct FieldFinder : FieldSink {
    std::string_view wanted;
    FieldValue found;

    explicit FieldFinder(std::string_view wanted) : wanted(wanted) {}
    void Take(const ClassInfo& info, const FieldValue* fields, size_t count) override
    {
        const std::vector<std::string>& names = info.FieldNames();
        for (size_t i = 0; i < count; ++i)
            if (names[i] == wanted)
                found = fields[i];
    }
};

const Registration picturesOfEffect = LayoutNode::MorePictures.Add(0, "Particles", [](const LayoutNode::Part& part) {
    std::vector<std::string> pictures;
    if (const std::string_view effect = part.Value("effect"); !effect.empty())
        for (const ParticlePreset& source : *LoadEffect(effect))
            pictures.insert(pictures.end(), source.sprites.begin(), source.sprites.end());
    return pictures;
});

} // namespace

ParticleEffect ParseEffect(std::string_view text, std::string_view name)
{
    ParticleEffect effect;
    for (int number = 1; !text.empty(); ++number) {
        std::string_view row = text.substr(0, text.find('\n'));
        // The last row may lack a line break, so the smaller number keeps the removal within the
        // text.
        text.remove_prefix(std::min(row.size() + 1, text.size()));
        // Inside a row, # begins a remark only with a space on both sides, so a value like #ff
        // survives.
        std::string_view line = Trimmed(row.starts_with('#') ? "" : row.substr(0, row.find(" # ")));
        if (line.empty())
            continue;
        if (line == "source") {
            effect.emplace_back();
            continue;
        }
        std::string_view word = line.substr(0, line.find(' '));
        FieldFinder finder(word);
        // Above the first source there is no preset to search, so nothing is found and the row is
        // refused below.
        if (!effect.empty())
            ClassOf<ParticlePreset>().fields(&effect.back(), finder);
        if (!finder.found.at || !SetFromText(finder.found, Trimmed(line.substr(word.size()))))
            throw std::runtime_error(std::string(name) + ".txt:" + std::to_string(number) + ": \"" + std::string(line) +
                                     (effect.empty()    ? "\" belongs below a source"
                                      : finder.found.at ? "\" has a value that does not fit"
                                                        : "\" names nothing about a source"));
    }
    return effect;
}

std::shared_ptr<const ParticleEffect> LoadEffect(std::string_view name)
{
    static Kept<std::shared_ptr<const ParticleEffect>> loaded;
    return *loaded.Get(name, [name] {
        if (!Assets::Exists() || !Assets::Get().Has(AssetKind::Effect, name))
            throw std::runtime_error("there is no " + std::string(name) + ".txt in content/effects");
        return std::optional(
            std::make_shared<const ParticleEffect>(ParseEffect(Assets::Get().LoadText(AssetKind::Effect, name), name)));
    });
}
