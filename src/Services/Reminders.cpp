/*
 * Keeps pending reminders in a stored record and stores it after each change. The id counter is
 * stored beside them, so removing a reminder does not free its id for a later one.
 */
#include "Services/Reminders.h"

namespace Larkspur::Services {

using namespace Engine;

int FileReminders::Send(Reminder reminder) {
    reminder.Id = ++_content->LastId;
    _content->Reminders.push_back(std::move(reminder));
    _content.Store();
    return _content->LastId;
}

void FileReminders::Cancel(int id) {
    // An unknown id removes nothing, and then nothing is written.
    if (std::erase_if(_content->Reminders, [&](const Reminder& reminder) { return reminder.Id == id; }) > 0) _content.Store();
}

void FileReminders::CancelAll() {
    if (_content->Reminders.empty()) return;
    _content->Reminders.clear();
    _content.Store();
}

std::vector<int> FileReminders::TakeDue(DateTime localNow) {
    std::vector<int> due;
    for (const auto& reminder : _content->Reminders) {
        if (reminder.FireTime <= localNow) due.push_back(reminder.Id);
    }
    if (due.empty()) return due;
    // The same test with the same localNow as above, so exactly the returned ones are removed.
    std::erase_if(_content->Reminders, [&](const Reminder& reminder) { return reminder.FireTime <= localNow; });
    _content.Store();
    return due;
}

}  // namespace Larkspur::Services
