/*
 * Turns the game's notices into data for QML: rows for open dialog boxes, one tooltip, and toasts
 * made from new log lines. Frame drives it: it reports a change of cover or stillness, counts down
 * to the next Refresh, then rebuilds windows, tip and toasts in that order. The helpers above the
 * class shape raw game text into titles, columns and sections. Answers from the page come back
 * through confirm, submit, switchForm and cancel, which act on the game's Windows and rebuild the
 * rows at once. The toasts have a clock of their own, _toastSeconds, which also dates the last
 * press.
 */
#include "ui/window/SceneView.h"

#include <algorithm>
#include <iterator>

#include "game/notices/FoldedLog.h"
#include "game/notices/Form.h"
#include "game/notices/Log.h"
#include "game/notices/PopUp.h"
#include "game/notices/Windows.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "ui/model/Guarded.h"
#include "ui/model/Markup.h"
#include "ui/model/Qml.h"

namespace {

// In seconds. _untilRefresh counts down from here.
constexpr double RefreshInterval = 0.1;

// Rests on the numeric values of the enumerators: 0 gives 380, 1 gives 460, 2 gives 540.
// Reordering them changes the widths.
int WidthOf(const Windows::Window& window) { return 380 + 80 * static_cast<int>(window.width); }

// Writes lines like "Gold : 12" with the name at the left and the value at the right.
std::string InColumns(std::string_view text) {
  // "Gold : 12" becomes "Gold", a break of almost no height, then "12" aligned right, so both
  // halves land on the same line. The normal line height is restored after the value.
  std::string all;
  while (!text.empty()) {
    const std::string_view line = text.substr(0, text.find('\n'));
    const size_t colon = line.find(" : ");
    const std::string_view label = line.substr(0, colon);
    // A colon inside an open bracket doesn't divide the line: in "Bonus (fire : 3)" the label
    // "Bonus (fire" has one opening bracket and none closing. Lines that set their own alignment
    // are left alone too.
    const bool isInBrackets = std::ranges::count(label, '(') > std::ranges::count(label, ')');
    if (colon == line.npos || isInBrackets || line.find("<align") != line.npos) {
      all += line;
    } else {
      all.append(label).append("<line-height=0.001>\n<align=right>");
      all.append(line.substr(colon + 3)).append("<line-height=1em></align>");
    }
    // The last line has no line break after it, so line.size() + 1 would go past the end;
    // remove_prefix must not get more than is there.
    text.remove_prefix(std::min(text.size(), line.size() + 1));
    if (!text.empty()) all += '\n';
  }
  return all;
}

// Cuts a list of dozens of names into lines, so that it can go on in another column.
std::string Cut(std::string text) {
  // Counted in bytes. A line of up to 600 stays whole; a longer one is broken after the first
  // comma found at least 120 bytes on from its start or from the last cut.
  constexpr size_t Longest = 600, Piece = 120;
  const std::string_view comma = Name(Word("comma"));
  for (size_t begin = 0, end = 0; begin < text.size(); begin = end + 1) {
    end = std::min(text.find('\n', begin), text.size());
    if (end - begin <= Longest) continue;
    // The break goes in behind the comma. Each one makes the text a byte longer, so `end` moves
    // along to stay on the line's own end; otherwise the next line would begin at the wrong place.
    for (size_t at = begin + Piece; (at = text.find(comma, at)) < end; at += Piece) {
      text.insert(at += comma.size(), "\n");
      ++end;
    }
  }
  return text;
}

// The note at the right of a tooltip's title comes before it in the text, in italics.
std::string_view CutNote(std::string_view& title) {
  // From "<i>Rare</i></size></align>\nSword" it returns "Rare" and leaves "Sword" in `title`.
  // Whatever stands before the note, such as its opening tags, is dropped as well. Without a
  // complete note the title stays as it is: a missing Begin is npos, which is greater than a found
  // `end`. The result points into the caller's text and owns nothing.
  constexpr std::string_view Begin = "<i>", End = "</i></size></align>\n";
  const size_t begin = title.find(Begin), end = title.find(End);
  if (end == title.npos || begin > end) return {};
  const std::string_view note = title.substr(begin + Begin.size(), end - begin - Begin.size());
  title.remove_prefix(end + End.size());
  return note;
}

// Texts and button come from the form, not from the window's own fields. closesBeside keeps its
// default, so a click beside the box doesn't throw away what was typed.
WindowRow MakeFormRow(const Windows::Window& window, const Form& form) {
  QVariantList fields;
  for (const Form::Field& field : form.fields)
    fields += QVariantMap{{"hint", LabelText(field.hint)}, {"secret", field.isSecret}};
  return {.id = window.id,
          .title = LabelText(form.title),
          .text = ProseText(form.explanation),
          .confirmText = LabelText(form.submitText),
          .cancelText = LabelOf(OtherId(OtherKind::Cancel)),
          .closable = window.canClose,
          .canConfirm = form.canSubmit,
          .fields = fields,
          .switchText = LabelText(form.switchText),
          .result = LabelText(form.result),
          .width = WidthOf(window)};
}

WindowRow MakeRow(const Windows::Window& window) {
  if (window.form) return MakeFormRow(window, *window.form);
  using Kind = Windows::Kind;
  constexpr std::string_view Cross = "X";  // becomes a Cancel button if the window can be closed
  // These kinds only inform. Their one button reads Close, and closable stays false for them even
  // if canClose is set.
  const bool tells = window.kind == Kind::message || window.kind == Kind::story;
  // A cancel text other than "X" is kept as it is, whether or not the window can be closed. With
  // "X" and no canClose the text is empty.
  WindowRow row{.id = window.id,
                .confirmText = LabelText(tells ? Name(OtherId(OtherKind::Close)) : window.buttonText),
                .cancelText = LabelText(window.cancelButtonText != Cross ? window.cancelButtonText
                                        : window.canClose                ? Name(OtherId(OtherKind::Cancel))
                                                                         : ""),
                .closable = window.canClose && !tells,
                .closesBeside = window.canClose && !tells && window.closesBeside,
                .tells = tells,
                .asksText = window.kind == Kind::input,
                .processing = window.kind == Kind::processing,
                .width = WidthOf(window),
                .story = window.kind == Kind::story,
                .present = QString::fromStdString(window.present)};
  // A short text, or a short first line, is the heading.
  const std::string& words = window.explainText;
  // npos if there is only one line, hence the min with the size below. "Sell it?\nYou get 12."
  // gives the heading "Sell it?" and the text "You get 12."; a single line of 41 bytes goes wholly
  // into the text. A story never gets a heading.
  const size_t lineEnd = words.find('\n');
  constexpr size_t HeadingLength = 40;
  if (!row.story && std::min(lineEnd, words.size()) <= HeadingLength) {
    row.title = LabelText(std::string_view(words).substr(0, lineEnd));
    if (lineEnd != words.npos) row.text = ProseText(std::string_view(words).substr(lineEnd + 1));
  } else {
    row.text = ProseText(words);
  }
  return row;
}

Tip MakeTip(const PopUp& shown) {
  // With nothing but a title the tip is plain, and that title is shown as its words. With nothing
  // at all it is hidden.
  const bool hasMore = !shown.words.empty() || !shown.sections.empty();
  Tip tip{.shown = hasMore || !shown.title.empty(),
          .plain = !hasMore && !shown.title.empty(),
          .wide = shown.wide};
  if (!tip.plain && tip.shown) {
    std::string_view title = shown.title;
    tip.note = LabelText(CutNote(title), Ground::night);
    tip.title = LabelText(title, Ground::night);
  }
  tip.words = ProseText(tip.plain ? shown.title : shown.words, Ground::night);
  for (const PopUp::Section& section : shown.sections) {
    // Cut runs before InColumns, which adds line breaks of its own, so comparing `text` with the
    // original tells exactly whether a long list was cut.
    const std::string text = Cut(section.text);
    const int longest = text == section.text ? 3 : 1;  // lines, where another column can begin
    const QStringList lines = ProseLines(InColumns(text), Ground::night);
    // Seven uncut lines become blocks of 3, 3 and 1, and only the first carries the label. The
    // test for first == 0 lets a section without lines still show its label.
    for (int first = 0; first == 0 || first < lines.size(); first += longest)
      tip.sections += QVariantMap{{"label", first == 0 ? LabelText(section.label, Ground::night) : QString()},
                                  {"lines", lines.mid(first, longest)}};
  }
  return tip;
}

}  // namespace

