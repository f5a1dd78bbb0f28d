#include "game/resources/NetworkUtil.h"

#include "engine/device/Device.h"
#include "game/framework/IRemoteConfig.h"

bool NetworkUtil::IsNeedNetwork()
{
    return IRemoteConfig::Bool("Is_Need_Network", true);
}

bool NetworkUtil::IsNetwork()
{
    return !Device::Exists() || Device::Get().facts.reachability != Reachability::None;
}
