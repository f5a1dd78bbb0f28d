#pragma once

#include "game/data/models/IServiceModel.h"
#include "game/data/models/ModelRegistry.h"
#include "game/framework/GameManager.h"
#include "game/framework/PerGame.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/framework/tasks/TaskComponent.h"

#include <string>
#include <utility>

// Everything of one feature that outlives a run: a plain record, and the operations on it. It is loaded when it is
// first used, and written as a whole a moment after SaveToLocal, however often that was called.
//
//     struct NotificationModelData {
//         bool IsNotificationForbidden = false;
//         FIELDS(NotificationModelData, void, IsNotificationForbidden)
//     };
//     class NotificationModel : public BaseModel<NotificationModel, NotificationModelData> { … };
//     MODEL(21, NotificationModel)      in the .cpp
template <class Self, class Record> class BaseModel {
public:
    virtual ~BaseModel() = default;

    static Self& Instance()
    {
        if (!instance.Exists()) {
            Self& model = *instance;
            model.Data = model.GetLocalModel();
        }
        return *instance;
    }
    static const std::string& PrefName()
    {
        static const std::string name = std::string("Player.") + ClassOf<Record>().name;
        return name;
    }

    virtual Record GetLocalModel() { return PlayerPrefsPro::GetModel<Record>(PrefName()); }
    virtual void SaveToLocal()
    {
        auto write = [] {
            PlayerPrefsPro::SetModel(PrefName(), Instance().Data); // as it is by then
            PlayerPrefsPro::Save();
        };
        GameManager::HasTask() ? GameManager::Task().AddExecutionByFrame(PrefName(), write) : write();
    }

    Record Data; // a change by hand is saved by SaveToLocal

    // Stores and saves what differs; says whether it did.
    template <class T> bool Set(T& field, std::type_identity_t<T> value)
    {
        if (field == value)
            return false;
        field = std::move(value);
        SaveToLocal();
        return true;
    }

    // Stores and saves, whether it differs or not.
    template <class T> void Store(T& field, std::type_identity_t<T> value)
    {
        field = std::move(value);
        SaveToLocal();
    }

private:
    static inline PerGame<Self> instance;
};

// A model of which some fields travel with the player's document in the cloud.
template <class Self, class Record> class BaseModelService : public BaseModel<Self, Record>, public IServiceModel {
public:
    CloudMap GetNeedSaveToServiceDictAllModelVersion() override
    {
        CloudMap map;
        for (const CloudField& field : FieldsInCloud(this->Data))
            map.emplace(KeyOf(field.name), ToCloud(field.field));
        return map;
    }

    Action ReadServiceData(const CloudMap& document) override
    {
        return [this, read = ReadFrom(document, this->Data)] {
            this->Data = read;
            WhenRestored();
            this->SaveToLocal();
        };
    }

    Record ReadFrom(const CloudMap& document, Record record = {}) // what is not there stays as it is
    {
        for (const CloudField& field : FieldsInCloud(record))
            if (auto found = document.find(KeyOf(field.name)); found != document.end())
                FromCloud(field.field, found->second);
        return record;
    }

protected:
    virtual CloudFields FieldsInCloud(Record& record) = 0;
    virtual void WhenRestored() {} // what else follows from it

    static std::string KeyOf(const std::string& field) { return std::string(ClassOf<Self>().name) + "." + field; }
};
