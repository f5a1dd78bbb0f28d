#include "services/attribution/Attribution.h"

#include "engine/core/Files.h"
#include "services/Replies.h"
#include "services/documents/DocumentText.h"

void Attribution::Start(Listener listener)
{
    Replies::Get().Give("attribution", [this, listener = std::move(listener)](bool isWell) {
        if (!isWell)
            return; // the next run tells it
        const std::string known = ReadIfThere(file);
        DocumentFields origin{{"af_status", "Organic"}, {"is_first_launch", true}};
        if (!known.empty())
            origin = ReadDocument(known);
        listener(WriteDocument(origin));
        origin["is_first_launch"] = false;
        WriteWhole(file, WriteDocument(origin));
    });
}
