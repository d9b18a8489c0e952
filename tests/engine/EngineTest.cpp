// Signals, random numbers, saturating arithmetic, the debug log, collections.

#include <gmock/gmock.h>

#include <array>
#include <cmath>
#include <limits>
#include <set>

#include "engine/Cast.h"
#include "engine/Collections.h"
#include "engine/Log.h"
#include "engine/Random.h"
#include "engine/Signal.h"

using testing::ElementsAre;

TEST(Signal, ListenersCanConnectAndDisconnectDuringEmit) {
  auto signal = std::make_unique<Signal<int>>();
  std::string heard;
  // Declared outside the listeners, which capture them by reference and change them while the
  // signal is being emitted.
  Connection first, second, third, late;
  first = signal->Connect([&](int value) {
    heard += "a" + std::to_string(value);
    first.Disconnect();
    second.Disconnect();
    late = signal->Connect([&](int) { heard += "d"; });
  });
  second = signal->Connect([&](int) { heard += "b"; });
  third = signal->Connect([&](int) { heard += "c"; });
  // The first listener removes itself and the second before the second's turn, so "b" is never
  // heard. The one it adds has to wait for the next emit, which is why "d" appears only after 8.
  signal->Emit(7);
  EXPECT_EQ(heard, "a7c");
  signal->Emit(8);
  EXPECT_EQ(heard, "a7ccd");

  // A listener can destroy the signal during Emit.
  late = signal->Connect([&](int) { signal = nullptr; });
  signal->Emit(9);
  EXPECT_EQ(signal, nullptr);
  // Disconnecting must do no harm after the signal is gone.
  third.Disconnect();
}

