/*
 * Checks how described structs are read from JSON and written back, and how dates, curves and
 * sprites behave at their limits. Jam and Shelf stand in for real data and cover the kinds of
 * member a document can hold. Authored documents are read strictly, with errors that name the
 * place; stored ones put up with what other versions wrote. The writing test closes the circle by
 * reading its own output.
 */
#include <gtest/gtest.h>

#include "Engine/Assets/Sound.h"
#include "Engine/Assets/Sprite.h"
#include "Engine/Data/Reading.h"
#include "Engine/Data/Writing.h"
#include "Engine/Time/DateTime.h"

namespace Larkspur::Engine {

// The gap between 1 and 4 lets the tests tell a number from a position in the list, and leaves
// numbers such as 9 that have no name.
DEFINE_ENUM(Taste, Sweet = 1, Sour = 4)

struct Jam {
    std::string name = "plain";
    int glasses = 2;
    float weight = 0.1f;
    Taste taste = Taste::Sweet;
    std::vector<Vector2> spots;
    std::optional<DateTime> opened;
    Asset<Sound> pop;
    DESCRIBE(Jam, name, glasses, weight, taste, spots, opened, pop)
};

// The members of Jam are read at the same level as "jams", so one text can hold mistakes both at
// the top and inside the list.
struct Shelf : Jam {
    std::vector<Jam> jams;
    DESCRIBE_DERIVED(Shelf, Jam, jams)
};

namespace {

// Returns the error text, or "none" if the text was read without one, so a table can hold good and
// bad cases alike.
std::string MistakeIn(const std::string& text) {
    try {
        ReadAuthored<Shelf>(ParseJson(text, "jam.json"), "jam.json");
        return "none";
    } catch (const DataError& error) {
        return error.what();
    }
}

TEST(Reading, NamesFileAndPlaceOfEveryMistake) {
    // Places are paths with list positions from 0, so the second jam is jams[1]. Authored enums
    // must be names: 4 is refused although Sour has that number. 3000000000 is a whole number but
    // exceeds the int limit of 2147483647.
    const std::pair<const char*, const char*> table[] = {
        {R"({"jams": [{"taste": "Sour"}], "spots": [[1, 2]], "pop": "ui/star-pop"})", "none"},
        {R"({"jams": [{}, {"colour": 1}]})", "jam.json: jams[1]: does not know \"colour\"; it has name, glasses, weight, taste, spots, opened, pop"},
        {R"({"jams": [{"taste": "Bitter"}]})", "jam.json: jams[0].taste: \"Bitter\" is none of Sweet, Sour"},
        {R"({"taste": 4})", "jam.json: taste: this is none of Sweet, Sour"},
        {R"({"glasses": 2.5})", "jam.json: glasses: expected a whole number, found a number"},
        {R"({"glasses": 3000000000})", "jam.json: glasses: 3000000000 is out of range"},
        {R"({"name": "a", "name": "b"})", "jam.json: name: stands here twice"},
        {R"({"spots": [[1]]})", "jam.json: spots[0]: expected [x, y], found a list"},
        {R"({"pop": "ui/star-pob"})", "jam.json: pop: there is no sound \"ui/star-pob\""},
        {"{\n\"name\": }", "jam.json: line 2, column 9: syntax error while parsing value - unexpected '}'; expected '[', '{', or a literal"},
    };
    for (const auto& [text, mistake] : table) EXPECT_EQ(MistakeIn(text), mistake) << text;
}

TEST(Reading, TakesStoredDocumentsOfOtherVersions) {
    DataReader reader("save", DocumentKind::Stored);
    Jam jam;
    // An unknown member is passed over, null leaves the default in place, and the nameless taste 9
    // is kept as a number so that it is not lost.
    ReadValue(reader, ParseJson(R"({"glasses": 7, "taste": 9, "lid": true, "spots": null, "name": null, "weight": null})", "save"), jam);
    EXPECT_EQ(jam.glasses, 7);
    EXPECT_EQ(jam.name, "plain");
    EXPECT_EQ(static_cast<int>(jam.taste), 9);
    EXPECT_EQ(jam.weight, 0.1f);
    EXPECT_EQ(ReadStored<Jam>(R"({"taste": "Sour"})", "save").taste, Taste::Sour);
    EXPECT_EQ(ReadStored<Jam>("null", "save"), Jam());
    EXPECT_EQ(ReadStored<Jam>(R"({"spots": [null, [1, 2], null, [3, 4]]})", "save").spots, (std::vector<Vector2>{{1, 2}, {3, 4}}));
    // The leniency has an end: a value of the wrong kind still throws.
    EXPECT_THROW(ReadStored<Jam>(R"({"glasses": "many"})", "save"), DataError);
}

TEST(Writing, IsExact) {
    Jam jam{"pl\"um\n", 1, 0.1f, Taste::Sour, {{1, 2.5f}}, DateTime(2024, 5, 1, 12, 34, 56, DateTimeKind::Utc), "ui/pop"};
    // Enums are written as numbers and 0.1f as 0.1, not as the longer double nearest to it.
    const auto text = WriteJson(ToValue(jam), JsonLayout::Compact);
    EXPECT_EQ(text, R"({"name":"pl\"um\n","glasses":1,"weight":0.1,"taste":4,"spots":[[1.0,2.5]],"opened":"2024-05-01T12:34:56Z","pop":"ui/pop"})");
    DataReader reader("jam", DocumentKind::Stored);
    Jam copy;
    ReadValue(reader, ParseJson(text, "jam"), copy);
    EXPECT_EQ(copy, jam);
    copy.spots[0].y = 0;
    EXPECT_FALSE(copy == jam);
    EXPECT_EQ(WriteJson(Value::Record{{"a", Value::List{1, Value()}}, {"b", Value::Record{}}}, JsonLayout::Indented),
              "{\n  \"a\": [\n    1,\n    null\n  ],\n  \"b\": {}\n}");
}

TEST(DateTime, ReadsWhatItWrites) {
    // A tick is 100 nanoseconds, so 7890000 of them are 0.789 seconds. The round-trip text keeps
    // all seven digits, while the JSON text drops the zeros at the end.
    const DateTime time(DateTime(2024, 2, 29, 23, 59, 58).Ticks() + 7890000, DateTimeKind::Utc);
    EXPECT_EQ(time.ToRoundTripText(), "2024-02-29T23:59:58.7890000Z");
    EXPECT_EQ(time.ToJsonText(), "2024-02-29T23:59:58.789Z");
    EXPECT_EQ(DateTime().ToJsonText(), "0001-01-01T00:00:00");
    for (const auto& text : {time.ToRoundTripText(), time.ToJsonText(), time.ToLocalTime().ToRoundTripText()}) {
        const auto read = DateTime::Parse(text);
        ASSERT_TRUE(read) << text;
        EXPECT_EQ(read->ToUniversalTime(), time) << text;
    }
    EXPECT_EQ(DateTime::Parse("2024-05-01T12:00:00+02:00")->ToUniversalTime().Hour(), 10);
    // These fail for different reasons, among them 29 February in a common year, month 13, hour
    // 25, missing seconds and an incomplete offset.
    for (const auto* wrong : {"", "2023-02-29", "2024-13-01", "2024-05-01T25:00:00", "2024-05-01T12:00", "2024-05-01T12:00:00+2", "x", "-001-01-01"}) {
        EXPECT_FALSE(DateTime::Parse(wrong)) << wrong;
    }
}

TEST(DateTime, CountsDays) {
    const DateTime sunday(2024, 3, 3, 18);
    EXPECT_EQ(sunday.WeekDay(), DayOfWeek::Sunday);
    // 28 days lead to 31 March at 18:00, and the half day to 1 April at 06:00.
    EXPECT_EQ((sunday + TimeSpan::FromDays(28.5)).ToText("dd.MM.yyyy HH:mm"), "01.04.2024 06:00");
    EXPECT_EQ((sunday.Date() - sunday).Days(), 0);  // whole days are cut toward zero
    EXPECT_EQ(TimeSpan::FromHours(-49.5).Days(), -2);
    EXPECT_EQ(Format("{0:yyyy-MM-dd}", sunday), "2024-03-03");
    // The last moment there is. Sums beyond either end of the calendar stay at that end instead of
    // wrapping round.
    const auto last = *DateTime::Parse("9999-12-31T23:59:59.9999999Z");
    EXPECT_EQ(DateTime::Parse((last + TimeSpan(1)).ToJsonText()), last);  // there is no year 10000
    EXPECT_EQ(DateTime() - TimeSpan::FromDays(1), DateTime());
}

TEST(Curve, FollowsItsKeys) {
    const auto line = Curve::Through({{0, 20}, {0.4f, 20}, {0.5f, 10}});
    const auto ease = Curve::EaseInOut(0, 1, 2, 3);
    EXPECT_NEAR(line.Evaluate(0.45f), 15, 1e-4);
    EXPECT_EQ(line.Evaluate(-1), 20);
    EXPECT_EQ(line.Evaluate(9), 10);
    // At 0.5 of 2 seconds the share is 0.25, and 3 * 0.25² - 2 * 0.25³ = 0.15625 of the way from 1
    // to 3.
    EXPECT_NEAR(ease.Evaluate(0.5f), 1 + 2 * 0.15625f, 1e-5);
    EXPECT_EQ(Curve().Evaluate(1), 0);
}

TEST(Sprite, KnowsItsMeasures) {
    const Asset<Sprite> wheel("van/wheel");
    EXPECT_NEAR(wheel->pivot.x, 0.5, 0.05);
    EXPECT_NEAR(wheel->WorldSize().x, 1, 0.1);
    EXPECT_TRUE(Asset<Sprite>("ground-countryside/top")->isTile);
    // Exists can be asked about a missing sprite without an error; Get throws.
    EXPECT_FALSE(Asset<Sprite>("van/spaceship").Exists());
    EXPECT_THROW(Asset<Sprite>("van/spaceship").Get(), DataError);
}

}  // namespace
}  // namespace Larkspur::Engine
