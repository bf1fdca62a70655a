/*
 * Checks how texts are broken, shrunk, cut and placed, and how terms and numbers come out in each
 * language. LinesOf turns a finished layout into a short string, so that line breaks can be
 * compared without coordinates. Texts is one object shared by the tests and keeps its language
 * after a test has ended, so those that switch it go back to English.
 */
#include <gtest/gtest.h>

#include "Engine/Basics/Log.h"
#include "Engine/Text/TextLayout.h"
#include "Engine/Text/Texts.h"

namespace Larkspur::Engine {
namespace {

/// The lines of a text as words: where a new line begins, a bar stands.
std::string LinesOf(const TextLayout& layout, std::string_view text) {
    std::string lines;
    // Starting from the first letter's own baseline keeps a bar from standing before the first
    // line. An empty layout has no front letter to ask.
    float baseline = layout.letters.empty() ? 0 : layout.letters.front().baseline;
    for (const auto& letter : layout.letters) {
        // Comparing floats exactly works because the letters of one line are given the same
        // baseline.
        if (letter.baseline != baseline) lines += '|';
        baseline = letter.baseline;
        // A letter whose index lies beyond the text was added by the layout, as the dots are, and
        // is shown as one point. Spaces make no letters, so words of a line run together.
        lines += letter.character < text.size() ? text[letter.character] : '.';
    }
    return lines;
}

}  // namespace

TEST(TextLayout, BreaksFitsAndCuts) {
    // The size is given as a range because the exact result of shrinking depends on the widths in
    // the font. Where smallest is 0 the text must keep its size, so both bounds are 40.
    struct Row {
        const char* text;
        Vector2 box;
        bool wraps, dots;
        float smallest;
        const char* lines;
        float leastSize, mostSize;
    };
    // In the row with 39 as its smallest size both remedies meet: the text shrinks as far as it
    // may, and only then is it cut. In the last row there is nothing to fit, so any size up to 40
    // will do.
    const Row rows[]{
        {"one two three", {100, 200}, false, false, 0, "onetwothree", 40, 40},            // goes over the edge
        {"one two three", {160, 200}, true, false, 0, "onetwo|three", 40, 40},
        {"one two\nthree", {600, 200}, true, false, 0, "onetwo|three", 40, 40},
        {"half-hearted", {150, 200}, true, false, 0, "half-|hearted", 40, 40},
        {"one two three", {160, 40}, false, false, 10, "onetwothree", 24, 28},            // shrinks to its width
        {"one two three", {160, 60}, true, false, 10, "onetwo|three", 26, 28},            // and, in two lines, to its height
        {"immeasurable", {100, 200}, true, false, 10, "immeasurable", 14, 18},            // a word is never torn
        {"one two three", {160, 40}, true, true, 0, "onetw.", 40, 40},
        {"one two three", {130, 40}, false, true, 39, "onet.", 39, 40},
        {"", {100, 100}, true, true, 10, "", 0, 40},
    };
    for (const auto& row : rows) {
        TextLayout layout(row.text, {.size = 40, .smallestSize = row.smallest, .wraps = row.wraps, .dots = row.dots});
        layout.Arrange({0, 0, row.box.x, row.box.y});
        EXPECT_EQ(LinesOf(layout, row.text), row.lines) << row.text;
        EXPECT_GE(layout.size, row.leastSize) << row.text;
        EXPECT_LE(layout.size, row.mostSize) << row.text;
    }
}

TEST(TextLayout, PlacesLinesInTheBox) {
    TextLayout layout("Hi\nthere", {.size = 50, .align = HorizontalAlign::Right, .verticalAlign = VerticalAlign::Top, .lineHeight = 1.2f});
    // The box is given as left, bottom, width and height, so its right edge is at 100 + 300 = 400
    // and its top at 200 + 400 = 600.
    layout.Arrange({100, 200, 300, 400});
    ASSERT_EQ(layout.lines.size(), 2u);
    EXPECT_NEAR(layout.lines[0].left + layout.lines[0].width, 400, 0.01);
    // A line is 50 * 1.2 = 60 high, so its middle is at 570. Capitals 35 high reach 17.5 below
    // that, which puts the baseline at 552.5.
    EXPECT_NEAR(layout.lines[0].baseline, 600 - (60 + 35) / 2.0, 0.01);  // capitals stand in the middle of their line
    EXPECT_NEAR(layout.lines[0].baseline - layout.lines[1].baseline, 60, 0.01);
    // Two lines of 60 give 120, and the width is that of the wider line, "there".
    EXPECT_NEAR(layout.SizeWithin(1000).y, 120, 0.01);
    EXPECT_NEAR(layout.SizeWithin(1000).x, layout.lines[1].width, 0.01);
}

TEST(TextLayout, ReadsTags) {
    // Holds both kinds of doubtful signs: a '>' between tags, a '<' before a letter, and a closing
    // tag that nothing opened.
    const std::string text = "<color=#00FF00>></color> <weight=Bold>a<size=2>b</size></weight><sprite=items/coin> a<b </size>";
    TextLayout layout(text, {.size = 10});
    layout.Arrange({0, 0, 1000, 100});
    EXPECT_EQ(LinesOf(layout, text), ">aba<b</size>");  // what is no tag is written as it stands
    EXPECT_EQ(layout.letters[0].colour, (Colour{0, 1, 0, 1}));
    // An empty colour means that no tag sets one; the green ended with its closing tag.
    EXPECT_FALSE(layout.letters[1].colour);
    // The number in a size tag is a factor. Letter 2 is the doubled 'b' and letter 1 an 'a' of
    // normal size, so the check asks for 1.7 times and not for exactly 2.
    const auto height = [&](std::size_t letter) { return layout.letters[letter].corners[1].y - layout.letters[letter].corners[0].y; };
    EXPECT_GT(height(2), 1.7f * height(1));
    EXPECT_NE(layout.letters[1].uv, layout.letters[3].uv);  // the bold letter has a picture of its own
    ASSERT_EQ(layout.pictures.size(), 1u);
    EXPECT_EQ(layout.pictures[0].sprite.Name(), "items/coin");

    TextLayout typed("<size=9>x", {.hasTags = false});
    typed.Arrange({0, 0, 100, 100});
    // Without tags each of the nine characters of "<size=9>x" is a letter.
    EXPECT_EQ(typed.letters.size(), 9u);
}

TEST(TextLayout, SetsForeignLetters) {
    // The font has no letter for these two: they are put together from a letter and its accent.
    TextLayout layout("ć ę", {.size = 100});
    layout.Arrange({0, 0, 500, 100});
    // Two letters and two accents; the space between them adds none.
    ASSERT_EQ(layout.letters.size(), 4u);
    // The second letter is the accent of the first. It may stick out at either side by less than
    // 20, a fifth of the text's size.
    EXPECT_GT(layout.letters[1].corners[0].x, layout.letters[0].corners[0].x - 20);
    EXPECT_LT(layout.letters[1].corners[2].x, layout.letters[0].corners[2].x + 20);
}

TEST(Texts, AnswerInTheLanguageOfTheMoment) {
    auto& texts = Texts::Get();
    EXPECT_EQ(texts("Skins_7"), "Hot delivery");
    texts.ChangeLanguage("de");
    EXPECT_EQ(texts("play"), "Los");
    texts.ChangeLanguage("en");
    // A language that does not exist is refused, and the current one stays in use, as the next
    // check shows.
    EXPECT_THROW(texts.ChangeLanguage("xx"), std::exception);
    EXPECT_EQ(texts("Skins_7"), "Hot delivery");
    const LogCapture log;
    // A term that is not found serves as its own text, and arguments are still put in. The second
    // call asks for the same term, so the log holds one warning and not two.
    EXPECT_EQ(texts("no {0} text", 3), "no 3 text");
    EXPECT_EQ(texts("no {0} text"), "no {0} text");
    EXPECT_EQ(log.Count(LogLevel::Warning), 1);
}

TEST(Texts, WriteNumbersAsTheLanguageDoes) {
    struct Case {
        const char *language, *coins, *airtime;
    };
    auto& texts = Texts::Get();
    // French groups digits with a narrow no-break space. The escape takes exactly four digits, so
    // the 480 behind it remains text.
    for (const auto& [language, coins, airtime] : {Case{"en", "+12,480", "2.2s"}, Case{"de", "+12.480", "2,2s"}, Case{"fr", "+12\u202F480", "2,2s"},
                                                   Case{"es", "+12.480", "2,2s"}, Case{"it", "+12.480", "2,2s"}}) {
        texts.ChangeLanguage(language);
        EXPECT_EQ(FormatForPlayer("+{0:N0}", 12'480), coins);
        EXPECT_EQ(texts("airtime", 2.2f), airtime);
        EXPECT_EQ(FormatForPlayer("{0}", "1,5.0"), "1,5.0");  // a text stays what it is
        // Format keeps to one notation whatever the language, in contrast to FormatForPlayer.
        EXPECT_EQ(Format("{0:N0} {1:0.0}", 12'480, 2.2f), "12,480 2.2");
    }
    texts.ChangeLanguage("en");

    // A width of 1 forces a break wherever one is allowed. If the narrow space allowed one, the
    // widest line would be "000", which is narrower than "1000".
    const TextLayout french("1\u202F000", {.size = 100, .wraps = true}), tight("1000", {.size = 100});
    EXPECT_GT(french.SizeWithin(1).x, tight.SizeWithin(1).x + 20);  // in one line, with a gap that is seen
}

TEST(Texts, CallTheDeviceLanguageByItsName) {
    // LANGUAGE could outweigh LANG, which the test sets below.
    unsetenv("LANGUAGE");  // whatever the machine speaks that runs this
    // A language without a known name is given by its code, as "eo" is, and "C" names no language
    // at all.
    for (const auto& [device, name] : {std::pair("de_DE.UTF-8", "German"), {"eo", "eo"}, {"C", "Unknown"}}) {
        setenv("LANG", device, 1);
        EXPECT_EQ(Texts::DeviceLanguage(), name);
    }
}

TEST(Texts, NeverLetALineBeginWithAMark) {
    for (const auto& [term, text] : Texts::Read("fr")) {
        TextLayout layout(text, {.wraps = true});
        // With hardly any width each possible break is taken, so a mark after an ordinary space
        // would begin a line and be found below.
        layout.Arrange({0, 0, 1, 1});  // a line for each word
        const auto lines = LinesOf(layout, text);
        for (const auto* start : {"|!", "|?", "|:", "|;", "|%"}) EXPECT_EQ(lines.find(start), std::string::npos) << text;
    }
}

TEST(Texts, FilesMayNameOnlyTermsThatHaveOne) {
    Term term;
    DataReader reader("trial", DocumentKind::Authored);
    ReadValue(reader, Value("Skins_7"), term);
    EXPECT_EQ(term.Text(), "Hot delivery");
    // An unknown term is an error while reading, not a warning later when the text is shown.
    EXPECT_THROW(ReadValue(reader, Value("Skins_X"), term), DataError);
}

}  // namespace Larkspur::Engine
