#include "game/resources/NetworkUtil.h"

#include "engine/device/Device.h"
#include "game/framework/RemoteConfig.h"

bool NetworkUtil::IsNeedNetwork()
{
    return RemoteConfig::Bool("Is_Need_Network", true);
}

bool NetworkUtil::IsNetwork()
{
    return !Device::Exists() || Device::Get().facts.reachability != Reachability::None;
}
