/*
 * Turns the text of SVG paths into painter paths and paints icons and layered pictures with them.
 * PathReader walks through the text once, command by command; ReadPath wraps it for the icon table
 * and for the inks. The table is filled on first use, and PaintIcon draws from it for Icon as well
 * as for callers with a painter of their own. A Picture collects its inks through Parts, repaints
 * when one of them changes, and paints them in the order in which they were added.
 */
#include "ui/pictures/Pictures.h"

#include <QHash>
#include <QLinearGradient>
#include <QPainter>

#include <cmath>
#include <numbers>
#include <optional>

namespace {

// Parses the text of an SVG path.
class PathReader {
 public:
  // Only a view is kept, so the text must outlive the reader.
  explicit PathReader(QStringView text) : _text(text) {}

  QPainterPath Read() {
    // Spaces are skipped before the end is tested, so those after the last command don't start
    // another round.
    while (Skip(), _at < _text.size()) {
      // Without a letter the last command stays in force: in "l4,4,8-9" the second pair draws
      // another relative line.
      if (_text[_at].isLetter()) _command = _text[_at++].toLatin1();
      // An unknown command ends the reading, and what was drawn up to there is returned.
      if (!Draw()) break;
    }
    return _path;
  }

 private:
  void Skip() {
    while (_at < _text.size() && (_text[_at].isSpace() || _text[_at] == ',')) ++_at;
  }

  double Number() {
    Skip();
    const qsizetype start = _at;
    if (_at < _text.size() && (_text[_at] == '-' || _text[_at] == '+')) ++_at;
    bool point = false;
    // A second point or a sign ends the number, as SVG allows numbers without separators: ".7.7"
    // gives 0.7 and 0.7, and "8-9" gives 8 and -9. Exponents aren't read.
    for (; _at < _text.size() && (_text[_at].isDigit() || (_text[_at] == '.' && !point)); ++_at)
      point |= _text[_at] == '.';
    return _text.mid(start, _at - start).toDouble();
  }

  bool Flag() {
    Skip();
    // Exactly one character is taken, because flags may be written without a separator. Number
    // would read "01" as a single value.
    return _at < _text.size() && _text[_at++] == '1';
  }

  QPointF Point(bool relative) {
    // Two statements fix the order of reading. As arguments of one call, y could be read before x.
    const double x = Number();
    const double y = Number();
    return QPointF(x, y) + (relative ? _path.currentPosition() : QPointF());
  }

  bool Draw() {
    // In ASCII the small letters come after the capitals, and a small letter means coordinates
    // relative to the current position.
    const bool relative = _command >= 'a';
    const QPointF from = _path.currentPosition();
    QPointF nextControl;
    switch (relative ? _command - 'a' + 'A' : _command) {
      case 'M':
        _path.moveTo(Point(relative));
        // Further pairs after a move are lines, as SVG has it, so the command is changed for the
        // next round.
        _command = relative ? 'l' : 'L';
        break;
      case 'L':
        _path.lineTo(Point(relative));
        break;
      case 'H':
        _path.lineTo(Number() + (relative ? from.x() : 0), from.y());
        break;
      case 'V':
        _path.lineTo(from.x(), Number() + (relative ? from.y() : 0));
        break;
      case 'C':
      case 'S': {
        // S leaves out its first control point, which is the last one mirrored at the current
        // position. In "wave" the first curve has its control at x = 4.3 and ends at 6.2, so the
        // next one starts with 2 * 6.2 - 4.3 = 8.1. After anything but a curve, the current
        // position itself is used.
        const QPointF first = (_command & ~32) == 'C' ? Point(relative) : 2 * from - _control.value_or(from);
        // The path doesn't change before cubicTo, so all points of a relative curve count from the
        // same start.
        nextControl = Point(relative);
        _path.cubicTo(first, nextControl, Point(relative));
        _control = nextControl;
        // Returns early to keep the control point for a following S; the other commands clear it
        // below.
        return true;
      }
      case 'A': {
        const double rx = Number(), ry = Number();
        // It still has to be read, or the flags would be taken from the wrong place.
        Number();  // the rotation isn't used
        const bool large = Flag(), clockwise = Flag();
        Arc(rx, ry, large, clockwise, Point(relative));
        break;
      }
      case 'Z':
        _path.closeSubpath();
        break;
      default:
        return false;
    }
    _control.reset();
    return true;
  }

