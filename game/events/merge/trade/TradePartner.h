#pragma once

#include "engine/motion/Puppet.h"
#include "game/ui/widgets/DelayButton.h"
#include "game/ui/widgets/TextPromptBox.h"

// Whoever wants the best of a board. He comes in, takes what he is given, and has something to say about everything.
// How he moves and what he says is a matter of his layout.
class TradePartner : public Component {
public:
    void Begin(); // as if he had always been there
    void Hide() { body->SetActive(false); }
    void ComeIn(bool isFirst);
    bool IsComing() const { return coming.IsRunning(); }
    void TakeGoods(bool isLeaving);
    void Thank() { Say(thanks); }
    void Wave() { body->PlayThenLoop(chats, "idle"); }
    void FallSilent() { m_PromptBox->HidePromptBox(); }
    std::string AnyRemark() const; // on what he was given

private:
    Routine Greet(std::string greeting);
    void OnTapped();
    void Say(const std::string& what);

    Ref<Puppet> body;
    Ref<DelayButton> partnerButton;
    Ref<TextPromptBox> m_PromptBox;
    std::string comes, goes; // his clips, where he leaves with each gift
    std::string takes;       // when he is given something
    std::string chats;       // when he is tapped, and once he has explained everything
    std::string words;       // how all his terms begin, and single ones; of the last two there are several
    std::string thanks, chat, remark;
    int remarks = 4;
    int lastChat = 0;
    RunningRoutine coming;

    FIELDS(TradePartner, Component, body, partnerButton, m_PromptBox, comes, goes, takes, chats, words, thanks, chat,
           remark, remarks)
};
