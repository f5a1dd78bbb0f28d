/*
 * Keeps a list of all that was loaded, instantiated or subscribed through it, so that GiveBack can
 * return it in one go. Every request that ends later remembers the session number of its start.
 * GiveBack raises that number, and answers with an old one are then dropped or released again. The
 * object can go on borrowing afterwards under the new number.
 */
#include "game/ui/Borrower.h"

#include "game/framework/events/EventComponent.h"
#include "game/ui/HeadPortraitLoader.h"

void Borrower::InstantiateAsync(const std::string& assetName, const Placed* parent,
                                InstantiateAssetSuccessCallback finishAction, Action nothingCame)
{
    // A failure is reported only within the session that asked; after giving back nobody is told.
    auto fail = [this, session = loadSessionId, nothingCame](LoadResourceStatus, const std::string&) {
        if (IsSession(session))
            AnviloUtility::InvokeSafely(nothingCame);
    };
    auto deliver = [this, assetName, session = loadSessionId, finishAction = std::move(finishAction),
                    nothingCame](SceneObject& instance) {
        // The instance came too late to be recorded, so it has to be released here, or nobody
        // would do it.
        if (!IsSession(session)) {
            GameManager::Resource().ReleaseInstance(&instance);
            return;
        }
        // Recorded before the callback runs, so that it is given back even if the callback fails.
        // In that case nothingCame is called as well.
        recordAssetGameObjectList.push_back(instance);
        if (!Guarded("Error:InstantiateAsync:" + assetName, [&] { finishAction(instance); }))
            AnviloUtility::InvokeSafely(nothingCame);
    };
    TrackLoadedAssetHandle(GameManager::Resource().InstantiateAsync(
        assetName, parent, WhileAlive(this, std::move(deliver)), WhileAlive(this, std::move(fail))));
}

SceneObject* Borrower::InstantiateSync(const std::string& assetName, const Placed* parent)
{
    AssetHandle handle;
    SceneObject* instance = GameManager::Resource().InstantiateSync(assetName, parent, handle);
    // The handle is kept even when no instance came.
    TrackLoadedAssetHandle(handle);
    if (instance)
        recordAssetGameObjectList.push_back(instance);
    return instance;
}

Sprite Borrower::LoadHeadPortrait(int headId)
{
    AssetHandle handle;
    Sprite portrait = HeadPortraitLoader::Load(headId, handle);
    TrackLoadedAssetHandle(handle);
    return portrait;
}

void Borrower::LoadHeadPortraitAsync(int headId, std::function<void(Sprite)> onSuccess)
{
    // Holds a Ref instead of a bare pointer, because this check is passed on without WhileAlive
    // and may be asked after the borrower is gone.
    auto isWanted = [borrower = Ref<Borrower>(this), session = loadSessionId] {
        return borrower && borrower->IsSession(session);
    };
    HeadPortraitLoader::LoadAsync(
        headId, std::move(onSuccess),
        WhileAlive(this, [this](AssetHandle handle) { TrackLoadedAssetHandle(std::move(handle)); }), isWanted);
}

std::string Borrower::GetRecordAssetHandlesNames() const
{
    std::string names;
    for (const AssetHandle& handle : recordAssetHandleList)
        names += handle.name + "||";
    return names;
}

// What was never active hears nothing of its end, and gives back only when its memory goes: an entrance that came and
// went behind a board.
void Borrower::SubscribeEvent(int id, GameEventHandler handler)
{
    const GameEventHandler heard =
        WhileAlive(this, [handler = std::move(handler)](Object* sender, GameEventArgs& e) { handler(sender, e); });
    GameManager::Event().Subscribe(id, heard);
    // The wrapped handler is stored, not the one passed in, because Unsubscribe has to be given
    // the same one that was subscribed.
    subscriptions.emplace_back(id, heard);
}

void Borrower::UnSubscribes()
{
    // The list is emptied before the loop, so a second call finds nothing to do.
    for (const auto& [id, handler] : std::exchange(subscriptions, {}))
        if (GameManager::HasEvent()) // at the end of the game it may go first
            GameManager::Event().Unsubscribe(id, handler);
}

Action Borrower::UntilGivenBack(Action action)
{
    return WhileAlive(this, [this, session = loadSessionId, action = std::move(action)] {
        if (IsSession(session))
            action();
    });
}

void Borrower::GiveBack()
{
    UnSubscribes();
    // Raised before anything is released, so that an answer arriving meanwhile already counts as
    // late.
    ++loadSessionId;
    if (!GameManager::HasResource())
        return;
    // Both lists are exchanged for empty ones, which lets GiveBack run again at destruction
    // without releasing anything twice.
    GameManager::Resource().Release(std::exchange(recordAssetHandleList, {}));
    for (const Ref<SceneObject>& instance : std::exchange(recordAssetGameObjectList, {}))
        GameManager::Resource().ReleaseInstance(instance.Get());
}