  void Arc(double rx, double ry, bool large, bool clockwise, QPointF to) {
    const QPointF from = _path.currentPosition();
    // Half of the way from end to start, measured in radii. This turns the ellipse into a circle
    // of radius 1, where a length above 1 means that the radii can't span the two points.
    const QPointF half((from.x() - to.x()) / 2 / rx, (from.y() - to.y()) / 2 / ry);
    const double length = std::hypot(half.x(), half.y());
    const double grow = std::max(1.0, length);  // as SVG requires, radii that are too short are scaled up
    // The distance of the centre from the middle of the chord, in half chords. With radius 5 and a
    // chord of 6, length is 0.6 and away is 1.333, so the centre lies 1.333 * 0.6 * 5 = 4 units
    // off the chord. For radii that had to grow it is 0, and the inner max keeps rounding errors
    // from giving a negative root.
    double away = std::sqrt(std::max(0.0, 1 / (length * length) * grow * grow - 1));
    // Two centres are possible, one on each side of the chord. The two flags together decide which
    // one it is.
    if (large == clockwise) away = -away;
    const QPointF centre((from.x() + to.x()) / 2 + away * half.y() * rx,
                         (from.y() + to.y()) / 2 - away * half.x() * ry);
    rx *= grow;
    ry *= grow;
    const auto angle = [&](QPointF p) {
      // Qt counts angles counter-clockwise in degrees while y grows downwards, hence the minus.
      // Dividing by the radii gives the angle on the circle that the ellipse was stretched from,
      // as arcTo expects it.
      return -std::atan2((p.y() - centre.y()) / ry, (p.x() - centre.x()) / rx) * 180 / std::numbers::pi;
    };
    double sweep = angle(to) - angle(from);
    // Clockwise sweeps are negative in Qt. From -170 to 170 degrees the difference is 340, which
    // becomes -20 when clockwise and stays 340 otherwise.
    if (clockwise && sweep > 0) sweep -= 360;
    if (!clockwise && sweep < 0) sweep += 360;
    _path.arcTo(QRectF(centre.x() - rx, centre.y() - ry, 2 * rx, 2 * ry), angle(from), sweep);
  }

  QStringView _text;
  qsizetype _at = 0;
  char _command = 'M';
  QPainterPath _path;
  std::optional<QPointF> _control;
};

struct IconPaths {
  // Not explicit, and the solid part is optional, so an entry of the table can consist of its
  // lines alone.
  IconPaths(const char* lines, const char* solids = "")
      : line(ReadPath(QString::fromLatin1(lines))), solid(ReadPath(QString::fromLatin1(solids))) {}

