/*
 * Decides whether a request gets an ad, what it is worth and when the answer comes. Ask draws an
 * AdFill with its price and faults, checks it against the pause and the floor, and queues the
 * answer, which Update delivers by real time. The fill keeps its faults, so NoteView and Pay,
 * which take it later, work from what was drawn at the request. The settings are loaded on first
 * use through Known.
 */
#include "services/ads/AdServer.h"

#include "engine/assets/Assets.h"
#include "engine/core/Clock.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include "services/ads/AdTables.h"
#include "services/network/Network.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr const char* Domain = "ads";
constexpr const char* Adapters[] = {"PostAdapter", "MeadowAdapter", "BurrowAdapter"};

bool IsPopup(AdFormat format)
{
    return format == AdFormat::Interstitial || format == AdFormat::NativeInterstitial;
}

} // namespace

std::map<std::string, std::string> AdFill::Extras() const
{
    if (Has(AdFault::NoPrice))
        return {};
    return {{"ad_value_string", FormatNumber(price, "F6")},
            {"ad_value_currency", "USD"},
            {"ad_value_precision", Has(AdFault::UnknownPrecision) ? "UNKNOWN" : "PRECISE"}};
}

const AdServer::Settings& AdServer::Known()
{
    std::string problem;
    // isRead is set before the attempt, so a file that cannot be parsed is reported once and not
    // tried again.
    if (!std::exchange(isRead, true) &&
        !FromJson(settings, Assets::Get().LoadText(AssetKind::Data, "AdServer"), &problem))
        LogError("AdServer.json: " + problem);
    return settings;
}

bool AdServer::Draws(AdFault fault)
{
    const auto share = Known().faults.find(fault);
    // A fault set by FailNext is certain and used up here, as erase returns 1 if it was there.
    // Otherwise its share in the settings is the chance, and a fault without a share does not
    // occur.
    return next.erase(fault) || (share != settings.faults.end() && chance.Chance(share->second));
}

void AdServer::Ask(const AdRequest& request, Answer answer)
{
    constexpr double UntilNoLine = 0.1, Late = 140, Silent = 600;
    if (!Network::IsOnline())
        return After(UntilNoLine, [answer = std::move(answer)] {
            answer({2, Domain, "The network cannot be reached"}, {});
        });
    AdFill fill = Find(request);
    // Find has loaded the settings by now, so the order in which these two arguments are evaluated
    // does not matter.
    double seconds = chance.Range(Known().answerSeconds.front(), settings.answerSeconds.back());
    if (fill.Has(AdFault::Silent))
        seconds = Silent;
    else if (fill.Has(AdFault::Late))
        seconds = Late;
    // The price is for one view and the floor for a thousand: 0.004 dollars count as 4 and pass a
    // floor of 3.5.
    const bool isFilled = !fill.Has(AdFault::NoFill) && !IsTooSoon(request.format) &&
                          fill.price * 1000 >= static_cast<double>(FloorOf(request));
    // Begins before the answer is delivered, so a second popup request made meanwhile already gets
    // no fill.
    if (isFilled)
        BeginPause(request.format);
    After(seconds, [answer = std::move(answer), fill = std::move(fill), isFilled] {
        isFilled ? answer({}, fill) : answer({3, Domain, "No fill"}, {});
    });
}

AdFill AdServer::Find(const AdRequest& request)
{
    AdFill fill{.request = request, .price = Offer(request.format) / 1000};
    fill.responseId = "response-" + std::to_string(++responses);
    fill.adapter = Adapters[chance.Range(0, static_cast<int>(std::size(Adapters)))];
    // NotReady belongs to starting, not to a request; drawing it here would use up one that
    // FailNext had set for a start.
    for (AdFault fault : AllOf<AdFault>())
        if (fault != AdFault::NotReady && Draws(fault))
            fill.faults.insert(fault);
    return fill;
}

// Most ads are worth about as much as the middle, and a few a lot more.
double AdServer::Offer(AdFormat format)
{
    constexpr double Spread = 0.6, FullTurn = 2 * 3.14159265358979;
    const auto level = Known().eCPM.find(format);
    // Box-Muller: two even draws make one normal one, and 1 - Unit keeps a draw of 0 from reaching
    // the logarithm as 0. The factor exp(0.6 * normal) is 1 in the middle, about 1.8 at normal 1
    // and 0.55 at -1.
    const double first = 1 - static_cast<double>(chance.Unit()), second = static_cast<double>(chance.Unit());
    const double normal = std::sqrt(-2 * std::log(first)) * std::cos(FullTurn * second);
    return (level == settings.eCPM.end() ? 1 : static_cast<double>(level->second)) * std::exp(Spread * normal);
}

float AdServer::FloorOf(const AdRequest& request) const
{
    return request.value.empty() ? AdTables::Get().FloorOfPlace(request.unitId)
                                 : AdTables::Get().FloorOfGroup(request.value);
}

// --- Popups leave the player some peace, counted from the last that was found, and again from the last that was seen.

bool AdServer::IsTooSoon(AdFormat format) const
{
    return IsPopup(format) && Clock::Get().RealTime() < nextPopup;
}

void AdServer::BeginPause(AdFormat format)
{
    if (IsPopup(format))
        nextPopup = Clock::Get().RealTime() + settings.secondsBetweenPopups;
}

void AdServer::NoteView(const AdFill& fill)
{
    BeginPause(fill.request.format);
    // Copies the time that BeginPause has just set, so the order matters. Finding an ad moves
    // nextPopup alone; if it moved nextView too, each popup would stand in the way of its own
    // view.
    if (IsPopup(fill.request.format))
        nextView = nextPopup;
}

bool AdServer::IsTooSoonToSee(AdFormat format) const
{
    return IsPopup(format) && Clock::Get().RealTime() < nextView;
}

AdPaid AdServer::Pay(const AdFill& fill)
{
    constexpr float ShareOfOthers = 0.1f;
    constexpr double Difference = 1.15;
    double price = fill.Has(AdFault::ZeroPaid) ? 0 : fill.price;
    // About one view in ten pays 15% more than its price: 0.004 dollars become 0.0046, which is
    // 4600 micros.
    if (chance.Chance(ShareOfOthers))
        price *= Difference;
    return {std::llround(price * 1'000'000), fill.Has(AdFault::OtherCurrency) ? "EUR" : "USD",
            fill.Has(AdFault::UnknownPrecision) ? "Unknown" : "Precise"};
}

void AdServer::After(double seconds, Action action)
{
    waiting.push_back({Clock::Get().RealTime() + seconds, std::move(action)});
}

void AdServer::Update()
{
    if (waiting.empty())
        return;
    const double now = Clock::Get().RealTime();
    std::vector<Waiting> due;
    std::erase_if(waiting, [&](Waiting& each) {
        if (each.time > now)
            return false;
        due.push_back(std::move(each));
        return true;
    });
    // The due ones have left the queue before the first is called, because an action may call
    // After and change it. Those of one frame run in order of their time, and equal times keep
    // their order.
    std::ranges::stable_sort(due, {}, &Waiting::time);
    for (const Waiting& each : due)
        Guarded("AdServer", each.action);
}
