/*
 * Gives each ticket a document of its own beside the shared counter. Draw() looks there first, so
 * asking again with the same ticket returns the stored number and leaves the counter alone.
 */
#include "game/events/common/Ticket.h"

#include "engine/core/Format.h"
#include "engine/core/Random.h"

std::string Ticket::New()
{
    Random chance = Random::FromEntropy();
    return Format("{0:x8}{1:x8}", chance.Next(), chance.Next());
}

int Ticket::Draw(Documents& documents, const std::string& path, const std::string& counter, const std::string& ticket)
{
    const std::string ticketPath = path + "/Tickets/" + ticket;
    if (const Documents::Fields drawn = documents.Read(ticketPath))
        return FieldOf(*drawn, "Position", 0);
    // A missing document or counter counts as 0, so the first ticket gets 1; after 41 comes 42.
    const int position = FieldOf(documents.Read(path).value_or(DocumentFields()), counter, 0) + 1;
    documents.Merge(path, {{counter, position}});
    documents.Write(ticketPath, {{"Position", position}});
    return position;
}