  QPainterPath line;
  QPainterPath solid;
};

// Drawn on a grid of 20 units, the live area from 2 to 18.
const QHash<QString, IconPaths>& AllIcons() {
  // Built on the first call and only once, even if several threads ask at the same time. All paths
  // are parsed then, so painting an icon later costs just a lookup.
  static const QHash<QString, IconPaths> icons = {
      // clang-format off
      {"life", {"M16.5,5.5c-4.5,0-6,1.6-6,3.4,0,2.4,4.6,1.9,4.6,4.2,0,2-3.6,3.4-11.6,3.4", "M6,3.2c1.5,1.9,2.2,3,2.2,4.1a2.2,2.2,0,0,1-4.4,0c0-1.1,.7-2.2,2.2-4.1z"}},
      {"party", {"M7.2,9.2a2.9,2.9,0,1,0,0-5.8,2.9,2.9,0,0,0,0,5.8zM2,16.6c.3-3,2.3-4.9,5.2-4.9s4.9,1.9,5.2,4.9M14.6,16.6h3.2c-.1-2.6-1.4-4.3-3.6-4.6", "M14,9.6a2.1,2.1,0,1,0,0-4.2,2.1,2.1,0,0,0,0,4.2z"}},
      {"ritual", {"M3.2,10.6h13.6c0,3.4-2.8,5-6.8,5s-6.8-1.6-6.8-5zM7,17.6h6", "M10,2c1.7,2.1,2.5,3.2,2.5,4.4a2.5,2.5,0,0,1-5,0c0-1.2,.8-2.3,2.5-4.4z"}},
      {"routine", {"M5,2.8h10M5,17.2h10M6.3,2.8c0,4.5,2.9,5,2.9,7.2s-2.9,2.7-2.9,7.2M13.7,2.8c0,4.5-2.9,5-2.9,7.2s2.9,2.7,2.9,7.2", "M8,15.9c.2-1.5,1-2.5,2-2.5s1.8,1,2,2.5z"}},
      {"story", {"M10,5.4C8.2,4,5.8,3.5,2.8,3.6v11.6c3-.1,5.4,.4,7.2,1.8,1.8-1.4,4.2-1.9,7.2-1.8V3.6c-3-.1-5.4,.4-7.2,1.8zM10,5.4V17", "M12.6,4.2v5.3l1.3-1.2,1.3,1.2V3.7z"}},
      {"shop", {"M7.2,6.8C4.3,8.6,2.9,11,2.9,13.3c0,2.7,2.2,3.9,7.1,3.9s7.1-1.2,7.1-3.9c0-2.3-1.4-4.7-4.3-6.5zM7.2,6.8,5.7,3.2c2.8,1,5.8,1,8.6,0l-1.5,3.6", "M10,14.2a1.9,1.9,0,1,0,0-3.8,1.9,1.9,0,0,0,0,3.8z"}},
      {"awards", {"M10,12.8a5,5,0,1,0,0-10,5,5,0,0,0,0,10zM6.8,11.8,5.3,17.5l4.7-2,4.7,2-1.5-5.7", "M10,9.7a1.9,1.9,0,1,0,0-3.8,1.9,1.9,0,0,0,0,3.8z"}},
      {"options", {"M2.8,6.5h2.6M9.6,6.5h7.6M2.8,13.5h7.6M14.6,13.5h2.6M12.5,15.6a2.1,2.1,0,1,0,0-4.2,2.1,2.1,0,0,0,0,4.2z", "M7.5,8.6a2.1,2.1,0,1,0,0-4.2,2.1,2.1,0,0,0,0,4.2z"}},
      {"other", {"M4.3,11.6a1.6,1.6,0,1,0,0-3.2,1.6,1.6,0,0,0,0,3.2zM15.7,11.6a1.6,1.6,0,1,0,0-3.2,1.6,1.6,0,0,0,0,3.2z", "M10,12a2,2,0,1,0,0-4,2,2,0,0,0,0,4z"}},
      {"upgrade", {"M10,11.2C10,7.8,4.6,8.6,4.6,3.4M10,11.2c0-3.4,5.4-2.6,5.4-7.8M10,11.2v2.6M2.7,5.3l1.9-1.9,1.9,1.9M13.5,5.3l1.9-1.9,1.9,1.9", "M10,17.6a1.9,1.9,0,1,0,0-3.8,1.9,1.9,0,0,0,0,3.8z"}},
      {"loop", {"M16.6,10a6.6,6.6,0,1,1-2.3-5M14.6,2.2v3h-3", "M10,12a2,2,0,1,0,0-4,2,2,0,0,0,0,4z"}},
      {"instant", {"M2.8,13.4c0-2,3.2-3.4,7.2-3.4s7.2,1.4,7.2,3.4-3.2,3.8-7.2,3.8-7.2-1.8-7.2-3.8z", "M10,2.4c1.3,1.7,1.9,2.7,1.9,3.7a1.9,1.9,0,0,1-3.8,0c0-1,.6-2,1.9-3.7z"}},
      {"dungeon", {"M3.6,17.2V9.2a6.4,6.4,0,0,1,12.8,0v8M2.2,17.2h15.6", "M7.6,17.2v-5.4a2.4,2.4,0,0,1,4.8,0v5.4z"}},
      {"weapon", {"M17,3v3.4L9.6,13.8,6.2,10.4,13.6,3zM4.2,9.2l6.6,6.6M7.4,12.6,5.6,14.4", "M4.4,17.2a1.7,1.7,0,1,0,0-3.4,1.7,1.7,0,0,0,0,3.4z"}},
      {"fire", {"M10,17.4c-3.1,0-5.3-2-5.3-4.9,0-3.7,3.6-5,3.9-9.9,3.1,1.5,4.4,3.9,4.3,6.2,.8-.4,1.3-1.1,1.5-2,1,1.5,1.4,3.1,1.2,5.3-.3,3.2-2.5,5.3-5.6,5.3z", "M10,15.6c1.4,0,2.3-.9,2.3-2.2,0-1.3-1-2-2.2-3.6-1.3,1.5-2.3,2.3-2.3,3.6,0,1.3,.9,2.2,2.2,2.2z"}},
      {"water", {"M10,2.6c3.5,4.2,5.3,6.9,5.3,9.5a5.3,5.3,0,0,1-10.6,0c0-2.6,1.8-5.3,5.3-9.5z", "M7,12.3h6a3,3,0,0,1-6,0z"}},
      {"wind", {"M2.8,7.8h8.7a2.3,2.3,0,1,0-2.2-3M2.8,11.2h12a2.4,2.4,0,1,1-2.3,3.1M2.8,14.6h5", "M16.6,6.4a1.3,1.3,0,1,0,0-2.6,1.3,1.3,0,0,0,0,2.6z"}},
      {"earth", {"M2.6,16.2,8.2,5.2l3,5.8,1.7-2.4,4.5,7.6z", "M6.2,16.2l2-4,2,4z"}},
      {"thunder", {"M11.6,2.6,5,11h4.4l-1.2,6.4L15,8.8h-4.5z"}},
      {"ice", {"M10,2.6v14.8M3.6,6.3l12.8,7.4M16.4,6.3,3.6,13.7M8.2,3.7,10,5.5l1.8-1.8M8.2,16.3,10,14.5l1.8,1.8", "M10,11.8a1.8,1.8,0,1,0,0-3.6,1.8,1.8,0,0,0,0,3.6z"}},
      {"light", {"M10,2.4v2M10,15.6v2M2.4,10h2M15.6,10h2M4.6,4.6,6,6M14,14l1.4,1.4M15.4,4.6,14,6M6,14l-1.4,1.4", "M10,13.2a3.2,3.2,0,1,0,0-6.4,3.2,3.2,0,0,0,0,6.4z"}},
      {"dark", {"M14.8,12.7A6.6,6.6,0,0,1,8,3.6a6.9,6.9,0,1,0,6.8,9.1z", "M14.3,7.2a1.4,1.4,0,1,0,0-2.8,1.4,1.4,0,0,0,0,2.8z"}},
      {"wave", {"M2.4,11.5c1.9,0,1.9-3,3.8-3s1.9,3,3.8,3,1.9-3,3.8-3,1.9,3,3.8,3"}},
      {"check", {"M4,10.6l4,4,8-9"}},
      {"lock", {"M6.6,9V6.4a3.4,3.4,0,0,1,6.8,0V9M4.6,9h10.8v8H4.6z", "M10,14.5a1.5,1.5,0,1,0,0-3,1.5,1.5,0,0,0,0,3z"}},
      {"pin", {"M7,3h6M8,3v5.2c-1.8,.7-2.7,1.7-2.7,3.3h9.4c0-1.6-.9-2.6-2.7-3.3V3M10,11.5v5.7"}},
      {"close", {"M5,5l10,10M15,5,5,15"}},
      {"plus", {"M10,4v12M4,10h12"}},
      {"minus", {"M4,10h12"}},
      {"left", {"M12.5,4.5,7,10l5.5,5.5"}},
      {"right", {"M7.5,4.5,13,10l-5.5,5.5"}},
      {"down", {"M4.5,7.5,10,13l5.5-5.5"}},
      {"up", {"M4.5,12.5,10,7l5.5,5.5"}},
      {"grip", {"", "M7,6.1a1.6,1.6,0,1,0,0-3.2,1.6,1.6,0,0,0,0,3.2zM13,6.1a1.6,1.6,0,1,0,0-3.2,1.6,1.6,0,0,0,0,3.2zM7,11.6a1.6,1.6,0,1,0,0-3.2,1.6,1.6,0,0,0,0,3.2zM13,11.6a1.6,1.6,0,1,0,0-3.2,1.6,1.6,0,0,0,0,3.2zM7,17.1a1.6,1.6,0,1,0,0-3.2,1.6,1.6,0,0,0,0,3.2zM13,17.1a1.6,1.6,0,1,0,0-3.2,1.6,1.6,0,0,0,0,3.2z"}},
      {"play", {"M6,3.8,16,10,6,16.2z"}},
      {"pause", {"M7,4v12M13,4v12"}},
      {"pen", {"M4,16l.9-3.9L13,4a1.6,1.6,0,0,1,2.3,0l.7.7a1.6,1.6,0,0,1,0,2.3L7.9,15.1z M11.4,5.6l3,3"}},
      {"queue", {"M8,5h9M8,10h9M8,15h9", "M4,6.5a1.5,1.5,0,1,0,0-3,1.5,1.5,0,0,0,0,3zM4,11.5a1.5,1.5,0,1,0,0-3,1.5,1.5,0,0,0,0,3zM4,16.5a1.5,1.5,0,1,0,0-3,1.5,1.5,0,0,0,0,3z"}},
      {"help", {"M6.6,7.2c0-2.2,1.5-3.6,3.5-3.6s3.5,1.3,3.5,3.2c0,2.5-3.5,2.7-3.5,5.4", "M10.1,16.9a1.3,1.3,0,1,0,0-2.6,1.3,1.3,0,0,0,0,2.6z"}},
      {"key", {"M12.7,11a4.1,4.1,0,1,0-3.7-2.4L3,14.6V17h3v-2h2v-2l1.5-1.5c.9,.5,2,.5,3.2-.5z", "M13.2,8.2a1.3,1.3,0,1,0,0-2.6,1.3,1.3,0,0,0,0,2.6z"}},
      {"shield", {"M10,2.8,16,5v5c0,3.6-2.3,6-6,7.4C6.3,16,4,13.6,4,10V5z", "M10,5.6V14.3C7.7,13.2,6.5,11.8,6.5,9.8V6.9z"}},
      {"boat", {"M2.6,11.8h14.8c-.7,2.8-2.3,4.4-4.6,4.4H7.2c-2.3,0-3.9-1.6-4.6-4.4zM10,11.8V3", "M11.6,4.4c2.3,1.5,3.5,3.3,3.9,5.6h-3.9z"}},
      {"file", {"M5,2.8h6.5L15,6.3v10.9H5zM11.3,3v3.5h3.5", "M7.5,10h5v1.5h-5zM7.5,13h5v1.5h-5z"}},
      {"cloud", {"M6,15.6a3.6,3.6,0,0,1-.3-7.2,4.7,4.7,0,0,1,9-.3A3.8,3.8,0,0,1,14.4,15.6z"}},
      {"search", {"M8.7,14.4a5.7,5.7,0,1,0,0-11.4,5.7,5.7,0,0,0,0,11.4zM13,13l4.2,4.2"}},
      // clang-format on
  };
  return icons;
}

}  // namespace

