#include "game/events/merge/screen/PropAttachment.h"

#include "engine/motion/Puppet.h"

COMPONENT(PropAttachment)

void PropAttachment::Break()
{
    constexpr const char* Tears = "active";
    Puppet* puppet = GetBelow<Puppet>();
    if (!puppet || !puppet->HasClip(Tears))
        return Destroy();
    puppet->SetClip(Tears);
    After(puppet->ClipLength(Tears), [this] { Destroy(); });
}

void PropAttachment::OnSelected()
{
    constexpr const char* Touched = "touched";
    if (Puppet* puppet = GetBelow<Puppet>(); puppet && puppet->HasClip(Touched))
        puppet->PlayThenLoop(Touched, "idle");
}
