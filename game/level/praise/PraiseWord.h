#pragma once

#include "engine/motion/Puppet.h"
#include "engine/motion/Timeline.h"
#include "game/framework/language/LocalizedText.h"
#include "game/level/model/rules/hints/ComboIncentiveController.h"

// A word that bursts in and is gone by itself. Its letters are drawn; languages that say it otherwise get written
// ones, which come just as merrily.
class PraiseWord : public Component {
public:
    void Show(IncentiveWord word);
    void GiveWay(); // to something greater, before it is gone by itself

private:
    struct WrittenWord {
        const char* term;
        MaterialPresetName look;
    };
    static WrittenWord WrittenAs(IncentiveWord word);
    void Write(const WrittenWord& word, const std::string& clip);

    Ref<Puppet> NewCombAnim;
    Ref<Timeline> Written;
    Ref<LocalizedText> Letters;

    FIELDS(PraiseWord, Component, NewCombAnim, Written, Letters)
};
