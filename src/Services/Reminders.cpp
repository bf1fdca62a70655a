#include "Services/Reminders.h"

#include "Engine/Basics/Log.h"
#include "Engine/Data/Reading.h"
#include "Engine/Data/Writing.h"

namespace Larkspur::Services {

using namespace Engine;

FileReminders::FileReminders(const std::filesystem::path& path) : _file(path) {
    const auto report = [&](const std::exception& error) { LogError("[Reminders] {0} cannot be read: {1}", path.string(), error); };
    _file.Read([&](const std::string& text) { _content = ReadStored<Content>(text, path.string()); }, report);
}

int FileReminders::Send(Reminder reminder) {
    reminder.Id = ++_content.LastId;
    _content.Reminders.push_back(std::move(reminder));
    Store();
    return _content.LastId;
}

void FileReminders::Cancel(int id) {
    if (std::erase_if(_content.Reminders, [&](const Reminder& reminder) { return reminder.Id == id; }) > 0) Store();
}

void FileReminders::CancelAll() {
    if (_content.Reminders.empty()) return;
    _content.Reminders.clear();
    Store();
}

std::vector<int> FileReminders::TakeDue(DateTime localNow) {
    std::vector<int> due;
    for (const auto& reminder : _content.Reminders) {
        if (reminder.FireTime <= localNow) due.push_back(reminder.Id);
    }
    if (due.empty()) return due;
    std::erase_if(_content.Reminders, [&](const Reminder& reminder) { return reminder.FireTime <= localNow; });
    Store();
    return due;
}

void FileReminders::Store() {
    _file.Write(WriteJson(ToValue(_content), JsonLayout::Indented), [](const std::exception* error) {
        if (error) LogError("[Reminders] They are not stored: {0}", *error);
    });
}

}  // namespace Larkspur::Services
