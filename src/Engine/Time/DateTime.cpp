/*
 * Turns tick counts into calendar dates and texts and back. Years, months and days go through the
 * calendar of std::chrono, shifted by the days between the year 1 and 1970; smaller parts are
 * plain division. Conversions between UTC and local time ask the system for the offset at a
 * moment, and they and sums are held between the first tick and the last. Parse reads what
 * ToRoundTripText and ToJsonText write, and the functions for stored values build on these.
 */
#include "Engine/Time/DateTime.h"

#include <charconv>
#include <chrono>
#include <ctime>

#include "Engine/Basics/Format.h"
#include "Engine/Data/Reading.h"
#include "Engine/Data/Writing.h"

namespace Larkspur::Engine {
namespace {

constexpr std::int64_t ticksPerDay = TimeSpan::TicksPerSecond * 86400;
constexpr int daysFrom0001To1970 = 719162;
constexpr std::int64_t lastTick = 3155378975999999999;  // the end of the year 9999

std::chrono::year_month_day CalendarDay(std::int64_t ticks) {
    // Ticks must not be negative, since division rounds toward zero: one tick before the year 1
    // would still count as its first day.
    return std::chrono::sys_days(std::chrono::days(ticks / ticksPerDay - daysFrom0001To1970));
}

std::int64_t DayTicks(int year, int month, int day) {
    const std::chrono::year_month_day date(std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)), std::chrono::day(static_cast<unsigned>(day)));
    return (std::chrono::sys_days(date).time_since_epoch().count() + daysFrom0001To1970) * ticksPerDay;
}

std::time_t SecondsSince1970(std::int64_t ticks) {
    // The day count is widened first, as 719162 * 86400 is about 62 billion, too much for an int
    // of 32 bits.
    return static_cast<std::time_t>(ticks / TimeSpan::TicksPerSecond - std::int64_t{daysFrom0001To1970} * 86400);
}

/// How far the local clock is ahead of UTC at a moment of UTC.
std::int64_t LocalOffset(std::int64_t utcTicks) {
    const std::time_t seconds = SecondsSince1970(utcTicks);
    std::tm local{};
    localtime_r(&seconds, &local);
    // tm_gmtoff is in seconds, positive east of UTC, with summer time included.
    return local.tm_gmtoff * TimeSpan::TicksPerSecond;
}

std::int64_t InRange(std::int64_t ticks) { return std::clamp<std::int64_t>(ticks, 0, lastTick); }

/// Takes so many digits from the front of a text.
bool TakeDigits(std::string_view& text, std::size_t count, int& number) {
    if (text.size() < count) return false;
    const auto [end, error] = std::from_chars(text.data(), text.data() + count, number);
    // from_chars takes a minus sign as part of the number, so "-001" would otherwise pass as four
    // digits. The text is shortened only on success.
    if (error != std::errc() || end != text.data() + count || text[0] == '-') return false;
    text.remove_prefix(count);
    return true;
}

bool TakeMark(std::string_view& text, char mark) {
    if (text.empty() || text[0] != mark) return false;
    text.remove_prefix(1);
    return true;
}

}  // namespace

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, DateTimeKind kind)
    : _ticks(DayTicks(year, month, day) + ((hour * 60 + minute) * 60 + second) * TimeSpan::TicksPerSecond), _kind(kind) {}

DateTime DateTime::UtcNow() {
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    const auto ticks = std::chrono::duration_cast<std::chrono::duration<std::int64_t, std::ratio<1, TimeSpan::TicksPerSecond>>>(now).count();
    return DateTime(ticks + daysFrom0001To1970 * ticksPerDay, DateTimeKind::Utc);
}

DateTime DateTime::Now() { return UtcNow().ToLocalTime(); }

