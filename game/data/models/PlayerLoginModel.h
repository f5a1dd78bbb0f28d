#pragma once

#include "engine/core/DateTime.h"
#include "game/data/models/BaseModel.h"

ENUM(LoginType, None = 0, Facebook, Google, Apple)

struct PlayerLoginData {
    std::string UserID; // empty when signed out
    std::string UserName;
    LoginType LoginSdkNameType = LoginType::None;
    std::string RecordLastSaveDataTime; // as the player reads it
    bool IsHaveShowLoginGuide = false;
    bool IsHaveShowSaveDataGuide = false;
    int NeedLevelShowGuide = 2;

    FIELDS(PlayerLoginData, void, UserID, UserName, LoginSdkNameType, RecordLastSaveDataTime, IsHaveShowLoginGuide,
           IsHaveShowSaveDataGuide, NeedLevelShowGuide)
};

// Who is signed in on this device, and when the progress was last brought to the cloud.
class PlayerLoginModel : public BaseModel<PlayerLoginModel, PlayerLoginData> {
public:
    const std::string& UserID() const { return Data.UserID; }
    void SetUserID(const std::string& id) { Store(Data.UserID, id); }
    void SetUserName(const std::string& name) { Store(Data.UserName, name); }
    void RecordSaveDataTime() { Store(Data.RecordLastSaveDataTime, NowAsText()); }
    static std::string NowAsText(); // date and time as the player's language writes them

private:
    FIELDS(PlayerLoginModel, void)
};
