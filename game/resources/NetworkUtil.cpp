/*
 * Passes on a remote switch, with true as its default, and the connection state.
 */
#include "game/resources/NetworkUtil.h"

#include "game/framework/RemoteConfig.h"
#include "services/network/Network.h"

bool NetworkUtil::IsNeedNetwork()
{
    return RemoteConfig::Bool("Is_Need_Network", true);
}

bool NetworkUtil::IsNetwork()
{
    return Network::IsOnline();
}
