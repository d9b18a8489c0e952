/*
 * Looks for a byte-order mark at the start of the bytes and lets iconv convert what follows it to
 * UTF-8. Text without a mark is returned as it came, unchecked, while text marked as UTF-8 goes
 * through iconv too.
 */
#include "engine/Encoding.h"

#include <iconv.h>

#include <stdexcept>
#include <string_view>
#include <utility>

std::string ToUtf8(std::string bytes) {
  using namespace std::string_view_literals;
  // The mark of UTF-32LE begins with that of UTF-16LE, and so comes first.
  static constexpr std::pair<std::string_view, const char*> marks[] = {{"\xEF\xBB\xBF"sv, "UTF-8"},
                                                                       {"\xFF\xFE\0\0"sv, "UTF-32LE"},
                                                                       {"\0\0\xFE\xFF"sv, "UTF-32BE"},
                                                                       {"\xFF\xFE"sv, "UTF-16LE"},
                                                                       {"\xFE\xFF"sv, "UTF-16BE"}};
  for (const auto& [mark, encoding] : marks) {
    if (!bytes.starts_with(mark)) continue;
    const iconv_t converter = iconv_open("UTF-8", encoding);
    if (converter == reinterpret_cast<iconv_t>(-1))
      throw std::runtime_error(std::string("cannot read ") + encoding);
    std::string text(bytes.size() * 3 / 2, '\0');  // two bytes become three at most
    char *from = bytes.data() + mark.size(), *to = text.data();
    size_t fromLeft = bytes.size() - mark.size(), toLeft = text.size();
    // The result isn't needed: iconv stops at the first sequence it can't convert and leaves
    // `fromLeft` above 0. The converter is closed before that is tested, so that the throw doesn't
    // leak it.
    iconv(converter, &from, &fromLeft, &to, &toLeft);
    iconv_close(converter);
    if (fromLeft > 0) throw std::runtime_error(std::string("it is not ") + encoding);
    // `toLeft` counts the bytes at the end that were not filled.
    text.resize(text.size() - toLeft);
    return text;
  }
  return bytes;
}
