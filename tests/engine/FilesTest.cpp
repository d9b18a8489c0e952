// Files, settings, compression and encryption.

#include <gmock/gmock.h>

#include "engine/Codec.h"
#include "engine/Files.h"
#include "engine/StoredSettings.h"

namespace fs = std::filesystem;

namespace {

// The folder name carries the process id, so test programs that run at the same time don't share
// files. The destructor removes the folder, so the next test in this process starts with an empty
// one.
struct FilesTest : testing::Test {
  fs::path folder = fs::path(testing::TempDir()) / ("engine." + std::to_string(getpid()));
  FilesTest() { fs::create_directories(folder); }
  ~FilesTest() override {
    // Gives the rights back first, because a folder its owner may not write to can't be emptied.
    fs::permissions(folder, fs::perms::owner_all);
    fs::remove_all(folder);
  }
};

// Turns two digits at a time into one byte: "4b00" gives 'K' and a zero byte, which counts towards
// the length. The digits must be hexadecimal and even in number.
std::string FromHex(std::string_view hex) {
  std::string bytes;
  for (size_t i = 0; i < hex.size(); i += 2)
    bytes += static_cast<char>(std::stoi(std::string(hex.substr(i, 2)), nullptr, 16));
  return bytes;
}

}  // namespace

TEST_F(FilesTest, AWrittenFileIsReadUnchanged) {
  const fs::path file = folder / "slots" / "auto.dat";
  EXPECT_EQ(ReadFile(file), std::nullopt);
  // The zero byte is appended as a char, since a literal would end at it. Together with "\r\n" it
  // shows up a read or write that treats the bytes as text.
  const std::string content = std::string(200'000, 'x') + '\0' + "\r\n";
  // The folder "slots" doesn't exist yet, so this write has to create it.
  WriteFile(file, "old");
  WriteFile(file, content);
  EXPECT_EQ(ReadFile(file), content);
  EXPECT_THAT(ListFiles(file.parent_path()), testing::ElementsAre(file));
}

TEST_F(FilesTest, AFailedWriteThrowsAndKeepsTheOldFile) {
  const fs::path file = folder / "save.dat";
  WriteFile(file, "precious");
  fs::create_directory(folder / "save.dat.new");  // blocks the temporary file
  EXPECT_THROW(WriteFile(file, "lost"), std::system_error);
  EXPECT_EQ(ReadFile(file), "precious");
  EXPECT_THROW(ReadFile(folder), std::system_error);  // exists, but is no file
}

TEST_F(FilesTest, AFileBehindALinkIsWrittenThere) {
  const fs::path link = folder / "userdata.dat", synced = folder / "synced/userdata.dat";
  WriteFile(synced, "old");
  fs::create_symlink("synced/userdata.dat", link);
  WriteFile(link, "new");
  EXPECT_TRUE(fs::is_symlink(link));
  EXPECT_EQ(ReadFile(synced), "new");
  // Leaves the link pointing at nothing. The next write has to create the target again; if it put
  // a file in place of the link, `synced` would stay missing.
  fs::remove(synced);
  WriteFile(link, "newer");
  EXPECT_EQ(ReadFile(synced), "newer");
}

TEST_F(FilesTest, ListFilesSortsByNameAndSkipsHiddenFiles) {
  // Names compare by their bytes, so 'C' (67) comes before 'a' (97).
  for (const char* name : {"b.csv", "a.csv", ".a.csv.swp", "C.csv"}) WriteFile(folder / name, "");
  fs::create_directory(folder / "d");
  std::vector<std::string> names;
  for (const auto& file : ListFiles(folder)) names.push_back(file.filename());
  EXPECT_THAT(names, testing::ElementsAre("C.csv", "a.csv", "b.csv"));
  EXPECT_TRUE(ListFiles(folder / "none").empty());
}

TEST_F(FilesTest, SettingsArePersistentAndSeparateForEachBuild) {
  const fs::path file = folder / "settings";
  // Holds characters that the file's own notation could confuse: the separator, line ends, and a
  // backslash with an n right before a real line break.
  const std::string awkward = "a=b\\n\n\"c\"\r=";
  {
    StoredSettings settings(file);
    EXPECT_EQ(settings.GetString("language"), "");
    EXPECT_EQ(settings.GetInt("language", -1), -1);
    settings.SetInt("language", 2);
    settings.SetString("full=ver\n", awkward);
    settings.SetString("empty", "");
    // The suffix becomes part of the key: "language" is stored here as "language_EG", so the 2
    // under the plain name is neither seen nor overwritten.
    StoredSettings other(file, "_EG");
    EXPECT_EQ(other.GetInt("language", -1), -1);
    other.SetInt("language", 3);
    EXPECT_EQ(other.GetInt("language"), 3);
  }
  const StoredSettings settings(file);
  EXPECT_EQ(settings.GetInt("language"), 2);
  EXPECT_EQ(settings.GetInt("language_EG"), 3);
  EXPECT_EQ(settings.GetString("full=ver\n"), awkward);
  EXPECT_EQ(settings.GetInt("full=ver\n", 7), 7);  // a text is no number
}

TEST_F(FilesTest, ASettingThatCannotBeStoredThrowsEachTime) {
  StoredSettings settings(folder / "settings");
  settings.SetString("full_ver", "old");
  fs::create_directory(folder / "settings.new");
  EXPECT_THROW(settings.SetString("full_ver", "new"), std::system_error);
  // The failed call must leave "old" in memory too, or this one could take "new" for already
  // stored and return quietly.
  EXPECT_THROW(settings.SetString("full_ver", "new"), std::system_error);
  EXPECT_EQ(settings.GetString("full_ver"), "old");
  settings.SetInt("language", 2);  // a preference is set all the same, and stored with the next one
  EXPECT_EQ(settings.GetInt("language"), 2);
  fs::remove(folder / "settings.new");
  settings.SetString("full_ver", "new");
  EXPECT_EQ(StoredSettings(folder / "settings").GetInt("language"), 2);

  fs::create_directory(folder / "settings.new");
  settings.SetInt("language", 3);
  fs::remove(folder / "settings.new");
  // Equals the value in memory, yet it must be written, because the earlier 3 never reached the
  // file.
  settings.SetInt("language", 3);
  EXPECT_EQ(StoredSettings(folder / "settings").GetInt("language"), 3);
}

TEST_F(FilesTest, WhatIsDamagedInTheSettingsStaysInTheFile) {
  const fs::path file = folder / "settings";
  const std::string damaged = "theme={\"dark\":1}?full_ver=secret\n", cut = "full_verXsecret\n";
  WriteFile(file, damaged + "language=2\n" + cut + "size=40x30");
  testing::internal::CaptureStderr();
  StoredSettings settings(file);
  const std::string told = testing::internal::GetCapturedStderr();
  EXPECT_THAT(told, testing::HasSubstr(file.string()));
  // The message names the file but must not quote it, as a damaged line can contain private
  // values.
  EXPECT_THAT(told, testing::Not(testing::HasSubstr("secret")));
  EXPECT_EQ(settings.GetInt("language"), 2);
  EXPECT_EQ(settings.GetString("size"), "40x30");  // the file may have lost its end
  EXPECT_EQ(settings.GetString("theme"), "");
  // Asking clears the answer, so the same damage is reported once.
  EXPECT_TRUE(settings.TakeNewDamage());
  EXPECT_FALSE(settings.TakeNewDamage());
  settings.SetInt("language", 2);
  StoredSettings next(file);
  // By now the damaged lines are kept under the key "damaged", so a new reader finds an ordinary
  // setting and nothing to report.
  EXPECT_FALSE(next.TakeNewDamage());
  next.SetInt("language", 4);
  EXPECT_EQ(StoredSettings(file).GetString("damaged"), damaged + cut);
}

TEST(Codec, MatchesPublishedTestVectors) {
  EXPECT_EQ(DeriveKey("password", "salt", 4096, 20), FromHex("4b26e5f19ecd8cad1b1bff6b7839d8b12183b633"));
  const std::string key = FromHex("2b7e151628aed2a6abf7158809cf4f3c"),
                    iv = FromHex("000102030405060708090a0b0c0d0e0f");
  const std::string block = FromHex("6bc1bee22e409f96e93d7e117393172a");
  EXPECT_EQ(Encipher(block, key, iv).substr(0, 16), FromHex("7649abac8119b246cee98e9b12e9197d"));
  EXPECT_EQ(Gunzip(FromHex("1f8b08000000000000034b4c4a06"
                           "00c241243503000000")),
            "abc");
}

TEST(Codec, RoundTripsAndRejectsDamagedInput) {
  const std::string key(16, 'k'), iv(16, 'i');
  // 0 to 3 cover the ways a Base64 group of three bytes can be filled, and 15 to 17 lie around the
  // cipher's block of 16.
  for (const size_t length : {0, 1, 2, 3, 15, 16, 17, 100'000}) {
    std::string data(length, '\0');
    for (size_t i = 0; i < length; i++) data[i] = static_cast<char>(i * i * 31 >> 3);
    EXPECT_EQ(FromBase64(ToBase64(data)), data);
    EXPECT_EQ(Gunzip(Gzip(data)), data);
    const std::string enciphered = Encipher(data, key, iv);
    EXPECT_EQ(Decipher(enciphered, key, iv), data);
    // Without its first byte the text is no longer a multiple of 16 long.
    EXPECT_EQ(Decipher(enciphered.substr(1), key, iv), std::nullopt);
    // A gzip header and trailer take 18 bytes together, so 17 can't be complete, even for empty
    // data.
    EXPECT_EQ(Gunzip(Gzip(data).substr(0, 17)), std::nullopt);
  }
  EXPECT_EQ(ToBase64("Ada?>"), "QWRhPz4=");
  EXPECT_EQ(FromBase64("QWRh\r\n Pz4="), "Ada?>");
  for (const char* wrong : {"Q", "QWR", "QW==Rh", "QWRh====", "QW_h", "="})
    EXPECT_EQ(FromBase64(wrong), std::nullopt) << wrong;
  EXPECT_EQ(Gunzip("no gzip"), std::nullopt);
  EXPECT_EQ(Gunzip(""), std::nullopt);
  // The limit applies to the unpacked size, and one byte too many is enough to refuse.
  EXPECT_EQ(Gunzip(Gzip(std::string(1'000'000, 'a')), 999'999), std::nullopt);
}
