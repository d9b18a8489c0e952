/*
 * Splits comma-separated text into rows of cells. CSVReader cuts one physical line after another
 * off the front of `_rest`; ReadLine joins the lines that a quoted break has divided, finds where
 * each cell ends with EndOfQuoted and strips its quotes with Dequote. GeneratesCsv and
 * SeparateCSVToDict both read to the end of the text, but the first skips blank rows and the
 * second throws on them.
 */
#include "engine/Csv.h"

#include <algorithm>
#include <stdexcept>

namespace {

constexpr char Quote = '"';
constexpr std::string_view EndOfFileMark = "\x1a";

// Where a quoted cell at `from` ends, past its closing quote; npos when there is none that a comma follows.
size_t EndOfQuoted(std::string_view text, size_t from) {
  // In `"a,b",c,` from 0 the closing quote is at 4 and the result is 5, so the comma at 2 divides
  // nothing. On npos ReadLine cuts the cell at the next comma instead.
  if (text[from] != Quote) return std::string_view::npos;
  for (size_t i = from + 1; i < text.size(); i++) {
    if (text[i] != Quote) continue;
    if (text[i + 1] == Quote)  // there is always a comma at the very end
      i++;
    else
      return text[i + 1] == ',' ? i + 1 : std::string_view::npos;
  }
  return std::string_view::npos;
}

std::string Dequote(std::string_view cell) {
  if (cell.size() < 2 || cell[0] != Quote) return std::string(cell);
  std::string_view content = cell.substr(1);
  if (content.size() >= 2 && content.ends_with("\"\n")) content.remove_suffix(1);
  // A cell such as `"a"b` isn't quoted as a whole and keeps its quotes.
  if (content.back() != Quote) return std::string(cell);
  content.remove_suffix(1);
  std::string plain;
  plain.reserve(content.size());
  for (size_t i = 0; i < content.size(); i++) {
    plain += content[i];
    if (content[i] == Quote && i + 1 < content.size() && content[i + 1] == Quote) i++;
  }
  return plain;
}

}  // namespace

CSVReader::CSVReader(std::string_view text) : _rest(text) {
  constexpr std::string_view byteOrderMark = "\xef\xbb\xbf";
  if (_rest.starts_with(byteOrderMark)) _rest.remove_prefix(byteOrderMark.size());
}

std::string_view CSVReader::NextPhysicalLine() {
  const auto isEnd = [](char c) { return c == '\n' || c == '\r'; };
  const auto end = static_cast<size_t>(std::ranges::find_if(_rest, isEnd) - _rest.begin());
  const std::string_view line = _rest.substr(0, end);
  _rest.remove_prefix(end);
  // Two characters for \r\n, one for a lone \n or \r, none at the end of the text.
  _rest.remove_prefix(_rest.starts_with("\r\n") ? 2 : !_rest.empty());
  _line++;
  return line;
}

std::vector<std::string> CSVReader::ReadLine() {
  _isUnclosed = false;
  if (EndOfStream()) return {};
  std::string text(NextPhysicalLine());
  _rowLine = _line;
  if (text.empty() || text == EndOfFileMark) return {};

  auto quotes = std::count(text.begin(), text.end(), Quote);
  // A doubled quote adds two and leaves the parity alone, so an odd count means that a quoted cell
  // is still open.
  while (quotes % 2 && !EndOfStream()) {
    const std::string_view more = NextPhysicalLine();
    quotes += std::count(more.begin(), more.end(), Quote);
    text.append(1, '\n').append(more);
  }
  _isUnclosed = quotes % 2;
  // Only a row whose quote stays open can end in a break here, from blank lines at the end of the
  // text.
  for (int i = 0; i < 2 && text.ends_with('\n'); i++) text.pop_back();

  // Ends the last cell like the others: `a,` becomes `a,,` and gives "a" and an empty cell.
  text += ',';
  std::vector<std::string> cells;
  for (size_t start = 0; start < text.size();) {
    size_t end = EndOfQuoted(text, start);
    if (end == std::string::npos) end = text.find(',', start);
    cells.push_back(Dequote(std::string_view(text).substr(start, end - start)));
    start = end + 1;
  }
  return cells;
}

std::vector<std::vector<std::string>> GeneratesCsv(std::string_view text) {
  CSVReader reader(text);
  reader.ReadLine();
  std::vector<std::vector<std::string>> rows;
  while (!reader.EndOfStream())
    if (auto cells = reader.ReadLine(); !cells.empty() && !cells[0].empty()) rows.push_back(std::move(cells));
  return rows;
}

const std::string& CsvRecord::operator[](std::string_view column) const {
  const auto cell = cells.find(column);
  if (cell == cells.end()) throw std::out_of_range("a row has no " + std::string(column));
  return cell->second;
}

std::vector<CsvRecord> SeparateCSVToDict(std::string_view text, std::string_view idLabel) {
  CSVReader reader(text);
  const auto readLine = [&] {
    std::vector<std::string> cells = reader.ReadLine();
    if (cells.empty())
      throw std::invalid_argument("line " + std::to_string(std::max(reader.Line(), 1)) + " is blank");
    return cells;
  };
  const std::vector<std::string> header = readLine();
  std::vector<CsvRecord> records;
  std::map<std::string, size_t> places;
  while (!reader.EndOfStream()) {
    std::vector<std::string> cells = readLine();
    CsvRecord record;
    // Cells beyond the header are dropped; columns that a short row doesn't reach are absent from
    // its record.
    for (size_t i = 0; i < std::min(header.size(), cells.size()); ++i)
      record.cells[header[i]] = std::move(cells[i]);
    if (!record.cells.contains(idLabel)) continue;
    // The ids A, B, A get the places 0, 1, 0: the third row replaces the first and keeps its
    // position.
    const auto [place, isNew] = places.try_emplace(record[idLabel], records.size());
    if (isNew) records.emplace_back();
    records[place->second] = std::move(record);
  }
  return records;
}
