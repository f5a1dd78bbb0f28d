/*
 * Moves the partner and lets him speak, with clips and terms named by the layout. ComeIn starts
 * Greet, and as long as that runs IsComing keeps the trade screen busy. Each line goes through
 * Say, except remarks, which are handed out as finished text for others to show.
 */
#include "game/events/merge/trade/TradePartner.h"

#include "engine/core/Random.h"
#include "game/framework/GameManager.h"
#include "game/framework/language/LocalizationComponent.h"

COMPONENT(TradePartner)

void TradePartner::Begin()
{
    partnerButton->OnInit([this] { OnTapped(); });
    FallSilent();
    body->SetActive(true);
    body->SetClip("idle", true);
}

void TradePartner::ComeIn(bool isFirst)
{
    body->SetActive(true);
    if (!comes.empty())
        body->PlayThenLoop(comes, "idle");
    if (IsActiveInTree()) // the player may have left meanwhile
        coming = Start(Greet(isFirst ? "EnterDialog1" : "EnterDialog2"));
}

Routine TradePartner::Greet(std::string greeting)
{
    constexpr float UntilThere = 0.9f, UntilRead = 2.2f;
    co_await Seconds(UntilThere);
    Say(greeting);
    co_await Seconds(UntilRead);
    // The box would stay for 3 seconds by itself; the greeting ends it after 2.2.
    FallSilent();
}

void TradePartner::TakeGoods(bool isLeaving)
{
    // No idle clip follows here, so he stays away until ComeIn.
    if (isLeaving && !goes.empty())
        body->SetClip(goes);
    else
        body->PlayThenLoop(takes, "idle");
}

void TradePartner::OnTapped()
{
    constexpr int Chats = 3;
    // Counts before speaking, so the first taps bring chats 2, 3, 1 and then 2 again.
    lastChat = (lastChat + 1) % Chats;
    Wave();
    Say(chat + std::to_string(lastChat + 1));
}

void TradePartner::Say(const std::string& what)
{
    constexpr float ReadingTime = 3;
    m_PromptBox->SetText(words + "." + what);
    const auto side = Text::IsReadFromRight() ? PromptBoxShowDirection::Right : PromptBoxShowDirection::Left;
    m_PromptBox->ShowPromptBox(side, m_PromptBox->WorldPosition(), ReadingTime);
}

std::string TradePartner::AnyRemark() const
{
    const int number = Random::FromEntropy().Range(1, remarks + 1);
    return GameManager::Localization().GetString(words + "." + remark + std::to_string(number));
}
