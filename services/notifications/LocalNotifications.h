#pragma once

#include "engine/core/Current.h"
#include "engine/core/DateTime.h"
#include "engine/core/Fields.h"

#include <memory>
#include <string>
#include <utility>
#include <vector>

// A word to the player while the game is not in front.
struct LocalNotification {
    std::string title;
    std::string body;
    DateTime due; // universal time
    std::string smallIcon;
    std::string largeIcon;
    std::string data; // the game hears it again when the player taps the notification

    FIELDS(LocalNotification, void, title, body, due, smallIcon, largeIcon, data)
};

// Shows what falls due while the game runs in the background, as notifications of the desktop; a click brings the game
// forward. What falls due while the game is closed is told in the log at the next start: no process stays behind.
class LocalNotifications : public Current<LocalNotifications> {
public:
    explicit LocalNotifications(std::string file);
    ~LocalNotifications();

    void Start();
    void Schedule(const LocalNotification& notification);
    void CancelAll();
    const std::vector<LocalNotification>& Scheduled() const { return scheduled; }
    std::string TakeOpenedWith() { return std::exchange(openedWith, ""); } // the data of the one that was tapped last
    void Update();                                                         // now and then

private:
    class Desktop;
    void Save() const;

    std::string file;
    std::vector<LocalNotification> scheduled;
    std::string openedWith;
    std::unique_ptr<Desktop> desktop;
};
