/*
 * Checks the conversion between values and text, mostly through tables that pair an input with the
 * exact result. The number and text functions are called afresh for each case, whereas a CSVReader
 * keeps its place in the text, so its rows, line numbers and end are asked for in order. Input
 * that doesn't fit is expected to throw from the formatting functions and to give an empty
 * optional from the parsing ones. The time zone test changes the environment of the whole process
 * and therefore sets it back.
 */
#include "engine/Text.h"

#include <gmock/gmock.h>

#include <cmath>
#include <limits>

#include "engine/Csv.h"
#include "engine/DateTime.h"

using testing::ElementsAre;

TEST(FormatNumber, FollowsItsFormatString) {
  constexpr double infinity = std::numeric_limits<double>::infinity();
  // Rounding works on the decimal digits as written, halves away from zero. 1.005 is stored in
  // binary as slightly less, yet "F2" gives 1.01. A result that rounds to zero loses its sign, as
  // -0.004 does. Rounding may also carry into the exponent: 9999 is 9.999e3, which becomes 10.00e3
  // and so 1.00e4.
  const struct {
    // Takes integers, floats and doubles, and the digits must come from the type given. 0.1f
    // turned into a double would show as 0.10000000149, and the largest uint64_t has more digits
    // than a double can hold.
    DecimalNumber value;
    const char* format;
    const char* text;
  } cases[] = {
      {2.5, "F0", "3"},
      {-2.5, "F0", "-3"},
      {0.285, "F2", "0.29"},
      {1.005, "F2", "1.01"},
      {999.995, "F2", "1000.00"},
      {0.004, "F2", "0.00"},
      {-0.004, "F2", "0.00"},
      {0.006, "F2", "0.01"},
      {1e21, "F1", "1000000000000000000000.0"},
      {5e-324, "F3", "0.000"},
      {1234567.891, "N0", "1,234,568"},
      {123456, "N1", "123,456.0"},
      {999.5, "N0", "1,000"},
      {-100, "N0", "-100"},
      {std::numeric_limits<int64_t>::min(), "N0", "-9,223,372,036,854,775,808"},
      {std::numeric_limits<uint64_t>::max(), "", "18446744073709551615"},
      {0.125, "P0", "13 %"},
      {12.345, "P1", "1,234.5 %"},
      {0, "P0", "0 %"},
      {7, "D3", "007"},
      {-3, "D3", "-003"},
      {0, "D3", "000"},
      {123456, "0.00e0", "1.23e5"},
      {0.0005, "0.00e0", "5.00e-4"},
      {-9999., "0.00e0", "-1.00e4"},
      {0., "0.00e0", "0.00e0"},
      {1.501, ".##", "1.5"},
      {0.5, ".##", ".5"},
      {-0.5, ".##", "-.5"},
      {5120, ".##", "5120"},
      {0, ".##", ""},
      {0.1234567, "0.######", "0.123457"},
      {2., "0.######", "2"},
      {0.1, "", "0.1"},
      {0.1f, "", "0.1"},
      {-1.5, "", "-1.5"},
      {100., "", "100"},
      {123456789012345., "", "123456789012345"},
      {1.5e20, "", "1.5E+20"},
      {0.0001, "", "0.0001"},
      {0.00001, "", "1E-05"},
      {infinity, "F2", "Infinity"},
      {-infinity, "", "-Infinity"},
      {-std::nan(""), "N0", "NaN"},
  };
  for (const auto& [value, format, text] : cases) EXPECT_EQ(FormatNumber(value, format), text) << format;
  // A format must match as a whole: "F2x" is refused and not read as "F2".
  for (const char* unknown : {"X", "F2x", "F-1", ".#0", "0", "F100"})
    EXPECT_THROW(FormatNumber(1, unknown), std::invalid_argument) << unknown;
}

TEST(FormatText, InsertsItsArguments) {
  EXPECT_EQ(FormatText("{0} costs {1:N0} {{gold}}, {0}!", {"A horse", 1200}),
            "A horse costs 1,200 {gold}, A horse!");
  // The width counts characters, not bytes: "né" takes three bytes in UTF-8 but gets two spaces to
  // fill four places. A negative width puts the spaces on the right.
  EXPECT_EQ(FormatText("[{0,4}|{0,-4}|{1,6:F1}]", {"né", 2.25}), "[  né|né  |   2.3]");
  for (const char* wrong : {"{1}", "{", "}", "{a}", "{0", "{-1}", "{0,x}", "{}"})
    EXPECT_THROW(FormatText(wrong, {"x"}), std::invalid_argument) << wrong;
}

TEST(ParseNumbers, RejectsTextWithAnythingButANumber) {
  const std::pair<const char*, double> numbers[] = {{"12.5", 12.5}, {" +1e3\n", 1000}, {"-.5", -0.5}};
  for (const auto& [text, number] : numbers) EXPECT_EQ(ParseDouble(text), number) << text;
  // "inf" and "nan" are words that standard parsers accept, and "1e999" is too large for a double.
  // None of them may get through as a number.
  for (const char* wrong : {"1,234.5", "", "-", "+-1", "12 gold", "inf", "nan", "1e999"})
    EXPECT_EQ(ParseDouble(wrong), std::nullopt) << wrong;
  EXPECT_EQ(ParseInt(" +42 "), 42);
  EXPECT_EQ(ParseInt("-7"), -7);
  // 2147483648 is one more than the largest int, so it is refused and doesn't wrap around.
  for (const char* wrong : {"", "+", "+-1", "1.0", "2147483648", "1 2"})
    EXPECT_EQ(ParseInt(wrong), std::nullopt) << wrong;
}

