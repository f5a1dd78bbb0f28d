/*
 * Passes the calls of a banner unit on to the platform client held by the base class. Each call
 * that reaches the client tests it first, so without a client loading, showing and styling quietly
 * do nothing. The layout style arrives as text and is turned into an enum value before it is
 * passed on.
 */
#include "game/ads/native/NativeBannerAd.h"

#include "engine/core/Trimmed.h"

#include <cctype>

namespace {

// Matches a name without regard to case or surrounding blanks: " auto " becomes "AUTO". Only the
// input is raised to capitals, so a style whose own name had small letters would never match.
NativeBannerLayoutStyle StyleOf(const std::string& raw)
{
    std::string name(Trimmed(raw));
    // The cast to unsigned char is needed because toupper is undefined for negative values, which
    // a plain char may hold.
    for (char& letter : name)
        letter = static_cast<char>(std::toupper(static_cast<unsigned char>(letter)));
    for (NativeBannerLayoutStyle style : AllOf<NativeBannerLayoutStyle>())
        if (name == ToText(style))
            return style;
    return NativeBannerLayoutStyle::AUTO;
}

} // namespace

NativeBannerAd::NativeBannerAd(std::string nativeAdUnitId, std::string standardBannerFallbackUnitId)
    : NativeAdBase(std::move(nativeAdUnitId)), fallbackId(std::move(standardBannerFallbackUnitId))
{
}

void NativeBannerAd::LoadAd(int refreshIntervalSec, const std::string& key, const std::string& value)
{
    if (client)
        client->loadAd(adUnitId, fallbackId, refreshIntervalSec, key, value);
}

void NativeBannerAd::Show()
{
    if (client)
        client->show();
}

void NativeBannerAd::Show(bool alignTop)
{
    // The position goes first, so that the client already has it when it is told to show.
    SetBannerPositionTop(alignTop);
    Show();
}

void NativeBannerAd::Hide()
{
    if (client)
        client->hide();
}

void NativeBannerAd::SetAutoRefreshEnabled(bool enabled)
{
    if (client)
        client->setAutoRefreshEnabled(enabled);
}

void NativeBannerAd::SetBannerPositionTop(bool top)
{
    if (client)
        client->setAlignTop(top);
}

void NativeBannerAd::SetBannerLayoutStyle(const std::string& remoteOrEnumName)
{
    if (client)
        client->setBannerLayoutStyle(StyleOf(remoteOrEnumName));
}
