// Checks the layout of every page in all languages, layouts and themes: nothing overlaps or is cut off, lists
// have enough room, texts have enough contrast, touch targets are large enough, and nothing moves when a
// number gets another digit. With QUELLMAR_PICTURES set it saves a picture of each page, in a folder for each
// edition.
#include <gtest/gtest.h>

#include <QFontMetricsF>
#include <QQuickItem>
#include <QRegularExpression>
#include <QTest>
#include <QTextDocument>

#include <cmath>
#include <map>
#include <ranges>
#include <set>
#include <tuple>

#include "game/clock/OfflineBonus.h"
#include "game/Main.h"
#include "support/Folders.h"
#include "support/window/Tour.h"

namespace {

// A property that the item doesn't have counts as 0, which callers rely on for the "count" of
// areas that aren't lists.
double Number(const QQuickItem* item, const char* name) { return item->property(name).toDouble(); }
QString TextOf(const QQuickItem* item) { return item->property("text").toString(); }
bool IsText(const QQuickItem* item) { return item->inherits("QQuickText") && !TextOf(item).isEmpty(); }

// Whether the item's type, or one that it derives from, is this QML file
bool Is(const QQuickItem* item, const char* file) {
  for (const QMetaObject* kind = item->metaObject(); kind; kind = kind->superClass()) {
    // The engine names QML types like "Button_QMLTYPE_12". The "_QML" in the comparison keeps
    // "Button" from matching "ButtonRow_QMLTYPE_3".
    if (QByteArrayView(kind->className()).startsWith(file + QByteArray("_QML"))) return true;
  }
  return false;
}

// Plain text shows entities such as &gt; as they are.
bool ShowsEntities(const QQuickItem* item) {
  static const QRegularExpression entity("&\\w+;");
  const int format = item->property("textFormat").toInt();
  const bool isPlain =
      format == Qt::PlainText || (format == Qt::AutoText && !Qt::mightBeRichText(TextOf(item)));
  return IsText(item) && isPlain && TextOf(item).contains(entity);
}

bool IsFramed(const QQuickItem* item) {
  return Is(item, "Button") || Is(item, "Dropdown") || Is(item, "TextField");
}

// Uses the type of the item itself, but the text or object name of the nearest ancestor that has
// one. A nameless icon in a button "Rest" becomes: Icon "Rest". Empty if nothing up to the root
// has a name.
std::string NameOf(const QQuickItem* item) {
  for (const QQuickItem* named = item; named; named = named->parentItem()) {
    const QString name = TextOf(named).isEmpty() ? named->objectName() : TextOf(named).left(60);
    if (name.isEmpty()) continue;
    const QString kind = QString(item->metaObject()->className()).section('_', 0, 0);
    return QString("%1 \"%2\"").arg(kind, name).toStdString();
  }
  return {};
}

// The area of the letters, without the space above and below them.
QRectF LettersOf(const QQuickItem* text) {
  const QRectF place = QRectF(0, 0, text->width(), text->height()) -
                       QMarginsF(Number(text, "leftPadding"), Number(text, "topPadding"),
                                 Number(text, "rightPadding"), Number(text, "bottomPadding"));
  const int align =
      text->property("horizontalAlignment").toInt() | text->property("verticalAlignment").toInt();
  // The share of the spare room that lies before the text. In a box 100 wide, centred text of 40
  // starts at (100 - 40) * 0.5 = 30. Text of 140 starts at -20 and so sticks out on both sides.
  const double across = align & Qt::AlignRight ? 1 : align & Qt::AlignHCenter ? 0.5 : 0;
  const double down = align & Qt::AlignBottom ? 1 : align & Qt::AlignVCenter ? 0.5 : 0;
  const QSizeF size(Number(text, "contentWidth"), Number(text, "contentHeight"));
  const QFont font = text->property("font").value<QFont>();
  // Takes the letters to be 0.8 of the font size high. With a line height of 24 and a size of 20,
  // (24 - 16) / 2 = 4 goes at the top and at the bottom. The font must be sized in pixels, since
  // pixelSize() is -1 otherwise.
  const double air = (QFontMetricsF(font).height() - 0.8 * font.pixelSize()) / 2;
  return QRectF(place.topLeft() +
                    QPointF((place.width() - size.width()) * across, (place.height() - size.height()) * down),
                size)
      .adjusted(0, air, 0, -air);
}

// Allows one unit on each side for rounding. An empty rectangle fits anywhere, as there is nothing
// of it to see.
bool Contains(const QRectF& outer, const QRectF& inner) {
  return inner.isEmpty() || outer.adjusted(-1, -1, 1, 1).contains(inner);
}

// The contrast ratio of the WCAG, from 1 for equal colours to 1.05 / 0.05 = 21 for black and
// white. The order of the colours doesn't matter.
double Contrast(const QColor& a, const QColor& b) {
  const auto light = [](const QColor& color) {
    const auto linear = [](double c) {
      return c <= 0.04045 ? c / 12.92 : std::pow((c + 0.055) / 1.055, 2.4);
    };
    return 0.2126 * linear(color.redF()) + 0.7152 * linear(color.greenF()) + 0.0722 * linear(color.blueF());
  };
  return (std::max(light(a), light(b)) + 0.05) / (std::min(light(a), light(b)) + 0.05);
}

// Takes the most frequent colour as the background, looking at every second pixel in both
// directions. The place must lie inside the picture and not be empty, or there would be no colour
// to return; the callers see to both.
QColor GroundOf(const QImage& picture, const QRect& place) {
  std::map<QRgb, int> counts;
  for (int y = place.top(); y <= place.bottom(); y += 2) {
    for (int x = place.left(); x <= place.right(); x += 2) ++counts[picture.pixel(x, y)];
  }
  return std::ranges::max_element(counts, {}, [](const auto& each) { return each.second; })->first;
}

// Look() photographs a page, collects what can be seen on it as marks, and lets the checks run
// over them. The marks are replaced at each page, while the complaints already made are kept for
// the printer's whole life. The player is held by reference and must outlive it.
class Printer {
 public:
  Printer(Player& player, const Edition& edition) : _player(player), _edition(edition) {}