// Windows, pop-up and log are kept by reference and must outlive the view.
SceneView::SceneView(const QString& page, Windows& windows, PopUpCtrl& popUp, const Log& log,
                     bool showsToasts)
    : _page(QmlUrl(page)), _windows(windows), _popUp(popUp), _log(log), _showsToasts(showsToasts) {}

void SceneView::Frame(double realSeconds) {
  const bool isCovered = IsCovered();
  const bool isStill = IsStill();
  // Both properties share one signal. It goes out before the return for a covered view, or the
  // page would never learn that it was covered.
  if (isCovered != _wasCovered || isStill != _wasStill) {
    _wasCovered = isCovered;
    _wasStill = isStill;
    emit stillChanged();
  }
  if (isCovered) return;
  _untilRefresh -= realSeconds;
  // Update sets the full interval again without making up for lost time: a frame of one second
  // brings one refresh, not ten.
  if (_untilRefresh <= 0) Update();
  // These come after the refresh, so a window opened by Refresh or EachFrame is shown in the same
  // frame.
  for (const auto step : {&SceneView::EachFrame, &SceneView::ShowWindows, &SceneView::ShowTip})
    Guard(*this, [=, this] { (this->*step)(); });
  // The clock stands still while a dialog is open or toasts are hidden, so a toast doesn't run out
  // unseen.
  if (_showsToasts && _windows.Open().empty() && !HidesToasts()) {
    _toastSeconds += realSeconds;
    ShowToasts();
  }
}

