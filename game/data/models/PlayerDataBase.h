#pragma once

// A part of a saved record that begins anew on a new day, or with a new version of the app.
class PlayerDataBase {
public:
    virtual ~PlayerDataBase() = default;
    virtual void IsRefreshDataByVersion() {}
    virtual void IsRefreshDataByNewDay() {}
};
