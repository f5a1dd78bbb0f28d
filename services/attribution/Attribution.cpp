/*
 * Reads the stored origin, or takes Organic if there is none, tells it to the listener and stores
 * it with the first launch marked as over.
 */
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
        DocumentFields origin = known.empty() ? DocumentFields{{"af_status", "Organic"}} : ReadDocument(known);
        origin.try_emplace("is_first_launch", true); // also when somebody has only named a campaign
        listener(WriteDocument(origin));
        // Stored only after the listener has returned; a first run that ends before this counts as
        // a first launch again next time.
        origin["is_first_launch"] = false;
        WriteWhole(file, WriteDocument(origin));
    });
}
