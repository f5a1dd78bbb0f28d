/*
 * Holds the player's settings and profile along with the flags of tutorials, red dots and offers,
 * in one record that is saved as a whole. Most setters go through Set, which saves only on a
 * difference, while a few offer setters use Store and save regardless. None of them fires an
 * event, so whoever changes a setting applies its effect elsewhere. A small part of the record
 * also travels in the cloud through FieldsInCloud.
 */
#pragma once

#include "game/data/models/BaseModel.h"

struct CommonModelData {
    // DateModel::BeginDay clears it and notes the first login date at the same time.
    bool NewPlayer = true; // until the first day begins
    bool NewPlayerForGoldCollection = true;
    bool NewPlayerForMysteryTile = true;
    bool HasOpenDebug = false;
    bool IsAudioMuted = false;
    bool IsMusicMuted = false;
    bool IsShakeMuted = false;
    bool IsKidMode = false;
    bool IsHintMuted = false;
    int Music = 1;
    int HeadPortrait = 0; // none chosen yet
    std::string Language; // empty until the player chooses one
    std::string PlayerName;
    bool IsSetPlayerName = false; // by the player, not by chance
    bool IsShowSettingRedPoint = true;
    bool IsShowHeadPortraitRedPoint = true;
    bool IsShowChangeImageRedPoint = true;
    bool IsShowChangeImageToggleRedPoint = true;
    bool IsZeroBuyRank = true; // never paid: offers choose their variant by it
    std::string OnePlusOneGiftType;
    std::string OnePlusTwoGiftType;
    bool OnlyOnceGift = false;
    int CircularThreeGiftLevel = 0;
    bool BuySuperSaverPack = false;
    bool ShowSuperSaverPack = false;
    bool BuySupportPack = false;
    // No setter here: a change by hand needs SaveToLocal afterwards.
    bool IsCanSaveDataToService = false;
    bool IsFirstContinueLevel = true;

    // C++ cannot list members by itself, so a new field has to be named here as well to be saved
    // and loaded.
    FIELDS(CommonModelData, void, NewPlayer, NewPlayerForGoldCollection, NewPlayerForMysteryTile, HasOpenDebug,
           IsAudioMuted, IsMusicMuted, IsShakeMuted, IsKidMode, IsHintMuted, Music, HeadPortrait, Language, PlayerName,
           IsSetPlayerName, IsShowSettingRedPoint, IsShowHeadPortraitRedPoint, IsShowChangeImageRedPoint,
           IsShowChangeImageToggleRedPoint, IsZeroBuyRank, OnePlusOneGiftType, OnePlusTwoGiftType, OnlyOnceGift,
           CircularThreeGiftLevel, BuySuperSaverPack, ShowSuperSaverPack, BuySupportPack, IsCanSaveDataToService,
           IsFirstContinueLevel)
};

// The player's settings and profile, and what offers and tutorials remember once.
class CommonModel : public BaseModelService<CommonModel, CommonModelData> {
public:
    void SetNewPlayer(bool is) { Set(Data.NewPlayer, is); }
    void SetNewPlayerForGoldCollection(bool is) { Set(Data.NewPlayerForGoldCollection, is); }
    void SetNewPlayerForMysteryTile(bool is) { Set(Data.NewPlayerForMysteryTile, is); }
    void SetOpenDebug(bool has) { Set(Data.HasOpenDebug, has); }
    void SetLanguage(const std::string& code) { Set(Data.Language, code); }
    void SetAudioMuted(bool is) { Set(Data.IsAudioMuted, is); }
    void SetMusicMuted(bool is) { Set(Data.IsMusicMuted, is); }
    void SetShakeMuted(bool is) { Set(Data.IsShakeMuted, is); }
    // Stores the value in IsKidMode as given, so true means that kid mode is on.
    void SetKidMuted(bool is) { Set(Data.IsKidMode, is); }
    void SetHintMuted(bool is) { Set(Data.IsHintMuted, is); }
    void SetMusicIndex(int index) { Set(Data.Music, index); }
    void SetHeadPortrait(int index) { Set(Data.HeadPortrait, index); }
    void SetPlayerName(const std::string& name) { Set(Data.PlayerName, name); }
    // Separate from SetPlayerName, so that a name set by chance does not count as the player's
    // own. Nothing in this class sets it back.
    void RecordPlayerNameInput() { Set(Data.IsSetPlayerName, true); }
    void SetIsShowSettingRedPoint(bool is) { Set(Data.IsShowSettingRedPoint, is); }
    void SetIsShowHeadPortraitRedPoint(bool is) { Set(Data.IsShowHeadPortraitRedPoint, is); }
    void SetIsShowChangeImageRedPoint(bool is) { Set(Data.IsShowChangeImageRedPoint, is); }
    void SetIsShowChangeImageToggleRedPoint(bool is) { Set(Data.IsShowChangeImageToggleRedPoint, is); }
    void SetIsZeroBuyRank(bool is) { Set(Data.IsZeroBuyRank, is); }
    // Store writes even when the type is the same as before.
    void SetOnePlusOneGiftType(const std::string& type) { Store(Data.OnePlusOneGiftType, type); }
    void SetOnePlusTwoGiftType(const std::string& type) { Store(Data.OnePlusTwoGiftType, type); }
    void SetOnlyOnceGift(bool is) { Store(Data.OnlyOnceGift, is); }
    void SetCircularThreeGiftLevel(int level) { Store(Data.CircularThreeGiftLevel, level); }
    void SetBuySuperSaverPack(bool is) { Set(Data.BuySuperSaverPack, is); }
    // Only notes the flag, as BuySupportPack does; no screen is opened and nothing is bought here.
    void ShowSuperSaverPack(bool is) { Set(Data.ShowSuperSaverPack, is); }
    void BuySupportPack(bool is) { Set(Data.BuySupportPack, is); }

protected:
    // Fields not listed by it keep their local values when a document is read, since ReadFrom
    // starts from a copy of Data.
    CloudFields FieldsInCloud(CommonModelData& record) override;

    FIELDS(CommonModel, void)
};
