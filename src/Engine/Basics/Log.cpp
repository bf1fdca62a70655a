/*
 * Sends each line to one destination under one lock: to the innermost living LogCapture if there
 * is one, otherwise to the standard error stream and the file that KeepLogIn opened. Captures form
 * a stack through _outer, so they must end in the reverse order of their making.
 */
#include "Engine/Basics/Log.h"

#include <algorithm>
#include <cstdio>
#include <mutex>
#include <utility>

#include "Engine/Storage/SetAside.h"

namespace Larkspur::Engine {
namespace {

std::mutex logLock;
LogCapture* logCapture = nullptr;
std::FILE* logFile = nullptr;

}  // namespace

void WriteLog(LogLevel level, std::string text) {
    const std::lock_guard guard(logLock);
    if (logCapture) {
        logCapture->_lines.push_back({level, std::move(text)});
        return;
    }
    // The level is the index here, so the order must match LogLevel.
    constexpr const char* names[] = {"", "warning: ", "error: "};
    for (auto* file : {stderr, logFile}) {
        // logFile is null until KeepLogIn has opened one, and again when that opening fails.
        if (!file) continue;
        std::fprintf(file, "%s%s\n", names[static_cast<int>(level)], text.c_str());
        std::fflush(file);
    }
}

void KeepLogIn(const std::filesystem::path& file) {
    const std::lock_guard guard(logLock);
    // Closed before SetAside and the new opening, as both may concern the same path.
    if (logFile) std::fclose(logFile);
    std::error_code ignored;
    std::filesystem::create_directories(file.parent_path(), ignored);
    SetAside(file);  // it may say why the last session ended
    logFile = std::fopen(file.c_str(), "w");
}

LogCapture::LogCapture() {
    const std::lock_guard guard(logLock);
    _outer = std::exchange(logCapture, this);
}

LogCapture::~LogCapture() {
    const std::lock_guard guard(logLock);
    logCapture = _outer;
}

int LogCapture::Count(LogLevel level) const {
    return static_cast<int>(std::ranges::count(_lines, level, &LogLine::level));
}

bool LogCapture::Has(LogLevel level, std::string_view part) const {
    return std::ranges::any_of(_lines, [&](const LogLine& line) { return line.level == level && line.text.find(part) != std::string::npos; });
}

}  // namespace Larkspur::Engine
