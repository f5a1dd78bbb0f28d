/*
 * Finds a rival through shared documents and then follows that rival's score. A player draws a
 * number and writes a document of their own in one transaction; the number gives the partner's
 * path, on which a listener is set. Rival data from the listener or from HearLast goes through
 * Hear, which stores it, answers a running search and reports a changed score. The search's
 * callback is shared by the listener and the deadline: whichever comes first takes it, and the
 * other finds nothing.
 */
#include "game/events/competitions/duel/PkPairing.h"

#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "game/events/common/Ticket.h"
#include "game/events/competitions/duel/PkGameModel.h"
#include "game/framework/Log.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "services/documents/DocumentStore.h"

namespace {

constexpr const char* Unreached = "the documents cannot be reached";

// Null while the rival's document is not followed; this keeps AddListen from listening twice.
PerGame<std::shared_ptr<void>> listening;
// The searcher's callback, empty when nobody waits for an answer.
PerGame<std::function<void(bool)>> waiting;
PerGame<int> deadline; // of the search

PkGameModel& Duel()
{
    return PkGameModel::Instance();
}

std::string OwnGroup()
{
    const PkGameModelData& duel = Duel().Data;
    return PkPairing::GroupPath(duel.GroupPath, duel.RecordVersionNew, duel.LastRankNum);
}

std::string PartnerPath()
{
    // Number 3 looks at the document of 4, and 4 at that of 3. A number must have been drawn
    // before.
    return PkPairing::PlayerPath(OwnGroup(), PkPairing::PartnerOf(Duel().Data.PlayerPosNum));
}

void Answer(bool isFound)
{
    GameManager::Task().RemoveDelayTriggerTask(*deadline);
    // Emptied before the call, so a second answer does nothing, and the callback itself may begin
    // a new search.
    if (const auto done = std::exchange(*waiting, nullptr))
        done(isFound);
}

void EndSearchAfter(float seconds)
{
    // There is one deadline at a time. If the old one stayed, the five seconds for the draw would
    // also cut short the twelve for the rival.
    GameManager::Task().RemoveDelayTriggerTask(*deadline);
    deadline = GameManager::Task().AddDelayTriggerTask(seconds, [] { Answer(false); });
}

void Hear(const DocumentFields& document)
{
    const PkGamePlayerData rival = PkGamePlayerData::Read(document), before = Duel().Data.TargetPlayerPkData;
    // A document that brings nothing new neither answers a search nor fires an event.
    if (rival == before)
        return;
    // Stored before the answer, because the searcher then asks the model for the rival.
    Duel().MeetRival(rival);
    Answer(true);
    if (rival.ItemNum != before.ItemNum)
        GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::PkListenData));
}

} // namespace

std::string PkPairing::GroupPath(const std::string& group, int week, int stage)
{
    // Group "a", week 7 and stage 2 give "a/7_2"; the player at position 3 there has
    // "a/7_2/Group/3".
    return Format("{0}/{1}_{2}", group, week, stage);
}

std::string PkPairing::PlayerPath(const std::string& groupPath, int position)
{
    return Format("{0}/Group/{1}", groupPath, position);
}

void PkPairing::Find(std::function<void(bool isFound)> done)
{
    constexpr float UntilDrawn = 5, UntilThere = 12;
    if (!Duel().HasNoRival()) // found before another screen came over the search
        return done(true);
    *waiting = std::move(done);
    EndSearchAfter(UntilDrawn);
    GetServicePosNum([](bool isWell) {
        if (!isWell)
            return Answer(false);
        // The number may come after the search has been given up. Then no new deadline is needed,
        // but the rival is still listened for.
        if (*waiting)
            EndSearchAfter(UntilThere);
        AddListen();
    });
}

// The number and the player's own document come together: nobody is drawn who then isn't there.
void PkPairing::GetServicePosNum(std::function<void(bool isWell)> done)
{
    PkGameModelData& duel = Duel().Data;
    if (duel.PlayerPosNum > 0)
        return done(true);
    // Stored before the transaction, so that another attempt in the same duel draws with the same
    // ticket.
    if (duel.Ticket.empty())
        Duel().Set(duel.Ticket, Ticket::New());
    // Filled in the transaction and read in its callback, when this function has long returned;
    // hence shared.
    const auto position = std::make_shared<int>(0);
    DocumentStore::Get().Transact(
        [group = OwnGroup(), position, ticket = duel.Ticket, self = duel.SelfPlayerPkData](Documents& documents) {
            *position = Ticket::Draw(documents, group, "PlayerTotalNum", ticket);
            documents.Write(PlayerPath(group, *position), self.GetDict());
        },
        [position, ticket = duel.Ticket, done = std::move(done)](bool isWell) {
            PkGameModelData& now = Duel().Data;
            // Here done is not called either. A search that still waits is answered by its
            // deadline.
            if (ticket != now.Ticket || (now.Stake == 0 && !now.IsActivityOpen))
                return; // that duel is over
            if (isWell) {
                Log::Info("GetServicePosNum：1:{0}", *position);
                Duel().Set(now.PlayerPosNum, *position);
            } else {
                Log::Error("GetServicePosNum:{0}", Unreached);
            }
            done(isWell);
        });
}

void PkPairing::SaveSelf()
{
    // Goes through the draw again, so a number that could not be had during the search can still
    // be got here.
    GetServicePosNum([](bool isWell) {
        const PkGameModelData& duel = Duel().Data;
        if (isWell && duel.PlayerPosNum > 0)
            DocumentStore::Get().Set(PlayerPath(OwnGroup(), duel.PlayerPosNum), duel.SelfPlayerPkData.GetDict(),
                                     [](bool isSaved) {
                                         if (isSaved)
                                             Log::Info("Pk赛数据上传成功");
                                         else
                                             Log::Error("Pk赛数据上传失败；原因如下:{0}", Unreached);
                                     });
        AddListen();
    });
}

void PkPairing::AddListen()
{
    if (*listening || Duel().Data.PlayerPosNum == 0)
        return;
    Log::Info("添加监听数据");
    listening = DocumentStore::Get().Listen(PartnerPath(), [](const DocumentStore::Fields& document) {
        if (document)
            Guarded("监听数据异常", [&] { Hear(*document); });
    });
}

void PkPairing::RemoveListen()
{
    if (std::exchange(*listening, nullptr))
        Log::Info("Listen stop");
}

void PkPairing::HearLast(const Action& done)
{
    constexpr float Longest = 3;
    if (Duel().Data.PlayerPosNum == 0)
        return done();
    // Shared by the timer and the fetch: the first to come clears it, and the other does nothing.
    const auto waits = std::make_shared<bool>(true);
    const Action tell = [waits, done] {
        if (std::exchange(*waits, false))
            done();
    };
    GameManager::Task().AddDelayTriggerTask(Longest, tell);
    DocumentStore::Get().Fetch(PartnerPath(), [waits, tell](bool isWell, const DocumentStore::Fields& document) {
        // A document that comes after the three seconds is ignored, so a result already told does
        // not change afterwards.
        if (*waits && isWell && document && Duel().Status() == PkGameStatus::Over)
            Guarded("监听数据异常", [&] { Hear(*document); });
        // Also reached when the fetch fails, which spares the caller the rest of the wait.
        tell();
    });
}