TEST(Text, WritesOrdinalsAndRomanNumeralsAndJoinsLines) {
  // 11 and 112 take "th" although they end in 1 and 2, so the last two digits have to be looked at
  // before the last one.
  const std::pair<int, const char*> ordinals[] = {{0, "0th"},     {1, "1st"},   {2, "2nd"},   {3, "3rd"},
                                                  {4, "4th"},     {11, "11th"}, {22, "22nd"}, {112, "112th"},
                                                  {103, "103rd"}, {-1, "-1th"}};
  for (const auto& [number, text] : ordinals) EXPECT_EQ(ToOrdinal(number), text);
  // 0 and 101 lie outside the range that is converted and give a fixed phrase instead.
  const std::pair<int, const char*> romans[] = {{0, "So small:("}, {4, "IV"},  {14, "XIV"},
                                                {99, "XCIX"},      {100, "C"}, {101, "So big:)"}};
  for (const auto& [number, text] : romans) EXPECT_EQ(ToRoman(number), text);
  EXPECT_EQ(AddAfterEnter("a", "b"), "a\nb");
  EXPECT_EQ(AddAfterEnter("", "b"), "b");
  EXPECT_EQ(AddAfterEnter("a", ""), "a");
  EXPECT_TRUE(ContainsAnyCases("The Quiet Hill", "quiet h"));
  EXPECT_FALSE(ContainsAnyCases("hill", "hills"));
  EXPECT_THAT(Split("a,,b,", ","), ElementsAre("a", "", "b", ""));
  // Split keeps the empty parts and Join leaves them out, so five parts become two.
  EXPECT_EQ(Join(Split(",a,,b,", ","), ", "), "a, b");
  EXPECT_EQ(Trim("\t a b \n"), "a b");
  // Wide and no-break spaces take several bytes in UTF-8. The wide space and "あ" begin with the
  // same byte, so trimming byte by byte would damage the letter.
  EXPECT_EQ(Trim(" \u00a0\u3000 あ\u3000b \u3000"), "あ\u3000b");
  EXPECT_EQ(Trim(" \u3000 "), "");
}

// Q stands for a quote, which keeps the cases readable.
TEST(CSVReader, ReadsQuotedCellsAsSpreadsheetsWriteThem) {
  // Inside a quoted cell two quotes stand for one: in QsayQQ the pair is text, while the last of
  // three closes the cell. A cell that doesn't start with a quote keeps its quotes as they are,
  // and so does one with text after the closing quote, such as QaQx. A line end within a cell is
  // read as "\n".
  const struct {
    std::string text;
    std::vector<std::string> cells;
    bool isUnclosed = false;
  } cases[] = {
      {"a,b", {"a", "b"}},
      {",", {"", ""}},
      {"Qx,yQ,z", {"x,y", "z"}},
      {"Qsay QQhiQQQ", {"say QhiQ"}},
      {"a,Qb\r\ncQ,d\r\n", {"a", "b\nc", "d"}},
      {"Qa\n\nbQ", {"a\n\nb"}},
      {"abQc,dQ", {"abQc", "dQ"}},
      {"QaQx,y", {"QaQx", "y"}},
      {"QQ", {""}},
      {"QQQQ", {"Q"}},
      {"QaQQQQQ,x", {"aQQ", "x"}},
      {" QaQ,b", {" QaQ", "b"}},
      {"Q", {"Q"}, true},
      {"QbQQ\n,c", {"bQ", "c"}, true},
      {"a,Qb\n\n\n\n", {"a", "Qb\n"}, true},
      {"\x1a,b", {"\x1a", "b"}},
      {"\xef\xbb\xbfId,Name", {"Id", "Name"}},
  };
  const auto quoted = [](std::string text) {
    std::replace(text.begin(), text.end(), 'Q', '"');
    return text;
  };
  for (const auto& [text, cells, isUnclosed] : cases) {
    const std::string content = quoted(text);
    CSVReader reader(content);
    std::vector<std::string> expected;
    for (const auto& cell : cells) expected.push_back(quoted(cell));
    EXPECT_EQ(reader.ReadLine(), expected) << text;
    EXPECT_EQ(reader.IsUnclosed(), isUnclosed) << text;
    // One call has to use up the whole text, including line breaks inside quotes and the final
    // line end.
    EXPECT_TRUE(reader.EndOfStream()) << text;
  }
}

