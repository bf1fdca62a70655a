/*
 * Checks that stored data survives damage, crashes halfway and a second process. SafeFile keeps
 * the text before as a backup and sets unreadable files aside; seals reveal changed bytes;
 * StoredRecord and Preferences build on this. The tests spoil files on disk directly and then look
 * at what is read back and which files remain. Each works in a temporary folder.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "Engine/Basics/Log.h"
#include "Engine/Storage/FolderLock.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Storage/StoredRecord.h"
#include "tests/TemporaryDataFolder.h"

namespace Larkspur::Engine {
namespace {

namespace fs = std::filesystem;

// Replaces the content, or creates the file if there is none. std::stoi throws on "?", so a Number
// counts it as damage.
void Damage(const fs::path& path) { std::ofstream(path, std::ios::trunc) << "?"; }

/// A file whose texts are numbers, so that anything else is damage.
struct Number {
    explicit Number(const fs::path& path) : file(path) {}
    SafeFile file;
    int failures = 0;

    int Read() {
        int number = 0;
        // The first function signals damage by throwing. The second is then told, and the backup
        // is tried. The result stays 0 if nothing can be read.
        file.Read([&](const std::string& text) { number = std::stoi(text); }, [&](const std::exception&) { ++failures; });
        return number;
    }
    bool Write(int number) {
        file.Write(std::to_string(number), [](const std::exception*) {});
        return file.Flush();
    }
};

TEST(SafeFile, KeepsTheTextBefore) {
    const TemporaryDataFolder folder;
    const auto path = folder.path / "new" / "number";
    Number number(path);
    EXPECT_FALSE(SafeFile::Exists(path));
    EXPECT_EQ(number.Read(), 0);
    EXPECT_EQ(number.failures, 0);
    // Afterwards the file holds 3 and the backup 2, which is what the reads after the damage fall
    // back to.
    for (const int each : {1, 2, 3}) EXPECT_TRUE(number.Write(each));
    EXPECT_EQ(number.Read(), 3);

    Damage(path);
    EXPECT_EQ(number.Read(), 2);
    EXPECT_EQ(number.failures, 1);
    EXPECT_TRUE(number.Write(4));
    EXPECT_EQ(ReadFile(path.string() + ".damaged"), "?");
    Damage(path);
    EXPECT_EQ(number.Read(), 2);  // the good text, not the damaged one, is the backup
    EXPECT_TRUE(number.Write(5));
    EXPECT_TRUE(fs::exists(path.string() + ".damaged-2"));

    fs::remove(path);
    // The backup alone counts as existing. It still holds 2, because damaged files were set aside
    // instead of taking its place.
    EXPECT_TRUE(SafeFile::Exists(path));
    EXPECT_EQ(number.Read(), 2);
}

TEST(SafeFile, SaysWhenATextIsNotSafe) {
    const TemporaryDataFolder folder;
    Damage(folder.path / "file");
    Number inFile(folder.path / "file" / "number");
    EXPECT_FALSE(inFile.Write(1));
    fs::remove(folder.path / "file");
    EXPECT_TRUE(inFile.Write(2));
}

TEST(SafeFile, TellsOfEveryTextAndKeepsTheNewest) {
    const TemporaryDataFolder folder;
    Number number(folder.path / "number");
    int safe = 0;
    for (int each = 1; each <= 100; ++each) {  // faster than any disk
        // A null error means that the text is safe. A text that a newer one overtakes before it is
        // written must be reported too, hence the count of 100.
        number.file.Write(std::to_string(each), [&](const std::exception* error) { safe += !error; });
    }
    EXPECT_TRUE(number.file.Flush());
    EXPECT_EQ(safe, 100);
    EXPECT_EQ(number.Read(), 100);
}

TEST(SafeFile, NeverOverwritesWhatItCouldNotRead) {
    const TemporaryDataFolder folder;
    const auto path = folder.path / "number";
    Number number(path);
    // Two writes, so that there is a backup which can be damaged as well.
    for (const int each : {1, 2}) number.Write(each);
    Damage(path);
    Damage(path.string() + ".bak");
    EXPECT_EQ(number.Read(), 0);
    for (const int each : {3, 4, 5}) EXPECT_TRUE(number.Write(each));
    EXPECT_EQ(ReadFile(path.string() + ".damaged"), "?");
    EXPECT_EQ(ReadFile(path.string() + ".bak.damaged"), "?");
    EXPECT_EQ(ReadFile(path.string() + ".bak"), "4");
}

TEST(SafeFile, RemovesHalfWrittenTexts) {
    const TemporaryDataFolder folder;
    fs::create_directories(folder.path / "Data");
    for (const char* name : {"Data/save.123.new", "Data/save", "Data/save.bak", "preferences.4.new"}) Damage(folder.path / name);
    SafeFile::RemoveLeftovers(folder.path);
    // The count includes the folder Data itself, beside save and save.bak. The two .new files are
    // gone, one from the top and one from the folder within.
    EXPECT_EQ(std::distance(fs::recursive_directory_iterator(folder.path), {}), 3);
    SafeFile::RemoveLeftovers(folder.path / "nowhere");
}

TEST(FolderLock, LetsOneIn) {
    const TemporaryDataFolder folder;
    {
        const FolderLock first(folder.path / "new");
        EXPECT_FALSE(first.IsTaken());
        // Taken while the first lock lives, even within one process. The end of the block releases
        // it.
        EXPECT_TRUE(FolderLock(folder.path / "new").IsTaken());
    }
    EXPECT_FALSE(FolderLock(folder.path / "new").IsTaken());
    Damage(folder.path / "file");
    EXPECT_FALSE(FolderLock(folder.path / "file").IsTaken());  // nothing can be stored there, but the game can be played
}

TEST(SafeFile, SealsNoticeEveryChangedByte) {
    const std::string sealed = Seal("{\"level\": 41}");
    EXPECT_EQ(Unseal(sealed), "{\"level\": 41}");
    for (std::size_t place = 0; place < sealed.size(); ++place) {
        auto damaged = sealed;
        // Flips a single bit. Cutting the text at each place, even down to nothing, must be
        // noticed too.
        damaged[place] ^= 1;
        EXPECT_THROW(Unseal(damaged), std::runtime_error) << damaged;
        EXPECT_THROW(Unseal(sealed.substr(0, place)), std::runtime_error);
    }
}

TEST(SafeFile, SealsRecords) {
    const std::string json = "{\n  \"Level\": 41,\n  \"Coins\": 7\n}", sealed = SealRecord(json);
    EXPECT_TRUE(sealed.starts_with("{\n  \"Checksum\": \""));
    EXPECT_EQ(UnsealRecord(sealed), json);
    for (const std::string old : {"{}", "null", "{\n  \"Level\": 41\n}"}) EXPECT_EQ(UnsealRecord(old), old);
    // The opening up to the checksum's first character is 17 long: 4 for the brace, line break and
    // indent, 10 for the quoted name, 3 for the colon, space and quote.
    for (std::size_t place = 17; place < sealed.size(); ++place) {  // before it, damage leaves no JSON
        auto damaged = sealed;
        damaged[place] ^= 1;
        EXPECT_THROW(UnsealRecord(damaged), std::runtime_error) << damaged;
        EXPECT_THROW(UnsealRecord(sealed.substr(0, place)), std::runtime_error);
    }
}

struct Purse {
    // The default differs from the 7 and 70 in the files, so a record that was not read would
    // show.
    int Coins = 5;
    DESCRIBE(Purse, Coins)
};

TEST(StoredRecord, IsSealedAndReadsWhatNeverWas) {
    const TemporaryDataFolder folder;
    const auto path = folder.path / "purse.json";
    std::ofstream(path) << "{\n  \"Coins\": 7\n}";
    {
        StoredRecord<Purse> purse(path);
        EXPECT_EQ(purse->Coins, 7);
        purse->Coins = 70;
        purse.Store();
    }
    EXPECT_EQ(StoredRecord<Purse>(path)->Coins, 70);

    auto changed = ReadFile(path);
    // The replacement keeps the length and valid JSON, so only the checksum can reveal it. The
    // backup is the first file, which had no seal.
    changed.replace(changed.find("70"), 2, "90");
    std::ofstream(path) << changed;
    const LogCapture log;
    EXPECT_EQ(StoredRecord<Purse>(path)->Coins, 7);  // the backup
    EXPECT_TRUE(log.Has(LogLevel::Error, "cannot be read"));
}

TEST(Preferences, LastFromStartToStart) {
    const TemporaryDataFolder folder;
    const auto path = DataFolder() / "preferences.json";
    {
        Preferences preferences(path);
        preferences.Set("launches", 3);
        preferences.Set("name", "Wren \xff\"\n");  // no valid text: it must not make the file unreadable
        preferences.Set("done", false);
        preferences.Set("done", true);
        preferences.Set("gone", 1);
        preferences.Delete("gone");
        preferences.Delete("never there");
        EXPECT_TRUE(preferences.Flush());
    }
    // A second object on the same path, made after the first is gone, so the values come from the
    // disk.
    Preferences preferences(path);
    EXPECT_EQ(preferences.GetInt("launches"), 3);
    EXPECT_EQ(preferences.GetString("name"), "Wren \uFFFD\"\n");
    EXPECT_EQ(preferences.GetBool("done"), true);
    EXPECT_EQ(preferences.GetInt("gone"), std::nullopt);
    // A value of another type is not converted but counts as absent.
    EXPECT_EQ(preferences.GetBool("launches"), std::nullopt);
    EXPECT_EQ(preferences.GetInt("name"), std::nullopt);
}

}  // namespace
}  // namespace Larkspur::Engine
