/*
 * Sets up the language rows and scrolls to the one in use when the menu opens.
 */
#include "game/data/settings/LanguageMenu.h"

#include "engine/scene/BroughtLayouts.h"
#include "engine/text/Font.h"
#include "game/data/settings/LanguageItem.h"
#include "game/framework/language/LocalizationComponent.h"

FORM(LanguageMenu)

namespace {

// Each language is written in its own letters.
const Registration fonts = BringsWork<LanguageMenu>("LanguageMenu", [] { return &Font::ReadAll; });

} // namespace

void LanguageMenu::OnInit(const Value& userData)
{
    // Each child must carry a LanguageItem, as its result is used directly.
    for (const SceneObject* row : LanguageItems->Children())
        row->Get<LanguageItem>()->OnInit();
    Refresh(true);
}

void LanguageMenu::Refresh(bool correctScroll)
{
    const auto& rows = LanguageItems->Children();
    // The position falls from 1 for the first row: of 10 rows, index 4 gives 0.6 and the last 0.1.
    for (size_t i = 0; i < rows.size(); ++i)
        if (correctScroll && rows[i]->Get<LanguageItem>()->Language() == GameManager::Localization().Language())
            ScrollRect->SetNormalizedPosition(
                {0, static_cast<float>(rows.size() - i) / static_cast<float>(rows.size())});
}
