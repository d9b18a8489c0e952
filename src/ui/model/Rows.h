#pragma once

#include <QAbstractListModel>

#include <algorithm>
#include <unordered_map>
#include <utility>
#include <vector>

#include "ui/model/Field.h"

// The list model for everything that is shown as a list. A screen builds all rows from the game's state and
// passes them to Set(), which reports only the differences to QML: a row that moves keeps its QML item, and
// so its focus.
//
//   struct GoodsRow {
//     ROW(GoodsRow);
//     FIELD(int, id);  // unique in its list
//     FIELD(QString, name);
//   };
//
// In QML the list is a model with one role, `row`:
//
//   Repeater {
//     model: screen.goods
//     ListRow { required property var row; text: row.name }
//   }
class RowList : public QAbstractListModel {
  Q_OBJECT
  Q_PROPERTY(int count READ Count NOTIFY countChanged)
  // The place of the last row whose field `fresh` is set; -1: none.
  Q_PROPERTY(int lastNew MEMBER _lastNew NOTIFY lastNewChanged)

 public:
  int Count() const { return rowCount(); }
  QHash<int, QByteArray> roleNames() const override { return {{Qt::UserRole, "row"}}; }

 signals:
  void countChanged();
  void lastNewChanged();

 protected:
  void SetLastNew(int place) {
    if (std::exchange(_lastNew, place) != place) emit lastNewChanged();
  }

 private:
  int _lastNew = -1;
};

template <class Row>
class Rows : public RowList {
 public:
  void Set(std::vector<Row> now);

  const std::vector<Row>& All() const { return rows; }
  int rowCount(const QModelIndex& parent = {}) const override {
    return parent.isValid() ? 0 : int(rows.size());
  }
  QVariant data(const QModelIndex& at, int) const override {
    return at.isValid() && at.row() < int(rows.size()) ? QVariant::fromValue(rows[at.row()]) : QVariant();
  }

 private:
  using Id = std::decay_t<decltype(Row::id)>;

  void Replace(std::vector<Row> now);
  void RemoveMissing(const std::unordered_map<Id, int>& places);
  void Reorder(const std::unordered_map<Id, int>& places);
  void InsertNew(const std::vector<Row>& now);
  void TakeChanges(std::vector<Row>& now);

  std::vector<Row> rows;
  bool distinct = true;
};

// For each number, whether it belongs to the longest ascending subsequence.
std::vector<bool> LongestAscending(const std::vector<int>& numbers);

template <class Row>
void Rows<Row>::Set(std::vector<Row> now) {
  int lastNew = -1;
  if constexpr (requires(const Row& row) { row.fresh; }) {
    lastNew = int(now.size()) - 1;
    while (lastNew >= 0 && !now[size_t(lastNew)].fresh) --lastNew;
  }
  Replace(std::move(now));
  SetLastNew(lastNew);
}

template <class Row>
void Rows<Row>::Replace(std::vector<Row> now) {
  const auto sameId = [](const Row& a, const Row& b) { return a.id == b.id; };
  if (!std::equal(rows.begin(), rows.end(), now.begin(), now.end(), sameId)) {
    const size_t before = rows.size();
    std::unordered_map<Id, int> places;
    for (const Row& row : now) places.emplace(row.id, int(places.size()));
    const bool wasDistinct = std::exchange(distinct, places.size() == now.size());
    if (!wasDistinct || !distinct) {  // with equal ids, moves can't be determined
      beginResetModel();
      rows = std::move(now);
      endResetModel();
      emit countChanged();
      return;
    }
    RemoveMissing(places);
    Reorder(places);
    InsertNew(now);
    if (before != rows.size()) emit countChanged();
  }
  TakeChanges(now);
}

template <class Row>
void Rows<Row>::RemoveMissing(const std::unordered_map<Id, int>& places) {
  for (int last = int(rows.size()) - 1; last >= 0; --last) {
    if (places.count(rows[last].id)) continue;
    int first = last;
    while (first > 0 && !places.count(rows[first - 1].id)) --first;
    beginRemoveRows({}, first, last);
    rows.erase(rows.begin() + first, rows.begin() + last + 1);
    endRemoveRows();
    last = first;
  }
}

// Moves as few rows as possible: the longest ascending subsequence stays.
template <class Row>
void Rows<Row>::Reorder(const std::unordered_map<Id, int>& places) {
  std::vector<int> order;
  for (const Row& row : rows) order.push_back(places.at(row.id));
  if (std::is_sorted(order.begin(), order.end())) return;
  const std::vector<bool> stays = LongestAscending(order);
  std::vector<std::pair<int, bool>> wanted;
  for (size_t i = 0; i < order.size(); ++i) wanted.push_back({order[i], stays[i]});
  std::sort(wanted.begin(), wanted.end());

  int to = 0;  // the rows before it are in place, or will be moved further down
  for (auto [place, stay] : wanted) {
    const int from = int(std::find(order.begin() + (stay ? to : 0), order.end(), place) - order.begin());
    if (stay) {
      to = from + 1;
    } else if (from == to) {
      ++to;
    } else {
      beginMoveRows({}, from, from, {}, to);
      const auto move = [&](auto& list) {
        if (from < to) {
          std::rotate(list.begin() + from, list.begin() + from + 1, list.begin() + to);
        } else {
          std::rotate(list.begin() + to, list.begin() + from, list.begin() + from + 1);
        }
      };
      move(rows);
      move(order);
      if (from > to) ++to;
      endMoveRows();
    }
  }
}

template <class Row>
void Rows<Row>::InsertNew(const std::vector<Row>& now) {
  for (size_t first = 0; first < now.size(); ++first) {
    // The remaining old rows are in the right order, so a row that isn't the next of them is new.
    const auto isNew = [&](size_t i) { return first >= rows.size() || rows[first].id != now[i].id; };
    if (!isNew(first)) continue;
    size_t end = first + 1;
    while (end < now.size() && isNew(end)) ++end;
    beginInsertRows({}, int(first), int(end) - 1);
    rows.insert(rows.begin() + first, now.begin() + first, now.begin() + end);
    endInsertRows();
    first = end - 1;
  }
}

template <class Row>
void Rows<Row>::TakeChanges(std::vector<Row>& now) {
  for (size_t first = 0; first < now.size(); ++first) {
    if (rows[first] == now[first]) continue;
    size_t end = first;
    for (; end < now.size() && !(rows[end] == now[end]); ++end) rows[end] = std::move(now[end]);
    emit dataChanged(index(int(first)), index(int(end) - 1));
    first = end;
  }
}
