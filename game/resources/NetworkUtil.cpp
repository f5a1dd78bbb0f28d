#include "game/resources/NetworkUtil.h"

#include "game/framework/IRemoteConfig.h"
#include "services/network/Network.h"

bool NetworkUtil::IsNeedNetwork()
{
    return IRemoteConfig::Bool("Is_Need_Network", true);
}

bool NetworkUtil::IsNetwork()
{
    return Network::IsOnline();
}
