/*
 * Keeps reminders in a file and hands those that have fallen due to the desktop over D-Bus. Start
 * reads the file and then connects; until then Update does nothing. Update first asks for a tap
 * and leaves its data in `openedWith`, then shows what is due and drops it from `scheduled`.
 * Changes to that list are followed by Save, so that the next start finds the same reminders.
 */
#include "services/notifications/LocalNotifications.h"

#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/platform/Window.h"

#include <dbus/dbus.h>
#include <map>

// The desktop's notifications, by its message bus. Without one nothing is shown.
class LocalNotifications::Desktop {
public:
    // The connection is private because the destructor closes it, which libdbus forbids for a
    // shared one. It is null without a session bus, and the other methods then return at once.
    Desktop() : bus(dbus_bus_get_private(DBUS_BUS_SESSION, nullptr))
    {
        if (!bus)
            return;
        // By default libdbus ends the whole process when the bus goes away; the game has to
        // outlive it.
        dbus_connection_set_exit_on_disconnect(bus, false);
        // The bus passes on broadcast signals only to those who asked for them. With no error to
        // fill in, the call does not wait for an answer.
        dbus_bus_add_match(bus, "type='signal',interface='org.freedesktop.Notifications',member='ActionInvoked'",
                           nullptr);
    }
    ~Desktop()
    {
        if (!bus)
            return;
        // A private connection must be closed before its last reference is given up.
        dbus_connection_close(bus);
        dbus_connection_unref(bus);
    }

    void Show(const LocalNotification& notification)
    {
        if (!bus)
            return;
        DBusMessage* call = dbus_message_new_method_call(Name, Path, Name, "Notify");
        Fill(call, notification);
        DBusPendingCall* pending = nullptr;
        dbus_connection_send_with_reply(bus, call, &pending, 2000);
        dbus_message_unref(call);
        if (!pending)
            return;
        // Holds up the calling thread until the answer comes, for two seconds at most. After that
        // the reply is an error, which carries no number, and nothing is remembered.
        dbus_pending_call_block(pending);
        if (DBusMessage* reply = dbus_pending_call_steal_reply(pending)) {
            dbus_uint32_t id = 0;
            if (dbus_message_get_args(reply, nullptr, DBUS_TYPE_UINT32, &id, DBUS_TYPE_INVALID))
                shown[id] = notification.data;
            dbus_message_unref(reply);
        }
        dbus_pending_call_unref(pending);
    }

    // The data of one that was tapped since the last question.
    std::optional<std::string> Tapped()
    {
        std::optional<std::string> data;
        // A timeout of 0 reads what has arrived without waiting. False means that the connection
        // is lost.
        if (!bus || !dbus_connection_read_write(bus, 0))
            return data;
        // Empties the whole queue, so of several taps the last one counts.
        while (DBusMessage* message = dbus_connection_pop_message(bus)) {
            dbus_uint32_t id = 0;
            const char* action = nullptr;
            // The signal also tells of other programs' notifications; a number that is not in
            // `shown` is passed over.
            if (dbus_message_is_signal(message, Name, "ActionInvoked") &&
                dbus_message_get_args(message, nullptr, DBUS_TYPE_UINT32, &id, DBUS_TYPE_STRING, &action,
                                      DBUS_TYPE_INVALID))
                if (auto found = shown.find(id); found != shown.end())
                    data = found->second;
            dbus_message_unref(message);
        }
        return data;
    }

private:
    static constexpr const char* Name = "org.freedesktop.Notifications";
    static constexpr const char* Path = "/org/freedesktop/Notifications";

    static void Fill(DBusMessage* call, const LocalNotification& notification)
    {
        // libdbus wants the address of a variable that holds the pointer, hence the names for
        // constant texts.
        const char *app = "Plinket!", *icon = "", *title = notification.title.c_str(),
                   *body = notification.body.c_str();
        const dbus_uint32_t replaces = 0;
        const dbus_int32_t seconds = -1; // as the desktop has it
        DBusMessageIter arguments, list;
        dbus_message_append_args(call, DBUS_TYPE_STRING, &app, DBUS_TYPE_UINT32, &replaces, DBUS_TYPE_STRING, &icon,
                                 DBUS_TYPE_STRING, &title, DBUS_TYPE_STRING, &body, DBUS_TYPE_INVALID);
        // Goes on behind the five arguments that were just appended; the order has to be that of
        // Notify.
        dbus_message_iter_init_append(call, &arguments);
        dbus_message_iter_open_container(&arguments, DBUS_TYPE_ARRAY, "s", &list);
        for (const char* word : {"default", "Play"}) // a tap anywhere on it
            dbus_message_iter_append_basic(&list, DBUS_TYPE_STRING, &word);
        dbus_message_iter_close_container(&arguments, &list);
        // No hints, but the empty dictionary must be there, or the signature would not fit.
        dbus_message_iter_open_container(&arguments, DBUS_TYPE_ARRAY, "{sv}", &list);
        dbus_message_iter_close_container(&arguments, &list);
        dbus_message_iter_append_basic(&arguments, DBUS_TYPE_INT32, &seconds);
    }

    DBusConnection* bus;
    std::map<dbus_uint32_t, std::string> shown;
};

LocalNotifications::LocalNotifications(std::string newFile) : file(std::move(newFile)) {}
// Stands here because `Desktop` is complete only in this file, and unique_ptr needs that to delete
// it.
LocalNotifications::~LocalNotifications() = default;

void LocalNotifications::Start()
{
    if (const std::string text = ReadIfThere(file); !text.empty())
        FromJson(scheduled, text);
    for (const LocalNotification& missed : scheduled)
        if (missed.due <= DateTime::UtcNow())
            LogInfo("While the game was closed: " + missed.title + " " + missed.body);
    desktop = std::make_unique<Desktop>();
}

void LocalNotifications::Save() const
{
    Guarded("saving reminders", [this] { WriteWhole(file, ToJson(scheduled, true)); });
}

void LocalNotifications::Schedule(const LocalNotification& notification)
{
    scheduled.push_back(notification);
    Save();
}

void LocalNotifications::CancelAll()
{
    if (scheduled.empty())
        return;
    scheduled.clear();
    Save();
}

void LocalNotifications::Update()
{
    if (!desktop)
        return;
    // A tap with empty data still counts and brings the window forward.
    if (std::optional<std::string> data = desktop->Tapped()) {
        openedWith = *data;
        if (Window::Exists())
            Window::Get().BringForward();
    }
    const DateTime now = DateTime::UtcNow();
    bool hasShown = false;
    // Runs from the back, so that erasing moves only entries already looked at. Of three with 0
    // and 2 due, 2 goes first, and 0 is still in its place.
    for (size_t i = scheduled.size(); i-- > 0;)
        if (scheduled[i].due <= now) {
            desktop->Show(scheduled[i]);
            scheduled.erase(scheduled.begin() + static_cast<long>(i));
            hasShown = true;
        }
    if (hasShown)
        Save();
}