  void Look(const std::string& where) {
    _where = where;
    // The number has three digits with leading zeros, such as 007, so that the pictures sort in
    // the order of the tour.
    const QImage picture = _player.Picture(QString("%1/%2-%3")
                                               .arg(_edition.Name().c_str())
                                               .arg(++_pictures, 3, 10, QChar('0'))
                                               .arg(where.c_str()));
    _canvas = _player.view.rootObject()->findChild<QQuickItem*>("canvas");
    _marks.clear();
    const QRectF window(0, 0, _canvas->width(), _canvas->height());
    Gather(_canvas, window, window);
    ForOverlaps();
    ForFaintWords(picture);
    ForFaintTicks(picture);
    // Comes last, because it changes the texts on the page, while the other checks rely on the
    // places that were gathered.
    ForJumps();
  }

 private:
  // Something visible: a text, an icon, a gauge, a button.
  struct Mark {
    QPointer<QQuickItem> item;
    QRectF seen;  // the visible part, in canvas units
  };

  QRectF OnCanvas(const QQuickItem* item) const {
    return item->mapRectToItem(_canvas, {0, 0, item->width(), item->height()});
  }

  // Collects the marks in painting order. Only what is inside `clip` is visible, and it must be inside
  // `edge`.
  void Gather(QQuickItem* item, QRectF clip, QRectF edge) {
    static const QRegularExpression endless("\\b(Infinity|NaN)\\b");
    // Leaves out the children too, as they can't be seen either.
    if (!item->isVisible() || item->opacity() == 0 || item->objectName() == "flying") return;
    const QRectF place = OnCanvas(item);
    const bool isShield = item->inherits("QQuickMouseArea") && item->property("hoverEnabled").toBool();
    const bool isNight =
        item->inherits("Box") && item->property("color").value<QColor>() == QColor("#14191C");
    // Must happen before the item's own children are gathered: what is in the list now was painted
    // earlier and so lies below. Only a box of the dark colour is passed on as a note; a shield
    // may cover what it likes.
    if (isShield || isNight) Cover(place, isNight ? item : nullptr);
    // A row's parent is the content item of its list, and the list is the parent of that. The walk
    // starts at the canvas, which has a parent itself.
    const QQuickItem* const list = item->parentItem()->parentItem();
    // A loader that takes up height but has loaded nothing leaves a gap in the list.
    const bool isBlank =
        item->inherits("QQuickLoader") && !item->property("item").value<QQuickItem*>() && item->height() > 0;
    if (isBlank && list && list->inherits("QQuickListView") && (place & clip).height() > 1)
      Complain(list, "has a blank row");
    if (item->objectName() == "page") edge = place + QMarginsF(2, 8, 10, 2);
    if (item->inherits("QQuickFlickable")) {
      ForRoom(item);
      if (!Contains(edge, place & clip)) Complain(item, "runs over the edge");
      // What can be scrolled may be of any height, but it must still fit into the width. So the
      // edge keeps the sides and gets practically no top or bottom.
      edge = QRectF(place.left(), -1e6, place.width(), 2e6);
    }
    // The other way round: pages lie side by side, so only the height is limited, with 4 units to
    // spare above and below.
    if (Is(item, "PagingArea")) edge = QRectF(-1e6, place.top() - 4, 2e6, place.height() + 8);
    if (item->clip()) clip &= place;
    if (IsText(item) || IsFramed(item) || item->inherits("Icon") || item->inherits("Gauge")) {
      const QRectF ink = IsText(item) ? item->mapRectToItem(_canvas, LettersOf(item)) : place;
      // Judged by the whole ink and not by its visible part; otherwise clipping would hide the
      // very fault that is looked for.
      if (!Contains(edge, ink)) Complain(item, "runs over the edge");
      if (IsCutOff(item)) Complain(item, "is cut off");
      if (IsText(item) && TextOf(item).contains(endless)) Complain(item, "is no number");
      if (ShowsEntities(item)) Complain(item, "shows its markup");
      if (ink.intersects(clip)) _marks.push_back({item, ink & clip});
    }
    if (_edition.isPhone && IsFramed(item) && item->height() < 40) Complain(item, "is too low for a thumb");
    QList<QQuickItem*> children = item->childItems();
    // Siblings are painted by z, and those with equal z in the order of the list, hence the stable
    // sort. ForOverlaps() and Cover() rely on this order.
    std::ranges::stable_sort(children, {}, &QQuickItem::z);
    for (QQuickItem* child : children) Gather(child, clip, edge);
  }

