#pragma once
// Moments of the calendar, in ticks of 100 ns since 0001-01-01, and the spans between them. A moment says whether it is UTC, local
// or neither; comparing and subtracting ignore that.
#include <algorithm>
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "Engine/Basics/Enum.h"

namespace Larkspur::Engine {

class TimeSpan {
public:
    constexpr TimeSpan() = default;
    constexpr explicit TimeSpan(std::int64_t ticks) : _ticks(ticks) {}
    static TimeSpan FromSeconds(double seconds) { return TimeSpan(static_cast<std::int64_t>(seconds * TicksPerSecond)); }
    static TimeSpan FromMinutes(double minutes) { return FromSeconds(minutes * 60); }
    static TimeSpan FromHours(double hours) { return FromSeconds(hours * 3600); }
    static TimeSpan FromDays(double days) { return FromSeconds(days * 86400); }

    constexpr std::int64_t Ticks() const { return _ticks; }
    double TotalSeconds() const { return static_cast<double>(_ticks) / TicksPerSecond; }
    double TotalMinutes() const { return TotalSeconds() / 60; }
    double TotalHours() const { return TotalSeconds() / 3600; }
    double TotalDays() const { return TotalSeconds() / 86400; }
    /// The parts of "2 days, 3 hours, 4 minutes and 5 seconds", cut toward zero.
    int Days() const { return static_cast<int>(_ticks / (TicksPerSecond * 86400)); }
    int Hours() const { return static_cast<int>(_ticks / (TicksPerSecond * 3600) % 24); }
    int Minutes() const { return static_cast<int>(_ticks / (TicksPerSecond * 60) % 60); }
    int Seconds() const { return static_cast<int>(_ticks / TicksPerSecond % 60); }

    friend constexpr auto operator<=>(TimeSpan, TimeSpan) = default;
    friend constexpr TimeSpan operator+(TimeSpan a, TimeSpan b) { return TimeSpan(a._ticks + b._ticks); }
    friend constexpr TimeSpan operator-(TimeSpan a, TimeSpan b) { return TimeSpan(a._ticks - b._ticks); }

    static constexpr std::int64_t TicksPerSecond = 10'000'000;

private:
    std::int64_t _ticks = 0;
};

enum class DateTimeKind { Unspecified, Utc, Local };
DEFINE_ENUM(DayOfWeek, Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday)

class DateTime {
public:
    /// 0001-01-01 00:00:00, which also means "never".
    constexpr DateTime() = default;
    constexpr explicit DateTime(std::int64_t ticks, DateTimeKind kind = DateTimeKind::Unspecified) : _ticks(ticks), _kind(kind) {}
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, DateTimeKind kind = DateTimeKind::Unspecified);
    static DateTime UtcNow();
    static DateTime Now();

    std::int64_t Ticks() const { return _ticks; }
    DateTimeKind Kind() const { return _kind; }
    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const { return static_cast<int>(_ticks / (TimeSpan::TicksPerSecond * 3600) % 24); }
    int Minute() const { return static_cast<int>(_ticks / (TimeSpan::TicksPerSecond * 60) % 60); }
    int Second() const { return static_cast<int>(_ticks / TimeSpan::TicksPerSecond % 60); }
    DayOfWeek WeekDay() const;
    /// Midnight of the same day.
    DateTime Date() const;

    /// The same moment on the other clock; an unspecified one is taken as coming from the opposite clock.
    DateTime ToUniversalTime() const;
    DateTime ToLocalTime() const;

    /// Ends at the first and the last moment that there are.
    friend DateTime operator+(DateTime a, TimeSpan b);
    friend DateTime operator-(DateTime a, TimeSpan b) { return a + TimeSpan(-b.Ticks()); }
    friend TimeSpan operator-(DateTime a, DateTime b) { return TimeSpan(a._ticks - b._ticks); }
    friend bool operator==(DateTime a, DateTime b) { return a._ticks == b._ticks; }
    friend auto operator<=>(DateTime a, DateTime b) { return a._ticks <=> b._ticks; }

    /// "2024-05-01T12:34:56.7890123Z": always seven digits; the offset for a local time, nothing for an unspecified one.
    std::string ToRoundTripText() const;
    /// The same without the zeros at the end of the fraction, as stored documents have it.
    std::string ToJsonText() const;
    /// Patterns of yyyy, MM, dd, HH, mm and ss; everything else stands for itself.
    std::string ToText(std::string_view pattern) const;
    /// Reads both forms above. A time with an offset becomes a local time.
    static std::optional<DateTime> Parse(std::string_view text);

private:
    std::int64_t _ticks = 0;
    DateTimeKind _kind = DateTimeKind::Unspecified;
};

/// What is left of a wait that began at `start`: no more than the whole of it, although the clock may be wrong, and no less than nothing.
inline TimeSpan RestOfWait(DateTime start, TimeSpan wait, DateTime now) { return std::clamp(wait - (now - start), TimeSpan(), wait); }

/// What a calendar on the wall says: it stays the same when the player travels. Stored without a zone; one that was stored with it counts as
/// the calendar said there.
struct CalendarTime : DateTime {
    constexpr CalendarTime() = default;
    constexpr CalendarTime(DateTime time) : DateTime(time.Ticks()) {}
};

std::string PrintValue(DateTime time, std::string_view spec);

class DataReader;
class Value;
struct DataWriter;
void ReadValue(DataReader& reader, const Value& value, DateTime& out);
void ReadValue(DataReader& reader, const Value& value, CalendarTime& out);
Value ToValue(DateTime time, DataWriter writer);

}  // namespace Larkspur::Engine
