/*
 * Checks that a list reports the difference between its old and new content as a small set of
 * model signals. Set replaces the content, and a Follower applies the resulting signals to its own
 * copy, as a view would. If the copy equals the list afterwards, the signals were correct in their
 * indexes and their order. The number of signals is checked too, since a reset would also give a
 * correct copy.
 */
#include "ui/model/Rows.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <random>

// The id tells which row it is, and the value is content that can change while the row stays the
// same. Equality compares both.
struct TestRow {
  int id = 0;
  int value = 0;
  bool operator==(const TestRow&) const = default;
};

namespace {

std::vector<TestRow> Make(const std::vector<int>& ids) {
  std::vector<TestRow> rows;
  for (int id : ids) rows.push_back({id, 0});
  return rows;
}

// A copy of the list that is updated only by its signals, as in a QML view.
class Follower {
 public:
  // The connections have no context object and capture this, so the list must not send signals
  // after its follower is gone. The tests therefore create the list first.
  explicit Follower(Rows<TestRow>& followed) : list(followed) {
    QObject::connect(&followed, &RowList::rowsInserted, [this](const QModelIndex&, int first, int last) {
      ++steps;
      // New rows are read from the list while the signal is handled. Going upwards puts them at
      // their final indexes, because the earlier ones are already in place.
      for (int i = first; i <= last; ++i) seen.insert(seen.begin() + i, this->list.All()[i]);
    });
    QObject::connect(&followed, &RowList::rowsRemoved, [this](const QModelIndex&, int first, int last) {
      ++steps;
      // Qt's last index belongs to the range, while the end of erase doesn't, hence the added one.
      seen.erase(seen.begin() + first, seen.begin() + last + 1);
    });
    QObject::connect(&followed, &RowList::rowsMoved,
                     [this](const QModelIndex&, int from, int, const QModelIndex&, int to) {
                       ++steps;
                       const TestRow row = seen[from];
                       seen.erase(seen.begin() + from);
                       // Qt gives the target as an index before the move. Moving 1 down in {1, 2,
                       // 3, 4, 5} to get {2, 3, 4, 1, 5} has from 0 and to 4, but once the row is
                       // erased its place is 3.
                       seen.insert(seen.begin() + (to > from ? to - 1 : to), row);
                     });
    QObject::connect(&followed, &RowList::dataChanged,
                     [this](const QModelIndex& first, const QModelIndex& last) {
                       ++steps;
                       for (int i = first.row(); i <= last.row(); ++i) seen[i] = this->list.All()[i];
                     });
    // A reset isn't counted as a step, so a list that resets instead of reporting its changes
    // fails the test of the counts.
    QObject::connect(&followed, &RowList::modelReset, [this] { seen = this->list.All(); });
  }

  std::vector<TestRow> seen;
  int steps = 0;

 private:
  Rows<TestRow>& list;
};

}  // namespace

TEST(Rows, ReportsOnlyChanges) {
  struct {
    std::vector<int> before, after;
    // The number of signals, not of rows: neighbouring rows count once. The last case removes 2
    // and 3, inserts 7 and 8, and inserts 9, which makes three.
    int steps;
  } cases[] = {
      {{1, 2, 3}, {1, 2, 3}, 0},
      {{}, {1, 2, 3}, 1},
      {{1, 2, 3}, {}, 1},
      {{1, 2, 3, 4, 5}, {1, 5}, 1},
      {{1, 2, 3, 4, 5}, {4, 1, 2, 3, 5}, 1},  // pinned
      {{1, 2, 3, 4, 5}, {2, 3, 4, 1, 5}, 1},  // and moved down again
      {{1, 2, 3, 4}, {1, 7, 8, 4, 9}, 3},
  };
  for (const auto& c : cases) {
    Rows<TestRow> list;
    list.Set(Make(c.before));
    Follower view(list);
    // The follower was connected after the first Set and has missed its signals, so it needs a
    // starting copy.
    view.seen = list.All();
    list.Set(Make(c.after));
    EXPECT_EQ(view.steps, c.steps);
    EXPECT_EQ(view.seen, Make(c.after));
  }
}

TEST(Rows, ItsSignalsDescribeTheListExactly) {
  Rows<TestRow> list;
  Follower view(list);
  std::mt19937 random(7);
  for (int round = 0; round < 500; ++round) {
    std::vector<int> ids(12);
    for (int i = 0; i < 12; ++i) ids[i] = i;
    std::shuffle(ids.begin(), ids.end(), random);
    // Lengths run from 0 to 12, so rounds can empty the list and fill it again.
    ids.resize(random() % 13);
    std::vector<TestRow> now = Make(ids);
    // With three possible values, a row that stays often changes its content, which mixes
    // dataChanged with moves, insertions and removals.
    for (TestRow& row : now) row.value = int(random() % 3);
    list.Set(now);
    ASSERT_EQ(list.All(), now);
    ASSERT_EQ(view.seen, now);
  }
}

// Equal ids make it ambiguous which row stayed, so the result is checked here but not the number
// of signals.
TEST(Rows, RowsWithEqualIdsAreShown) {
  Rows<TestRow> list;
  Follower view(list);
  list.Set(Make({1, 1, 2}));
  EXPECT_EQ(view.seen, Make({1, 1, 2}));
  list.Set(Make({2, 1}));
  EXPECT_EQ(view.seen, Make({2, 1}));
}
