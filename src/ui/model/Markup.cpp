/*
 * Turns tagged text into HTML. Read() goes through the text once and sorts it into lines of cells;
 * Tag() changes the styles or the position that later text gets, and Write() adds text to the
 * current cell. Label(), Prose() and Lines() each run Read() first and then join the cells in
 * their own way: with spaces, as paragraphs and tables, or line by line. A Converter serves for
 * one such call, since Read() appends to `_lines` without clearing it.
 */
#include "ui/model/Markup.h"

#include <QRegularExpression>
#include <QStringList>

#include <algorithm>
#include <optional>
#include <vector>

#include "game/texts/Texts.h"
#include "kinds/generated/LanguageKind.h"

namespace {

// A column of a line: where it begins, and how its text is aligned.
struct Cell {
  double from = 0;     // in percent of the width
  double until = 100;  // where right-aligned text ends
  QString align = "left";
  QString html;
};

class Converter {
 public:
  Converter(std::string_view text, Ground ground)
      : _text(QString::fromUtf8(text.data(), qsizetype(text.size()))), _ground(ground) {}

  QString Label() {
    Read();
    QStringList shown;
    for (const auto& line : _lines) {
      QStringList cells;
      for (const Cell& cell : line) cells += cell.html;
      shown += cells.join(' ');
    }
    static const QRegularExpression link("</?a\\b[^>]*>");  // only a Prose opens it
    return shown.join("<br>").remove(link);
  }

  QString Prose() {
    Read();
    QString html;
    bool inParagraph = false;
    for (const auto& line : _lines) {
      const bool plain = IsParagraph(line);
      // An empty line after a table gets its own spacer. `inParagraph` stays false, so the next
      // text starts without a <br>.
      if (plain && line[0].html.isEmpty() && !inParagraph && !html.isEmpty()) {
        html += "<p style=\"margin:0\">&nbsp;</p>";  // after a table, <br> would take no room
        continue;
      }
      if (plain) {
        if (inParagraph) html += "<br>";
        html += line[0].html;
      } else {
        html += Table(line);
      }
      inParagraph = plain;
    }
    return html;
  }

  QStringList Lines() {
    Read();
    QStringList lines;
    for (const auto& line : _lines) lines += IsParagraph(line) ? line[0].html : Table(line);
    return lines;
  }

 private:
  static bool IsParagraph(const std::vector<Cell>& line) {
    return line.size() == 1 && line[0].align == "left" && line[0].from == 0;
  }

  static QString Table(const std::vector<Cell>& line) {
    // Ten underscores in the only cell make the whole line a rule; other text in it is dropped.
    const bool ruled = line.size() == 1 && line[0].html.contains("__________");
    if (ruled) return "<hr>";
    if (line.size() == 1 && line[0].from == 0 && line[0].until == 100) {
      return "<div align=\"" + line[0].align + "\">" + line[0].html + "</div>";
    }
    QString html = "<table width=\"100%\" cellspacing=\"0\" cellpadding=\"0\"><tr>";
    // The percentage of the width that the cells so far have used up.
    double at = 0;
    for (size_t i = 0; i < line.size(); ++i) {
      const Cell& cell = line[i];
      if (cell.from > at && (i == 0 || cell.align == "left")) {
        if (i == 0) html += QString("<td width=\"%1%\"></td>").arg(cell.from);
        at = cell.from;
      }
      // A cell ends where the next one begins, if that is further right, otherwise at its own
      // `until`. Cells from 0 and 50 give the first a width of 50%; the last reaches 100 and gets
      // none.
      const double next = i + 1 < line.size() && line[i + 1].from > at ? line[i + 1].from : cell.until;
      const bool shared = i + 1 < line.size() && line[i + 1].from <= at;  // left and right of one line
      html += "<td align=\"" + cell.align + "\"";
      if (shared) html += " style=\"padding-right:8px\"";
      if (!shared && next > at && next < 100) html += QString(" width=\"%1%\"").arg(next - at);
      html += ">" + cell.html + "</td>";
      if (!shared) at = next;
    }
    return html + "</tr></table>";
  }