TEST(CSVReader, CountsLines) {
  CSVReader reader("head\r\"two\nlines\"\r\n\n\x1a\nlast\n\n");
  std::vector<std::pair<int, size_t>> rows;
  while (!reader.EndOfStream()) {
    const size_t cells = reader.ReadLine().size();
    rows.emplace_back(reader.Line(), cells);
  }
  EXPECT_THAT(rows, ElementsAre(std::pair(1, 1u), std::pair(2, 1u), std::pair(4, 0u), std::pair(5, 0u),
                                std::pair(6, 1u), std::pair(7, 0u)));
  // The heading, the blank line and the row whose first cell is empty are left out.
  EXPECT_THAT(GeneratesCsv("id,text\n1,a\n,note\n\n2,b\n"),
              ElementsAre(ElementsAre("1", "a"), ElementsAre("2", "b")));
  EXPECT_TRUE(GeneratesCsv("").empty());
}

TEST(DateTime, ParseRequiresAnExactMatch) {
  constexpr const char* page = "MM-dd-yyyy HH:mm:ss";
  const auto time = DateTime::Parse("06-01-2024 13:05:09", page);
  // Stops the test here if parsing failed, since the lines below dereference the result.
  ASSERT_TRUE(time);
  EXPECT_EQ(*time, DateTime(2024, 6, 1, 13, 5, 9));
  EXPECT_EQ(time->ToString(page), "06-01-2024 13:05:09");
  EXPECT_EQ(time->ToString("yyyy_MM_dd_HH_mm_ss"), "2024_06_01_13_05_09");
  for (const char* wrong :
       {"06-01-2024 13:05:09\n", "6-01-2024 13:05:09", "06-01-2024 24:00:00", "02-30-2024 00:00:00",
        "13-01-2024 00:00:00", "06-01-0000 00:00:00", "06/01/2024 13:05:09", ""})
    EXPECT_FALSE(DateTime::Parse(wrong, page)) << wrong;
  EXPECT_EQ(DateTime::Parse("2024-02-29", "yyyy-MM-dd"), DateTime(2024, 2, 29));
}

TEST(DateTime, AStoredTimeIsIndependentOfTheTimeZone) {
  // Copied into a string, because the pointer from getenv may not survive the setenv below.
  const std::string home = std::getenv("TZ") ? std::getenv("TZ") : "";
  const auto moveTo = [](const std::string& zone) {
    setenv("TZ", zone.c_str(), 1);
    // Makes the C library read the changed variable.
    tzset();
  };
  // The sign in such a zone is reversed: "JST-9" is nine hours ahead of UTC, so 20:30 becomes
  // 05:30 on the next day.
  moveTo("JST-9");
  const DateTime utc(2024, 1, 1, 20, 30, 0, DateTime::Kind::utc);
  const DateTime local = utc.ToLocal();
  EXPECT_EQ(local.ToString(), "01/02/2024 05:30:00");
  EXPECT_EQ(local.ToUtc(), utc);
  // The kind sits in the two top bits, above the ticks. Bit 62 marks UTC, and a local time sets
  // the sign bit, which makes its stored value negative.
  EXPECT_EQ(utc.ToStored(), utc.Ticks() | int64_t{1} << 62);
  EXPECT_LT(local.ToStored(), 0);
  // The first representable moment, in a time zone ahead of UTC, lies before year 1.
  const DateTime first(0, DateTime::Kind::local);
  EXPECT_EQ(DateTime::FromStored(first.ToStored()), first);
  const int64_t stored = local.ToStored();
  moveTo("EST5EDT,M3.2.0,M11.1.0");
  // A local time is stored as a moment, not as a clock reading: 05:30 in the first zone is 20:30
  // UTC, which is 15:30 five hours behind it.
  EXPECT_EQ(DateTime::FromStored(stored).ToString(), "01/01/2024 15:30:00");
  // Also during the hours in which summer time begins or ends.
  for (int hour = 0; hour < 12; hour++) {
    // The clocks go forward at 07:00 UTC on this day, so the twelve hours cover both sides of the
    // jump.
    const DateTime spring(2024, 3, 10, hour, 0, 0, DateTime::Kind::utc);
    EXPECT_EQ(DateTime::FromStored(spring.ToLocal().ToStored()).ToUtc(), spring) << hour;
  }
  moveTo(home);

  EXPECT_EQ(DateTime::FromStored(0), DateTime(1, 1, 1));
  EXPECT_EQ(DateTime::FromStored(-1).GetFields().year, 1);  // an invalid value doesn't crash
}

TEST(DateTime, ConvertsAndAddsSecondsWithinItsRange) {
  const DateTime epoch = DateTime::FromUnixSeconds(0);
  EXPECT_EQ(epoch, DateTime(1970, 1, 1));
  EXPECT_EQ(DateTime(2024, 1, 1).ToUnixSeconds(), 1704067200);
  // Seconds are rounded to whole milliseconds: 1.0005 becomes 1.001.
  EXPECT_EQ(epoch.AddSeconds(1.0005) - epoch, 1.001);
  // Sums far out of range stop at the first or last year. The limit has to be applied before
  // converting to an integer, which can't hold 1e300.
  EXPECT_EQ(epoch.AddSeconds(-1e300), DateTime(1, 1, 1));
  EXPECT_EQ(DateTime::FromUnixSeconds(1e300).GetFields().year, 9999);
}
