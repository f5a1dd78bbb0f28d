/*
 * Reads a table from JSON, either at once or through the resource component, and both ways end in
 * Take. It parses into a new object and puts that in place only on success, so broken text leaves
 * the former content as it was.
 */
#include "game/data/tables/DataTable.h"

#include "engine/assets/Assets.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/resources/ResourceComponent.h"

namespace {

void Tell(const ReadDataCallback& callback, std::vector<Value> arguments)
{
    // Without a callback no message is created, as nobody would give it back to its pool.
    if (callback)
        callback(GameEventMessage::Create(std::move(arguments)));
}

} // namespace

bool DataTableBase::Take(const std::string& assetName, const std::string& text)
{
    if (std::string error; !ReadJson(Begin(), text, &error)) {
        Log::Error("load {0} dataTable fail:{1}", assetName, error);
        return false;
    }
    Keep();
    return true;
}

void DataTableBase::ReadOnce(const std::string& assetName)
{
    // The single try is used up only once Assets exists; an earlier call leaves it open.
    if (Assets::Exists() && !std::exchange(hasTried, true))
        Take(assetName, Assets::Get().LoadText(AssetKind::Data, assetName));
}

void DataTableBase::ReadData(const std::string& assetName, ReadDataCallback success, ReadDataCallback failure)
{
    isLoading = true;
    // The callbacks are made before the handle is known, so they share a place that is filled when
    // the call returns.
    auto handle = std::make_shared<AssetHandle>();
    auto end = [this, handle] {
        isLoading = false;
        AnviloUtility::InvokeSafely([&] { GameManager::Resource().Release(*handle); });
    };
    *handle = GameManager::Resource().LoadAssetAsync<std::string>(
        assetName,
        [=, this](const std::string& text) {
            if (Take(assetName, text))
                Tell(success, {assetName, DataAsValue()});
            else
                Tell(failure, {assetName});
            end();
        },
        [=](LoadResourceStatus, const std::string& error) {
            Log::Error("load {0} dataTable fail:{1}", assetName, error);
            Tell(failure, {assetName});
            end();
        });
}