int DateTime::Year() const { return static_cast<int>(CalendarDay(_ticks).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(CalendarDay(_ticks).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(CalendarDay(_ticks).day())); }
// Day 0, 0001-01-01, is a Monday in this calendar, and Monday is 1 when Sunday is 0: (0 + 1) % 7 =
// 1.
DayOfWeek DateTime::WeekDay() const { return static_cast<DayOfWeek>((_ticks / ticksPerDay + 1) % 7); }
DateTime DateTime::Date() const { return DateTime(_ticks - _ticks % ticksPerDay, _kind); }

DateTime operator+(DateTime a, TimeSpan b) {
    std::int64_t ticks = 0;
    // When the sum leaves 64 bits, the sign of the span says which end was passed.
    if (__builtin_add_overflow(a._ticks, b.Ticks(), &ticks)) ticks = b.Ticks() < 0 ? 0 : lastTick;
    return DateTime(InRange(ticks), a._kind);
}

DateTime DateTime::ToUniversalTime() const {
    if (_kind == DateTimeKind::Utc) return *this;
    // The offset is wanted at the UTC moment, which is not known yet, so the guess takes the local
    // ticks for UTC. Where clocks go from +1 to +2 at 01:00 UTC, local 01:30 that day finds +2 and
    // guesses 23:30; the offset there is +1, so the result is 00:30.
    const auto guess = _ticks - LocalOffset(_ticks);
    return DateTime(InRange(_ticks - LocalOffset(guess)), DateTimeKind::Utc);
}

DateTime DateTime::ToLocalTime() const {
    if (_kind == DateTimeKind::Local) return *this;
    return DateTime(InRange(_ticks + LocalOffset(_ticks)), DateTimeKind::Local);
}

std::string DateTime::ToRoundTripText() const {
    auto text = Format("{0:0000}-{1:00}-{2:00}T{3:00}:{4:00}:{5:00}.{6:0000000}", Year(), Month(), Day(), Hour(), Minute(), Second(),
                       _ticks % TimeSpan::TicksPerSecond);
    if (_kind == DateTimeKind::Utc) text += 'Z';
    if (_kind == DateTimeKind::Local) {
        const auto minutes = (_ticks - ToUniversalTime()._ticks) / (TimeSpan::TicksPerSecond * 60);
        // The sign is written apart because -30 / 60 is 0 and would lose it: -30 minutes give
        // "-00:30".
        text += Format("{0}{1:00}:{2:00}", minutes < 0 ? "-" : "+", std::abs(minutes) / 60, std::abs(minutes) % 60);
    }
    return text;
}

std::string DateTime::ToJsonText() const {
    auto text = ToRoundTripText();
    // Date and time take 19 characters, then come the point and seven digits, up to index 26.
    // ".5000000Z" becomes ".5Z". The loop stops at the point at the latest, and with no digit left
    // the point goes too.
    constexpr std::size_t point = 19, fractionEnd = 27;
    auto end = fractionEnd;
    while (text[end - 1] == '0') --end;
    if (end == point + 1) end = point;
    return text.erase(end, fractionEnd - end);
}

std::string DateTime::ToText(std::string_view pattern) const {
    const std::pair<std::string_view, int> parts[] = {{"yyyy", Year()}, {"MM", Month()}, {"dd", Day()}, {"HH", Hour()}, {"mm", Minute()}, {"ss", Second()}};
    std::string text;
    while (!pattern.empty()) {
        const auto part = std::ranges::find_if(parts, [&](const auto& each) { return pattern.starts_with(each.first); });
        if (part == std::end(parts)) {
            text += pattern[0];
            pattern.remove_prefix(1);
        } else {
            text += Format(part->first.size() == 4 ? "{0:0000}" : "{0:00}", part->second);
            pattern.remove_prefix(part->first.size());
        }
    }
    return text;
}

std::optional<DateTime> DateTime::Parse(std::string_view text) {
    int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0;
    if (!TakeDigits(text, 4, year) || !TakeMark(text, '-') || !TakeDigits(text, 2, month) || !TakeMark(text, '-') || !TakeDigits(text, 2, day)) return {};
    if (!text.empty() && (!TakeMark(text, 'T') || !TakeDigits(text, 2, hour) || !TakeMark(text, ':') || !TakeDigits(text, 2, minute) ||
                          !TakeMark(text, ':') || !TakeDigits(text, 2, second))) return {};
    const std::chrono::year_month_day date(std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)), std::chrono::day(static_cast<unsigned>(day)));
    // Checked before the DateTime is made, as its constructor checks nothing. 2023-02-29 and the
    // year 0 end here.
    if (year < 1 || !date.ok() || hour > 23 || minute > 59 || second > 59) return {};
    DateTime time(year, month, day, hour, minute, second);

    if (TakeMark(text, '.')) {
        auto unit = TimeSpan::TicksPerSecond;
        while (!text.empty() && text[0] >= '0' && text[0] <= '9') {
            // ".789" adds 7 * 1000000, 8 * 100000 and 9 * 10000 ticks. From the eighth digit on
            // the unit is 0, so finer digits are dropped.
            unit /= 10;
            time._ticks += unit * (text[0] - '0');
            text.remove_prefix(1);
        }
    }
    if (text.empty()) return time;
    if (text == "Z") return DateTime(time._ticks, DateTimeKind::Utc);

    int hours = 0, minutes = 0;
    const bool isWest = text[0] == '-';
    if (!(TakeMark(text, '-') || TakeMark(text, '+')) || !TakeDigits(text, 2, hours) || !TakeMark(text, ':') || !TakeDigits(text, 2, minutes) || !text.empty()) return {};
    const auto offset = (hours * 60 + minutes) * 60 * TimeSpan::TicksPerSecond;
    // East of UTC the clock is ahead, so its offset is subtracted: 12:00+02:00 is 10:00 UTC.
    return DateTime(InRange(time._ticks + (isWest ? offset : -offset)), DateTimeKind::Utc).ToLocalTime();
}

std::string PrintValue(DateTime time, std::string_view spec) {
    return spec.empty() ? time.ToText("yyyy-MM-dd HH:mm:ss") : spec == "o" ? time.ToRoundTripText() : time.ToText(spec);
}

void ReadValue(DataReader& reader, const Value& value, DateTime& out) {
    const auto* text = value.As<std::string>();
    const auto time = text ? DateTime::Parse(*text) : std::nullopt;
    if (!time) reader.Fail("expected a date and time such as \"2024-05-01T12:34:56Z\"");
    out = *time;
}

void ReadValue(DataReader& reader, const Value& value, CalendarTime& out) {
    constexpr std::size_t wholeSeconds = 19;
    const auto* text = value.As<std::string>();
    DateTime time;
    // Cutting after the seconds drops the fraction and the zone, so Parse shifts nothing:
    // "2024-05-01T23:30:00+09:00" stays 23:30. The local has to be a DateTime, or this function
    // would call itself.
    ReadValue(reader, text ? Value(text->substr(0, wholeSeconds)) : value, time);
    out = time;
}

Value ToValue(DateTime time, DataWriter) { return time.ToJsonText(); }

}  // namespace Larkspur::Engine