void SceneView::Update() {
  if (IsCovered()) return;
  // Set before Refresh, so that a RefreshSoon called from within it isn't overwritten.
  _untilRefresh = RefreshInterval;
  Guard(*this, [this] { Refresh(); });
}

bool SceneView::Press(Qt::Key key, Qt::KeyboardModifiers with, bool knowsPointed) {
  // Unless OnKey gives its answer, the key counts as used.
  bool isUsed = true;
  Guard(*this, [&] { isUsed = OnKey(key, with, knowsPointed); });
  return isUsed;
}

void SceneView::ShowWindows() {
  std::vector<WindowRow> rows;
  for (const Windows::Window& window : _windows.Open()) rows.push_back(MakeRow(window));
  _windowRows.Set(std::move(rows));
}

void SceneView::ShowTip() {
  const bool isFree = _windows.Open().empty();
  // A great moment goes before the pop-up, but not before an open dialog.
  if (std::optional<Tip> moment = isFree && !HidesToasts() ? MomentTip() : std::nullopt) {
    if (*moment == _tip) return;
    _told = PopUp();
    _tip = *std::move(moment);
  } else {
    const PopUp* const shown = isFree ? _popUp.Shown() : nullptr;
    // Compares the raw pop-up, so the tip isn't built anew in each frame. After a moment it is
    // always rebuilt, because _told then no longer tells what is on show.
    if (!_tip.passing && (shown ? *shown == _told : !_tip.shown)) return;
    _told = shown ? *shown : PopUp();
    _tip = MakeTip(_told);
  }
  emit tipChanged();
}

