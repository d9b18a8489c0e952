/*
 * Runs what lies over a page: the windows that ask or tell something, and the tooltip. Frame
 * counts down to the next Refresh, then lets the subclass do its frame work, and last copies
 * windows and tooltip into what QML reads. confirm and cancel carry the player's answer back.
 */
#include "ui/Stage.h"

#include "game/core/PopUp.h"
#include "game/core/Windows.h"
#include "game/texts/Texts.h"
#include "kinds/OtherKind.h"
#include "ui/Markup.h"

namespace {

constexpr double RefreshInterval = 0.1;

int WidthOf(Windows::Layout layout) {
  switch (layout) {
    case Windows::Layout::Wide:
    case Windows::Layout::FixedWidth:
      return 460;
    case Windows::Layout::Large:
    case Windows::Layout::Scrollable:
      return 540;
    default:
      return 380;
  }
}

WindowRow MakeRow(const Windows::Window& window) {
  using Layout = Windows::Layout;
  const bool tells = window.layout == Layout::Fitting || window.layout == Layout::Scrollable ||
                     window.layout == Layout::FixedWidth;
  WindowRow row{.id = window.id,
                .confirmText = LabelText(tells ? Name(OtherId(OtherKind::Close)) : window.buttonText),
                .cancelText = window.layout == Layout::YesNo ? LabelText(window.cancelButtonText) : QString(),
                .closable = window.canClose && !tells,
                .asksText = window.layout == Layout::InputField,
                .processing = window.layout == Layout::Processing,
                .width = WidthOf(window.layout)};
  // A short question stands alone as the heading; so does a short first line.
  const std::string& words = window.explainText;
  const size_t lineEnd = words.find('\n');
  constexpr size_t HeadingLength = 40;
  // Without a line break lineEnd is npos, so the whole length counts: "Sure?" becomes a title
  // alone. If a break follows "Saved", that word is the title and the rest the text. A first line
  // of 60 goes into the text with everything else.
  if (std::min(lineEnd, words.size()) <= HeadingLength) {
    row.title = LabelText(std::string_view(words).substr(0, lineEnd));
    if (lineEnd != words.npos) row.text = ProseText(std::string_view(words).substr(lineEnd + 1));
  } else {
    row.text = ProseText(words);
  }
  return row;
}

}  // namespace

Stage::Stage(const QString& page, Windows& windows, PopUpCtrl& popUp)
    : _page("qrc:/ui/" + page), _windows(windows), _popUp(popUp) {}

void Stage::Frame(double realSeconds) {
  _untilRefresh -= realSeconds;
  // _untilRefresh starts at 0, so the first frame refreshes at once. A frame of half a second
  // still brings one Refresh, not five.
  if (_untilRefresh <= 0) {
    _untilRefresh = RefreshInterval;
    Refresh();
  }
  EachFrame();
  ShowWindows();
  ShowTip();
}

void Stage::ShowWindows() {
  std::vector<WindowRow> rows;
  for (const Windows::Window& window : _windows.Open()) rows.push_back(MakeRow(window));
  _windowRows.Set(std::move(rows));
}

void Stage::ShowTip() {
  const PopUp* shown = _popUp.Shown();
  QStringList tip;
  if (shown) {
    // Empty texts at the end are dropped, those between are kept: "a", "", "b", "" gives a count
    // of 3.
    size_t count = shown->textPros.size();
    while (count > 0 && shown->textPros[count - 1].empty()) --count;
    for (size_t i = 0; i < count; ++i)
      tip += i == 0 && count > 1 ? LabelText(shown->textPros[i]) : ProseText(shown->textPros[i]);
  }
  // This runs each frame, so an unchanged tip must not signal QML again.
  if (tip == _tip) return;
  _tip = tip;
  _wideTip = shown && shown->wide;
  emit tipChanged();
}

void Stage::confirm(int window, const QString& typed) {
  _windows.Confirm(window, typed.toStdString());
  // Done at once, so that an answered window need not wait for the next frame to go.
  ShowWindows();
}

void Stage::cancel(int window) {
  _windows.Cancel(window);
  ShowWindows();
}
