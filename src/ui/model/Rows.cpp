#include "ui/model/Rows.h"

std::vector<bool> LongestAscending(const std::vector<int>& numbers) {
  std::vector<int> tails;  // tails[n]: the index where the run of n + 1 numbers with the smallest end ends
  std::vector<int> before(numbers.size(), -1);
  for (int i = 0; i < int(numbers.size()); ++i) {
    const auto tail = std::lower_bound(tails.begin(), tails.end(), numbers[i],
                                       [&](int t, int number) { return numbers[t] < number; });
    if (tail != tails.begin()) before[i] = *(tail - 1);
    if (tail == tails.end()) {
      tails.push_back(i);
    } else {
      *tail = i;
    }
  }
  std::vector<bool> member(numbers.size());
  for (int i = tails.empty() ? -1 : tails.back(); i >= 0; i = before[i]) member[i] = true;
  return member;
}