  void Read() {
    // One line with one empty cell, because Now() needs a cell from the first character on.
    _lines.emplace_back(1);
    qsizetype at = 0;
    while (at < _text.size()) {
      const QChar c = _text[at];
      if (c == '<') {
        const qsizetype end = _text.indexOf('>', at);
        // Without a '>' or with an unknown tag, the '<' is written below as &lt; and what follows
        // is read as ordinary text.
        if (end > at && Tag(_text.mid(at + 1, end - at - 1))) {
          at = end + 1;
          continue;
        }
      }
      if (c == '\n') {
        NewLine();
      } else if (c != '\r') {
        Write(QString(c).toHtmlEscaped());
      }
      ++at;
    }
    CloseStyles();
    for (auto& line : _lines) {
      // Drop the cells whose tags only set the position of the next text.
      if (line.size() > 1) std::erase_if(line, [](const Cell& cell) { return cell.html.isEmpty(); });
      // Prose() and Lines() read line[0], so a line that lost all its cells gets an empty one
      // back.
      if (line.empty()) line.emplace_back();
    }
  }

  Cell& Now() { return _lines.back().back(); }

  // Styles are repeated around each run of text, because they may span cells and lines.
  void Write(const QString& html) {
    // Styles open only with the first text. A cell that has had nothing but tags thus keeps an
    // empty `html`, which StartCell() and Read() test for.
    if (!_open) {
      for (const auto& [name, start] : _styles) Now().html += start;
      _open = true;
    }
    Now().html += html;
  }

  void CloseStyles() {
    if (!_open) return;
    // In reverse order, so that the tags nest. Colour and size both opened a <font>.
    for (auto style = _styles.rbegin(); style != _styles.rend(); ++style) {
      Now().html += style->first == "color" || style->first == "size" ? "</font>" : "</" + style->first + ">";
    }
    _open = false;
  }

  void NewLine() {
    // Must come before the new cell exists, since the end tags go into Now().
    CloseStyles();
    if (_overlay) {
      StartCell({});
    } else {
      _lines.emplace_back(1);
    }
    Now().align = _align;
    Now().from = _indent;
    Now().until = _until;
  }

  void StartCell(Cell cell) {
    CloseStyles();
    // A cell without text is replaced, so of several position tags in a row the last one's cell
    // counts.
    if (Now().html.isEmpty()) {
      Now() = cell;
    } else {
      _lines.back().push_back(cell);
    }
  }

  static double Percent(const QString& value) {
    QString number = value;
    const bool percent = number.endsWith('%');
    number.remove('%').remove("px");
    const double read = number.toDouble();
    // Plain and px numbers count as parts of 360: 180px gives 50. An unreadable number gives 0.
    return std::clamp(percent ? read : read / 3.6, 0.0, 99.0);
  }

  // Applies a tag given without its brackets. Returns false for an unknown one, which Read() then
  // shows literally.
  bool Tag(QString tag) {
    static const QStringList words = {"b", "i", "u", "s"};
    const bool closing = tag.startsWith('/');
    if (closing) tag.remove(0, 1);
    // The name ends at the first '=' or space, so both `sprite="a" index=4` and `sprite index=4`
    // give "sprite".
    const QString name = tag.section('=', 0, 0).section(' ', 0, 0).toLower();
    const QString value = tag.section('=', 1).remove('"').trimmed();

    if (name == "i" && CurrentLanguage() != LanguageKind::english) {
      // Japanese and Chinese have no italics
    } else if (words.contains(name) && tag.size() == 1) {
      closing ? Unstyle(name) : Style(name, "<" + name + ">");
    } else if (name == "link") {
      if (closing) Unstyle("a");
      // Any other target is dropped and only the link's text stays; its end tag then finds no "a"
      // to remove.
      if (value.startsWith("https://") || value.startsWith("http://"))
        Style("a", "<a href=\"" + value.toHtmlEscaped() + "\">");
    } else if (name == "color") {
      // Keeps '#' and six digits: #B30000FF becomes #B30000, which Colored() can match.
      if (_ground == Ground::night) closing ? Unstyle(name) : Style(name, Colored(value.left(7)));
    } else if (name == "size") {
      closing ? Unstyle(name) : Style(name, "<font size=\"" + Size(value) + "\">");
    } else if (name == "align") {
      // The end tag only affects the lines that follow; it starts no cell, so text right after it
      // stays in the aligned one.
      _align = closing ? "left" : value;
      if (!closing) StartCell({_indent, _until, _align, {}});
    } else if (name == "margin-right") {
      // An end tag has no value, which Percent() reads as 0, so the limit returns to 100.
      _until = 100 - Percent(value);
      Now().until = _until;
    } else if (name == "indent" || name == "pos") {
      const double from = closing ? 0 : Percent(value);
      // An indent is kept for the following lines, a `pos` holds for this cell only.
      if (name == "indent") _indent = from;
      if (!closing) StartCell({from, 100, "left", {}});
    } else if (name == "line-height") {
      // With "Name<line-height=0em>", a line break and "<align=right>5", the break adds a cell
      // instead of a line, and Table() puts both side by side.
      _overlay = !closing && !value.endsWith('%') && value.section("em", 0, 0).toDouble() < 0.1;
    } else if (name == "sprite") {
      Write(Sprite(tag));
    } else if (name == "width" || name == "mspace" || name == "nobr") {
      // these tags adjust for fonts that aren't used here
    } else {
      return false;
    }
    return true;
  }