TEST(Signal, DropsDisconnectedListeners) {
  Signal<> signal;
  int calls = 0;
  for (int i = 0; i < 1000; i++) {
    // The connection ends with each pass of the loop, so every emit reaches just one listener. A
    // leftover would push the total above 1000 + 10,000.
    const Connection brief = signal.Connect([&] { calls++; });
    signal.Emit();
  }
  signal.ConnectForever([&] { calls += 10'000; });
  signal.Emit();
  EXPECT_EQ(calls, 11'000);
}

TEST(Observable, ReportsItsValueOnSubscribeAndThenEveryChange) {
  Observable<int> value(3);
  std::vector<int> heard;
  const Connection listener = value.Subscribe([&](int now) { heard.push_back(now); });
  // Setting an equal value reports nothing. The silent change to 5 makes the following Set an
  // equal one too, so the 5 is heard only through Notify.
  value = 3;
  value = 4;
  value.SetSilently(5);
  value.Set(5);
  value.Notify();
  EXPECT_THAT(heard, ElementsAre(3, 4, 5));
}

TEST(Random, DrawsTheSameForTheSameSeedOnEveryMachine) {
  Random random(-7);
  // These numbers pin down the generator. The order of the draws matters too, since each one
  // advances its state.
  EXPECT_EQ(random.Range(0, 1'000'000'000), 365923796);
  EXPECT_EQ(random.Range(-5, 5), -5);
  EXPECT_FLOAT_EQ(random.Value(), 0.45851943f);
}

TEST(Random, CoversExactlyItsRange) {
  Random random(1);
  std::set<int> drawn;
  // For integers the upper bound is excluded, so 2 is never drawn.
  for (int i = 0; i < 200; i++) drawn.insert(random.Range(-2, 2));
  EXPECT_THAT(drawn, ElementsAre(-2, -1, 0, 1));
  const int lowest = std::numeric_limits<int>::min(), highest = std::numeric_limits<int>::max();
  double sum = 0;
  // The width of this range doesn't fit into an int. An overflow could distort the draws and move
  // their mean away from zero.
  for (int i = 0; i < 10'000; i++) sum += random.Range(lowest, highest);
  EXPECT_LT(std::abs(sum / 10'000), 0.05 * highest);
  // An empty or reversed range yields its lower bound.
  EXPECT_EQ(random.Range(5, 5), 5);
  EXPECT_EQ(random.Range(5, 2), 5);

  // A copy holds the whole state, so restoring it repeats the same draw.
  const Random before = random;
  const int next = random.Range(0, 1000);
  random = before;
  EXPECT_EQ(random.Range(0, 1000), next);

  float least = 9, most = 0;
  for (int i = 0; i < 10'000; i++) {
    const float value = random.Range(1.f, 3.f);
    least = std::min(least, value);
    most = std::max(most, value);
  }
  EXPECT_NEAR(least, 1, 0.01);
  EXPECT_NEAR(most, 3, 0.01);
  EXPECT_GE(least, 1);
  EXPECT_LE(most, 3);
}

TEST(Saturate, AddSaturatingStopsAtTheLimits) {
  constexpr int most = std::numeric_limits<int>::max(), least = std::numeric_limits<int>::min();
  // Each row holds the number, the amount to add and the expected sum. A plain addition would
  // overflow in the last three, which is undefined for signed integers.
  for (const auto& [number, by, sum] :
       {std::array{5, 3, 8}, {most, 1, most}, {most - 1, 5, most}, {least, -1, least}}) {
    int counter = number;
    AddSaturating(counter, by);
    EXPECT_EQ(counter, sum);
  }
}

TEST(Saturate, ConversionTruncatesAndStopsAtTheLimits) {
  constexpr double infinity = std::numeric_limits<double>::infinity();
  // The fraction is cut off towards zero, so -2.9 becomes -2 and not -3.
  EXPECT_EQ(Saturate<int32_t>(-2.9), -2);
  EXPECT_EQ(Saturate<int32_t>(2147483647.5), 2147483647);
  EXPECT_EQ(Saturate<int32_t>(-2147483648.5), -2147483647 - 1);
  EXPECT_EQ(Saturate<int32_t>(infinity), 2147483647);
  EXPECT_EQ(Saturate<int32_t>(std::nan("")), 0);
  EXPECT_EQ(Saturate<int64_t>(9.3e18), std::numeric_limits<int64_t>::max());
  EXPECT_EQ(Saturate<int64_t>(-infinity), std::numeric_limits<int64_t>::min());
  // A double can't hold this odd number above 2^53. The literal is already rounded to the even
  // neighbour before the conversion sees it.
  EXPECT_EQ(Saturate<int64_t>(9007199254740993.0), 9007199254740992);
}

TEST(DebugLog, FoldsRepeatedMessagesIntoACount) {
  std::vector<std::string> lines;
  // Returns the previous sink, which must be put back before the vector goes out of scope, as the
  // new one writes into it.
  const auto usual = Debug::SetSink([&](std::string_view line) { lines.emplace_back(line); });
  for (int i = 0; i < 25; i++) {
    Debug::Log("Web", "no answer");
    if (i % 20 == 0) Debug::Log("Clock", "no answer");
  }
  Debug::SetSink(usual);
  // Repeats are counted separately for each source, so "Clock" doesn't interrupt the count of
  // "Web". The first message appears at once and the tenth as a count, while the remaining fifteen
  // add no line.
  EXPECT_THAT(lines, ElementsAre("Web: no answer", "Clock: no answer", "Web: no answer (10 times)"));
}

TEST(Collections, MinByAndMaxByReturnAllBestElements) {
  const std::vector<std::string> words{"ccc", "a", "bb", "d"};
  const auto length = [](const std::string& word) { return word.size(); };
  EXPECT_THAT(MinBy(words, length), ElementsAre("a", "d"));
  EXPECT_THAT(MaxBy(words, length), ElementsAre("ccc"));
  EXPECT_TRUE(MinBy(std::vector<std::string>(), length).empty());

  std::vector<int> list{1, 2};
  // The 2 is already there, and the 3 is added only once although it comes twice.
  AddRangeWithoutDuplication(list, std::vector{2, 3, 3});
  EXPECT_THAT(list, ElementsAre(1, 2, 3));
  EXPECT_TRUE(Contain(list, std::vector{9, 3}));
  // Contain asks for at least one of the elements, so an empty list gives false, while ContainAll
  // is trivially true for it.
  EXPECT_FALSE(Contain(list, std::vector<int>()));
  EXPECT_TRUE(ContainAll(list, std::vector<int>()));
  EXPECT_FALSE(ContainAll(list, std::vector{1, 9}));
}

TEST(BiDictionary, KeysAndValuesAreUnique) {
  BiDictionary<char, int> pairs;
  pairs.Add('a', 1);
  EXPECT_THROW(pairs.Add('b', 1), std::invalid_argument);
  // The failed Add must leave nothing behind, not even the new key.
  EXPECT_FALSE(pairs.ContainsKey('b'));
  // Removing a value that isn't there does nothing.
  pairs.RemoveValue(5);
  EXPECT_EQ(*pairs.TryGetKey(1), 'a');
  // Removing by value also frees the key, so both can be used again in new pairs.
  pairs.RemoveValue(1);
  EXPECT_FALSE(pairs.ContainsKey('a'));
  pairs.Add('b', 1);
  EXPECT_EQ(*pairs.TryGetValue('b'), 1);
  pairs.Remove('b');
  EXPECT_EQ(pairs.TryGetKey(1), nullptr);
}
