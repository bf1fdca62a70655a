#pragma once
// Notices that the device shows at a given time.
#include <filesystem>
#include <vector>

#include "Engine/Storage/StoredRecord.h"
#include "Engine/Time/DateTime.h"

namespace Larkspur::Services {

struct Reminder {
    int Id = 0;
    std::string Title, Text, Channel;
    Engine::DateTime FireTime;  // local
    DESCRIBE(Reminder, Id, Title, Text, Channel, FireTime)
};

class Reminders {
public:
    virtual ~Reminders() = default;
    /// Gives it an id that no other one has had.
    virtual int Send(Reminder reminder) = 0;
    virtual void Cancel(int id) = 0;
    virtual void CancelAll() = 0;
    /// Forgets those that are due by now, and says which they were.
    virtual std::vector<int> TakeDue(Engine::DateTime localNow) = 0;
};

/// Keeps them in a file. While the game is closed nobody shows them.
class FileReminders : public Reminders {
public:
    explicit FileReminders(const std::filesystem::path& path) : _content(path) {}
    int Send(Reminder reminder) override;
    void Cancel(int id) override;
    void CancelAll() override;
    std::vector<int> TakeDue(Engine::DateTime localNow) override;

private:
    struct Content {
        int LastId = 0;
        std::vector<Reminder> Reminders;
        DESCRIBE(Content, LastId, Reminders)
    };
    Engine::StoredRecord<Content> _content;
};

}  // namespace Larkspur::Services