  // Lightens the two colours that are too dark for a tooltip.
  static QString Colored(const QString& color) {
    if (color == "#B30000") return R"(<font color="#F0645A">)";
    if (color == "#707070") return R"(<font color="#828282">)";
    return "<font color=\"" + color.toHtmlEscaped() + "\">";
  }

  static QString Size(const QString& value) {
    const double ratio =
        value.endsWith('%') ? value.chopped(1).toDouble() / 100 : QString(value).remove("px").toDouble() / 18;
    // Relative to 18px, which gives 1 and so the middle size 3; 80% gives 2 and 27px gives 5.
    return ratio < 0.75 ? "1" : ratio < 0.95 ? "2" : ratio < 1.1 ? "3" : ratio < 1.35 ? "4" : "5";
  }

  static QString Sprite(const QString& tag) {
    const int index = tag.contains("index=") ? tag.section("index=", 1).toInt() : -1;
    if (index < 0) return "★";
    const QString sheet = tag.section('"', 1, 1).toLower();
    return QString("<img src=\"image://icon/%1/%2\" width=\"13\" height=\"13\">").arg(sheet).arg(index);
  }

  void Style(const QString& name, const QString& start) {
    CloseStyles();
    _styles.emplace_back(name, start);
  }

  void Unstyle(const QString& name) {
    CloseStyles();
    // Removes the innermost style of that name, even if others were opened after it:
    // "<b><u>x</b>y" becomes "<b><u>x</u></b><u>y</u>".
    const auto last =
        std::find_if(_styles.rbegin(), _styles.rend(), [&](const auto& s) { return s.first == name; });
    // base() of a reverse iterator points one element further on, hence the next().
    if (last != _styles.rend()) _styles.erase(std::next(last).base());
  }

  const QString _text;
  const Ground _ground;
  std::vector<std::vector<Cell>> _lines;
  std::vector<std::pair<QString, QString>> _styles;
  bool _open = false;  // the style tags are open in the current cell
  QString _align = "left";
  double _indent = 0;
  double _until = 100;
  bool _overlay = false;  // the next line goes on the same height, in another column
};

bool IsPlain(std::string_view text) { return text.find_first_of("<&") == text.npos; }

}  // namespace

QString LabelText(std::string_view text, Ground on) {
  // Nothing to convert or escape here, so line breaks stay as they are instead of becoming <br>.
  if (IsPlain(text)) return QString::fromUtf8(text.data(), qsizetype(text.size()));
  const QString html = Converter(text, on).Label();
  if (!html.contains('<') && !html.contains('&')) return html;
  return "<font></font>" + html;  // Text.AutoText recognises styled text by a leading tag
}

QString ProseText(std::string_view text, Ground on) { return Converter(text, on).Prose(); }

QStringList ProseLines(std::string_view text, Ground on) {
  // Read() makes a line even of an empty text, which would show as an empty entry.
  return text.empty() ? QStringList() : Converter(text, on).Lines();
}

QStringList TableLines(std::string lines) {
  const auto replace = [&](std::string_view text, std::string_view by) {
    // `at` stays at the replacement, so four line breaks shrink to one. `by` must not contain
    // `text`, or this would not end.
    for (size_t at = 0; (at = lines.find(text, at)) != lines.npos;) lines.replace(at, text.size(), by);
  };
  replace("> : ", ">");
  replace("\n\n", "\n");
  return ProseLines(lines);
}

std::string_view FirstSentence(std::string_view text) {
  size_t end = text.size();
  // The space is required, so "Costs 1.5 gold. More" gives "Costs 1.5 gold."; the wide stop needs
  // none, and the earlier stop wins.
  if (const size_t stop = text.find(". "); stop != text.npos) end = stop + 1;
  constexpr std::string_view WideStop = "。";
  if (const size_t stop = text.find(WideStop); stop != text.npos) end = std::min(end, stop + WideStop.size());
  return text.substr(0, end);
}
