/*
 * Appends each event as a line to a text file that is opened and closed for every call, so no
 * handle stays open between events. The size is looked at only in the constructor.
 */
#include "Services/EventCollector.h"

#include <fstream>

#include "Engine/Basics/Log.h"
#include "Engine/Storage/SetAside.h"
#include "Engine/Time/DateTime.h"

namespace Larkspur::Services {

using namespace Engine;

EventFile::EventFile(std::filesystem::path path, std::uintmax_t largestSize) : _path(std::move(path)) {
    std::error_code problem;  // the first event tells
    std::filesystem::create_directories(_path.parent_path(), problem);
    const auto size = std::filesystem::file_size(_path, problem);
    // A file that does not exist yet also sets the problem, so there is nothing to set aside.
    if (!problem && size > largestSize) SetAside(_path);
}

/// 2024-05-01 12:34:56  level_end {"progression_status":"Start","work_order_id":"WO_007"}
void EventFile::Add(const std::string& event, const Value::Record& parameters) {
    std::ofstream file(_path, std::ios::app);
    file << Format("{0:yyyy-MM-dd HH:mm:ss}  {1}", DateTime::Now(), event);
    if (!parameters.empty()) file << ' ' << WriteJson(parameters, JsonLayout::Compact);
    file << '\n';
    // Closing flushes first, so a failed write shows in the check below. The warning comes once
    // for a run of failures and again after a success.
    file.close();
    if (!file && !_hasFailed) LogWarning("[EventFile] {0} cannot be written", _path.string());
    _hasFailed = !file;
}

}  // namespace Larkspur::Services