  // A dialog box may cover anything, but a toast or a tooltip mustn't cover a dialog box.
  void Cover(const QRectF& place, const QQuickItem* note) {
    std::erase_if(_marks, [&](const Mark& mark) {
      // A mark that is touched only in part is removed as a whole and takes no part in the later
      // checks.
      if (!mark.seen.intersects(place)) return false;
      for (const QQuickItem* in = mark.item; in && note; in = in->parentItem()) {
        if (Is(in, "DialogBox")) Complain(mark.item, "is hidden by a note");
      }
      return true;
    });
  }

  // A list must be high enough to be usable.
  void ForRoom(const QQuickItem* list) {
    const double whole = Number(list, "contentHeight"), rows = std::max(1.0, Number(list, "count"));
    // Asks for the whole content, three average rows or 100 units, whichever is least. Ten rows of
    // 40 need min(400, 120, 100) = 100, two rows of 25 need min(50, 75, 100) = 50. One unit is
    // allowed for rounding. Without a count the content is taken as one row.
    if (list->height() < std::min({whole, 3 * whole / rows, 100.0}) - 1) Complain(list, "has no room");
  }

  void ForOverlaps() {
    for (auto upper = _marks.begin(); upper != _marks.end(); ++upper) {
      for (auto lower = _marks.begin(); lower != upper; ++lower) {
        const QRectF both = lower->seen & upper->seen;
        // Something that covers exactly the same area as a gauge below it belongs to the same bar.
        const bool areOneBar = lower->item->inherits("Gauge") && lower->seen == upper->seen;
        // Up to one unit may be shared, as happens between neighbours. A label on its own button
        // is no overlap either, since the button is its ancestor.
        if (both.width() > 1 && both.height() > 1 && !areOneBar && !lower->item->isAncestorOf(upper->item))
          Complain(upper->item, "lies on " + NameOf(lower->item));
      }
    }
  }