// New lines of the log appear as toasts at once, the newest first. Of more than four, the oldest go. All
// unlock notes in sight are one toast, the last.
void SceneView::ShowToasts() {
  constexpr double Stay = 4, Fade = 0.5;
  constexpr size_t Most = 4;
  // Works on a copy and hands it over once at the end. A toast born at 10 starts to fade at 14 and
  // goes at 14.5.
  std::vector<Toast> toasts = _toasts.All();
  for (Toast& toast : toasts) toast.fading = _toastSeconds - toast.born >= Stay;
  std::erase_if(toasts, [&](const Toast& toast) { return _toastSeconds - toast.born >= Stay + Fade; });
  const auto& lines = _log.Lines();
  for (; _toastedLines < _log.Count(); ++_toastedLines) {
    // _toastedLines counts from the log's first line, while `lines` holds just the latest. With a
    // Count of 100, 50 lines kept and _toastedLines at 97, fromEnd is 3 and place is 47.
    const auto fromEnd = static_cast<size_t>(_log.Count() - _toastedLines);
    if (fromEnd > lines.size()) continue;  // the log has dropped it already
    const size_t place = lines.size() - fromEnd, times = Repeats(_log, place);
    // A repeated line replaces the toast before it.
    const bool isCounted = times > 1 && std::erase_if(toasts, [&](const Toast& toast) {
                                          return toast.id == _toastedLines - 1;
                                        }) > 0;
    // What keeps coming by itself passes by only once. The answer to a press is always shown.
    if (!isCounted && _toastSeconds - _lastPress > 1 && IsOldNews(_log, place)) continue;
    Toast now{.id = static_cast<int>(_toastedLines),
              .aside = IsUnlockNote(lines[place]),
              .notes = {WithCount(FirstParagraph(lines[place]), times)},
              .born = _toastSeconds};
    // A fading unlock toast is left to go, and a new one starts behind it. Otherwise the new note
    // takes over the old toast's id and notes, while `born` is now, so the joined toast stays its
    // full time again.
    if (now.aside && !toasts.empty() && toasts.back().aside && !toasts.back().fading) {
      now.id = toasts.back().id;
      std::ranges::move(toasts.back().notes, std::back_inserter(now.notes));
      toasts.pop_back();
      std::ranges::stable_partition(now.notes, IsPageNote);  // a new page first
    }
    now.text = LabelText(now.aside ? JoinUnlockNotes(now.notes) : now.notes.front(), Ground::night);
    toasts.insert(now.aside ? toasts.end() : toasts.begin(), std::move(now));
  }
  // The min keeps resize from adding empty toasts when there are fewer than four.
  toasts.resize(std::min(toasts.size(), Most));
  _toasts.Set(std::move(toasts));
}

// The tip on show isn't touched here; ShowTip looks at the pop-up again in the next frame.
void SceneView::hideTip() { _popUp.SetActiveFalse(); }

// Goes by id, since places shift as toasts come and go. _toastedLines stays, so the line doesn't
// return.
void SceneView::dismiss(int toast) {
  std::vector<Toast> toasts = _toasts.All();
  std::erase_if(toasts, [=](const Toast& each) { return each.id == toast; });
  _toasts.Set(std::move(toasts));
}

void SceneView::confirm(int window, const QString& typed) {
  _windows.Confirm(window, typed.toStdString());
  // Shows the outcome at once instead of with the next frame.
  ShowWindows();
}

void SceneView::submit(int window, const QStringList& typed) {
  Form::Texts texts;
  for (const QString& text : typed) texts.push_back(text.toStdString());
  // The window may have gone since the page was drawn, or may have no form; then nothing is
  // submitted and only the rows are brought up to date.
  if (const Windows::Window* open = _windows.Find(window); open && open->form) open->form->Submit(texts);
  ShowWindows();
}

void SceneView::switchForm(int window) {
  if (const Windows::Window* open = _windows.Find(window); open && open->form) open->form->Switch();
  ShowWindows();
}

void SceneView::cancel(int window) {
  _windows.Cancel(window);
  ShowWindows();
}