QPainterPath ReadPath(QStringView text) { return PathReader(text).Read(); }

// The order is that of a QHash, so it isn't fixed; sort the names where it matters.
QStringList Icon::Names() { return AllIcons().keys(); }

void Icon::PaintIcon(QPainter& painter, const QString& name, double size, const QColor& color,
                     const QColor& solid, double line) {
  const auto found = AllIcons().find(name);
  // An unknown or empty name paints nothing and leaves the painter as it was.
  if (found == AllIcons().end()) return;
  // The painter stays scaled afterwards, so a caller who goes on painting must save and restore
  // it. The thickness is scaled as well: a line of 2 on an icon of 26 pixels is 2.6 pixels wide.
  painter.scale(size / 20, size / 20);
  painter.strokePath(found->line, QPen(color, line, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
  // A default QColor is invalid, which differs from transparent: a transparent solid part stays
  // unseen, an invalid one takes the colour of the line.
  painter.fillPath(found->solid, solid.isValid() ? solid : color);
}

void Icon::Paint(QPainter& painter, QSize size, double) const {
  // The limit of 12 is compared with the width in canvas units, not in pixels, so an icon keeps
  // its proportions when the window grows. Small icons get a thicker line to stay readable.
  PaintIcon(painter, _name, size.width(), _color, _solid, _line > 0 ? _line : width() <= 12 ? 1.8 : 1.5);
}

void Ink::Paint(QPainter& painter) const {
  if (!_shown) return;
  // The alpha of the fade chooses the gradient, so a fade that is fully transparent means a plain
  // fill.
  if (_fade.alpha()) {
    // The gradient spans the outline and not the picture, so each ink passes through both colours
    // completely.
    QLinearGradient gradient(0, _outline.boundingRect().top(), 0, _outline.boundingRect().bottom());
    gradient.setColorAt(0, _fill);
    gradient.setColorAt(1, _fade);
    painter.fillPath(_outline, gradient);
  } else if (_fill.alpha()) {
    painter.fillPath(_outline, _fill);
  }
  // Drawn after the fill, so the inner half of the line covers its edge.
  if (_stroke.alpha())
    painter.strokePath(_outline, QPen(_stroke, _line, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
}

QQmlListProperty<QObject> Picture::Parts() {
  // Only appending is supported. The functions are plain pointers without captures, so the picture
  // is reached through the list's object.
  return {this,
          nullptr,
          [](QQmlListProperty<QObject>* list, QObject* part) {
            auto* picture = static_cast<Picture*>(list->object);
            if (auto* ink = qobject_cast<Ink*>(part)) {
              // The pointer is kept as it is, so an ink has to live as long as the picture can be
              // painted.
              picture->_inks.append(ink);
              connect(ink, &Ink::changed, picture, &Picture::Redraw);
            } else if (auto* item = qobject_cast<QQuickItem*>(part)) {
              // Other items become children of the picture, so the scene graph draws them on top
              // of it. Objects that are neither ink nor item are passed over.
              item->setParentItem(picture);
            }
          },
          nullptr,
          nullptr,
          nullptr};
}

void Picture::Paint(QPainter& painter, QSize size, double scale) const {
  if (_radius > 0) {
    QPainterPath corners;
    corners.addRoundedRect(QRectF(QPointF(), size), _radius * scale, _radius * scale);
    // The clip is set before the painter is turned and scaled, so its radius is measured in pixels
    // and the corners stay round on a stretched grid.
    painter.setClipPath(corners);
  }
  // The last transform is applied first, so points go from the grid to pixels and are then turned.
  // On 300 by 150 pixels with a grid of 100 by 50, (10, 5) becomes (30, 15) and then (270, 135).
  // It is combined with the existing transform, which holds the shift for the edge pixels.
  if (_isTurned) painter.setTransform(QTransform(-1, 0, 0, -1, size.width(), size.height()), true);
  if (!_grid.isEmpty()) painter.scale(size.width() / _grid.width(), size.height() / _grid.height());
  for (const Ink* ink : _inks) ink->Paint(painter);
}