  void ForFaintWords(const QImage& picture) {
    static const QRegularExpression tag("<font color=\"(#[0-9A-Fa-f]{6})\">");
    for (const auto& [item, seen] : _marks) {
      // From canvas units to the picture, with 2 units around the letters so that enough
      // background is counted. The part outside the picture is cut off, as there are no pixels to
      // read.
      const QRect place = _canvas->mapRectToScene(seen + QMarginsF(2, 2, 2, 2)).toRect() & picture.rect();
      const bool isPicture = Is(item->parentItem(), "Wordmark");
      // Of a text less than 8 high only a strip is in sight, too little to tell the background
      // from the letters.
      if (!IsText(item) || isPicture || seen.height() < 8 || place.isEmpty()) continue;
      QList<QColor> inks = {item->property("color").value<QColor>()};
      QColor ground = GroundOf(picture, place);
      // Dense bold characters can cover more area than their background: then use the line above them.
      if (ground.rgb() == inks.front().rgb())
        ground = GroundOf(picture, QRect(place.topLeft(), place.topRight()));
      // Words coloured by a font tag must stand out as well as the rest of the text.
      for (const auto& match : tag.globalMatch(TextOf(item))) inks += QColor(match.captured(1));
      for (const QColor& ink : inks) {
        // Slightly below the 4.5 that the WCAG ask for normal text.
        if (Contrast(ink, ground) < 4.45)
          Complain(item, "is too faint: " + (ink.name() + " on " + ground.name()).toStdString());
      }
    }
  }

  // A tick tells something, unlike the sign of a blocked button.
  void ForFaintTicks(const QImage& picture) {
    for (const auto& [item, seen] : _marks) {
      const QRect place = _canvas->mapRectToScene(seen).toRect() & picture.rect();
      if (!item->inherits("Icon") || item->property("name") != "check" || place.isEmpty()) continue;
      if (Contrast(item->property("color").value<QColor>(), GroundOf(picture, place)) < 3)
        Complain(item, "is too faint");
    }
  }

  // Adds a digit to every number, and expects that no other item moves.
  void ForJumps() {
    // A number is a text with up to 24 characters before its first digit and up to 7 after it.
    // "Gold 12/30" is one and becomes "Gold 812/30". Texts that begin with markup are not.
    static const QRegularExpression number(R"(^[^<★\d]{0,24}\d[\d.,/() %a-zA-Z]{0,7}$)"), digit(R"(\d)");
    std::vector<std::pair<QQuickItem*, QString>> numbers;
    std::vector<std::pair<QQuickItem*, QPointF>> others;
    // A text with a digit that doesn't match the pattern goes into neither list: it is left as it
    // is and may move.
    for (const auto& [item, seen] : _marks) {
      if (IsText(item) && TextOf(item).contains(number)) {
        numbers.emplace_back(item, TextOf(item));
      } else if (!IsText(item) || !TextOf(item).contains(digit)) {
        others.emplace_back(item, PlaceOf(item));
      }
    }
    for (const auto& [item, text] : numbers)
      item->setProperty("text", QString(text).insert(text.indexOf(digit), '8'));
    // Rendering makes the items lay themselves out again; before that their places would still be
    // the old ones.
    _player.view.grabWindow();
    for (const auto& [item, place] : others) {
      if ((PlaceOf(item) - place).manhattanLength() > 1) Complain(item, "jumps when a number grows");
    }
    // The page must show its real values again before the tour goes on.
    for (const auto& [item, text] : numbers) item->setProperty("text", text);
  }

