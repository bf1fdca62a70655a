#pragma once
// The engine's log: three levels, one line an entry, texts in the form of Format.h.
// Lines go to the standard error stream; LogCapture takes them over in tests.
#include <filesystem>
#include <string>
#include <vector>

#include "Engine/Basics/Format.h"

namespace Larkspur::Engine {

enum class LogLevel { Information, Warning, Error };

struct LogLine {
    LogLevel level;
    std::string text;
};

void WriteLog(LogLevel level, std::string text);
/// From now on every line also goes to this file, which starts empty.
void KeepLogIn(const std::filesystem::path& file);

template <class... Values>
void LogInformation(std::string_view pattern, const Values&... values) { WriteLog(LogLevel::Information, Format(pattern, values...)); }
template <class... Values>
void LogWarning(std::string_view pattern, const Values&... values) { WriteLog(LogLevel::Warning, Format(pattern, values...)); }
template <class... Values>
void LogError(std::string_view pattern, const Values&... values) { WriteLog(LogLevel::Error, Format(pattern, values...)); }

/// While it lives, log lines are kept here instead of being written.
class LogCapture {
public:
    LogCapture();
    ~LogCapture();
    LogCapture(const LogCapture&) = delete;

    const std::vector<LogLine>& Lines() const { return _lines; }
    int Count(LogLevel level) const;
    /// Whether a line of this level holds this text.
    bool Has(LogLevel level, std::string_view part) const;

private:
    friend void WriteLog(LogLevel level, std::string text);
    std::vector<LogLine> _lines;
    LogCapture* _outer;
};

}  // namespace Larkspur::Engine
