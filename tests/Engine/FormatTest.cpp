/*
 * Checks how Format fills numbered places and how a DEFINE_ENUM type tells its names and values.
 */
#include "Engine/Basics/Format.h"

#include <gtest/gtest.h>

#include "Engine/Basics/Enum.h"

namespace Larkspur::Engine {

// Given out of order, with a gap and a negative: Pear follows Apple as 1, 2 stays undefined, and
// EnumValues sorts by number: -2, 0, 1, 3, 41.
DEFINE_ENUM(Fruit, None = 3, Apple = 0, Pear, Plum = -2, _8Ball = 41)

TEST(Format, FillsPlaces) {
    EXPECT_EQ(Format("[{1}] {0}, {{0}} {2}", "a", 2, true), "[2] a, {0} True");
    EXPECT_EQ(Format("WO_{0:000} WO_{1:000}", 7, 1234), "WO_007 WO_1234");
    // The sign does not count as a digit, so -5 in "00" becomes "-05".
    EXPECT_EQ(Format("{0:00}:{1:D2} {2:00}", 3, 4, -5), "03:04 -05");
    EXPECT_EQ(Format("{0:N0} {1:N0} {2:N0} {3:N0}", 1240, 999, -1234567, 12345.6), "1,240 999 -1,234,567 12,346");
    EXPECT_EQ(Format("{0} {1:0.0} {1:F2} {2}", 0.1f, 12.345, 1.5), "0.1 12.3 12.35 1.5");
    EXPECT_EQ(Format("{0} {5} {", 1), "1 {5} {");  // a wrong place never ends the game
    // A value without a name is written as its number.
    EXPECT_EQ(Format("{0} {1}", Fruit::Pear, static_cast<Fruit>(9)), "Pear 9");
}

TEST(Enum, KnowsItsNames) {
    EXPECT_EQ(EnumTypeName<Fruit>(), "Fruit");
    EXPECT_EQ(EnumValues<Fruit>(), (std::vector{Fruit::Plum, Fruit::Apple, Fruit::Pear, Fruit::None, Fruit::_8Ball}));
    EXPECT_EQ(EnumFromName<Fruit>("_8Ball"), Fruit::_8Ball);
    EXPECT_EQ(EnumFromName<Fruit>("apple"), std::nullopt);
    EXPECT_FALSE(IsDefined(static_cast<Fruit>(2)));
}

}  // namespace Larkspur::Engine