  QPointF PlaceOf(const QQuickItem* item) const {
    // For a text the left edge of its letters counts and not that of its box, which may grow
    // without anything visible moving.
    return item->mapToItem(_canvas, IsText(item) ? QPointF(LettersOf(item).left(), 0) : QPointF());
  }

  void Complain(const QQuickItem* item, const std::string& what) {
    const std::string words = NameOf(item) + " " + what;
    // The same complaint is made once, for the first page where it occurs, and doesn't stop the
    // test.
    if (_said.insert(words).second) ADD_FAILURE() << _where << ": " << words;
  }

  Player& _player;
  const Edition _edition;
  QQuickItem* _canvas = nullptr;
  std::string _where;
  std::vector<Mark> _marks;
  std::set<std::string> _said;
  int _pictures = 0;
};

}  // namespace

class Layout : public testing::TestWithParam<Edition> {};

TEST_P(Layout, EveryPageFitsLong) {
  Tour tour(GetParam());
  Printer printer(tour.player, GetParam());
  const auto look = [&](const std::string& where) { printer.Look(where); };
  tour.Pages(look);
  tour.Insides(look);
  tour.OverlayPages(look);
  tour.Memories(look);
  // Eight hours of absence, in seconds, which brings up the letter.
  GrantOfflineBonus(tour.player.game(), 8 * 3600);
  tour.player.Wait(0.1);
  look("the letter after an absence");
}

// A suite of its own, because the editions are given to a suite as a whole: its tests run for
// Edition::All(false), those of Layout for Edition::All(true).
class Overlays : public Layout {};

// What nine lives have gathered: the longest numbers, names and lists that are really met.
TEST_P(Overlays, TheNinthLifeIsInOrderLong) {
  Tour tour(GetParam(), SourceFolder() / "tests/saves/ninth-life.txt");
  Printer printer(tour.player, GetParam());
  const auto look = [&](const std::string& where) { printer.Look(where); };
  tour.Pages(look);
  tour.Insides(look);
}

TEST_P(Overlays, EveryTooltipFitsIntoTheWindowLong) {
  Tour tour(GetParam());
  QQuickItem* const canvas = tour.player.Find("canvas");
  // Found even while it is hidden, so one search is enough for the whole tour.
  QQuickItem* const tip = canvas->findChild<QQuickItem*>("tooltip");
  double highest = 0;
  tour.Tooltips([&](const std::string& where) {
    const auto parts = Shown(tip, [](const QQuickItem*) { return true; });
    for (const auto& part : parts | std::views::reverse) {
      // Layouts settle only when they are polished, and the size of the tooltip is measured below.
      // The parts are taken in reverse so that inner ones can settle before those around them.
      part->ensurePolished();
      EXPECT_FALSE(ShowsEntities(part)) << where;
    }
    QRectF room(0, 0, canvas->width(), canvas->height());
    // The bar of commands takes the bottom of the window, and the tooltip has to end above it.
    if (tour.player.Sees("commands")) room.setBottom(tour.player.Find("commands")->y());
    const QRectF place = tip->mapRectToItem(canvas, {0, 0, tip->width(), tip->height()});
    EXPECT_TRUE(Contains(room, place)) << where;
    // The tooltip may be scaled down to fit, but not so far that it becomes hard to read.
    EXPECT_GT(tip->scale(), 0.85) << where;
    if (place.height() > highest) {
      highest = place.height();
      tour.player.Picture(QString("%1/the longest tooltip").arg(GetParam().Name().c_str()));
    }
  });
  EXPECT_GT(highest, 200);  // there were some
}

