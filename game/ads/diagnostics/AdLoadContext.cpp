/*
 * Completes the description of a load: gives it a fresh id, replacing any that was passed in, and
 * fills the texts left empty. The result is const, so threads can read it without a lock.
 */
#include "game/ads/diagnostics/AdLoadContext.h"

#include "game/ads/diagnostics/AdDiagnosticId.h"

AdLoadContextRef AdLoadContext::Create(AdLoadContext context)
{
    context.LoadId = AdDiagnosticId::NewId();
    auto fill = [](std::string& text, const char* usual) {
        if (text.empty())
            text = usual;
    };
    fill(context.Stack, "na");
    fill(context.Source, "none");
    fill(context.Stage, "na");
    fill(context.AdUnitId, "na");
    fill(context.AdType, "int");
    return std::make_shared<const AdLoadContext>(std::move(context));
}