// Neither the row's text nor one of its buttons: who reads what a level brings wants to see the button for
// it.
TEST(Tooltips, NeverLieOnTheRowThatTheyExplainLong) {
  Tour tour({LanguageKind::english, false}, SourceFolder() / "tests/saves/ninth-life.txt");
  Player& player = tour.player;
  QQuickItem* const canvas = player.Find("canvas");
  const QQuickItem* const tip = canvas->findChild<QQuickItem*>("tooltip");
  const auto placeOf =
      [&](const QQuickItem* item) {  // what can be seen of it, without the marks before its text
        const auto* const label = item->property("label").value<QQuickItem*>();
        // The part before the label is left out, so a tooltip may cover it. Without a label the
        // whole width counts.
        const double marks = label ? label->x() : 0;
        QRectF place = item->mapRectToItem(canvas, {marks, 0, item->width() - marks, item->height()});
        // Cuts off what clipping ancestors hide. A row scrolled half out of its list keeps only
        // its visible half.
        for (const QQuickItem* in = item->parentItem(); in; in = in->parentItem()) {
          if (in->clip()) place &= in->mapRectToItem(canvas, {0, 0, in->width(), in->height()});
        }
        return place;
      };
  const auto screenOf = [](const QQuickItem* item) { return item->property("screen").value<QObject*>(); };
  // Divides the window into squares of 100 units. If a part of a row was pointed at in (250, 430),
  // the same part of another row at (260, 470) falls into the same square and is skipped, which
  // keeps the test short.
  std::set<std::tuple<QObject*, int, int, int>> seen;  // a few rows of each list, with all of their parts
  int tips = 0;
  const auto look = [&](const std::string& where) {
    const auto things = Shown(
        canvas, [&](const QQuickItem* item) { return screenOf(item) && item->property("rowId").isValid(); });
    for (const auto& thing : things) {
      // Pointing at earlier things lets the game run, and it may have removed or hidden this one
      // since the list was made.
      if (!thing || !thing->isVisible()) continue;
      const QRectF place = placeOf(thing);
      // The middle of narrow things, but at most 60 from the left edge of wide ones: 20 for a
      // width of 40, and 60 for a width of 400.
      const QPointF at(std::min(place.center().x(), place.left() + 60), place.center().y());
      if (place.height() < 10 || place.width() < 6) continue;
      if (!seen.emplace(screenOf(thing), thing->property("part").toInt(), int(at.x() / 100),
                        int(at.y() / 100))
               .second)
        continue;
      // Comes from one unit beside the spot, so that the second move is a real one even if the
      // pointer was there already.
      QTest::mouseMove(&player.view, canvas->mapToScene(at + QPointF(1, 0)).toPoint());
      QTest::mouseMove(&player.view, canvas->mapToScene(at).toPoint());
      player.Look();
      if (!thing || !tip->isVisible()) continue;
      ++tips;
      const QRectF covered = tip->mapRectToItem(canvas, {0, 0, tip->width(), tip->height()});
      const int row = thing->property("rowId").toInt();
      for (const auto& part : things) {
        if (!part || !part->isVisible() || screenOf(part) != screenOf(thing)) continue;
        // With a negative rowId the thing stands for itself and is compared with nothing else.
        // Otherwise all parts with the same rowId on the same screen must stay uncovered.
        if (row < 0 ? part != thing : part->property("rowId").toInt() != row) continue;
        const QRectF both = placeOf(part) & covered;
        EXPECT_FALSE(both.width() > 1 && both.height() > 1)
            << where << ": the tooltip of " << NameOf(thing) << " covers " << NameOf(part);
      }
    }
  };
  tour.Pages(look);
  tour.Insides(look);
  // Keeps the test from passing because hardly any tooltip appeared.
  EXPECT_GT(tips, 200);
}

TEST_P(Overlays, EveryDialogBoxFitsLong) {
  Tour tour(GetParam());
  Printer printer(tour.player, GetParam());
  tour.Buttons([&](const std::string& where) { printer.Look(where); });
}

TEST_P(Layout, TheTitleAndTheIntroductionFitLong) {
  // A bare player instead of a Tour, because the title and the introduction come before there is a
  // game to tour.
  Player player(GetParam().Size());
  Printer printer(player, GetParam());
  TourTheBeginning(player, GetParam(), [&](const std::string& where) { printer.Look(where); });
}

INSTANTIATE_TEST_SUITE_P(Everywhere, Overlays, testing::ValuesIn(Edition::All(false)),
                         testing::PrintToStringParamName());
INSTANTIATE_TEST_SUITE_P(Everywhere, Layout, testing::ValuesIn(Edition::All(true)),
                         testing::PrintToStringParamName());
