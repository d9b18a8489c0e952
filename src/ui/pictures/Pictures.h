#pragma once

#include <QColor>
#include <QPainterPath>
#include <QQmlListProperty>

#include "ui/pictures/Drawing.h"

// Reads the path of an SVG picture, like "M4,10.6l4,4,8-9".
QPainterPath ReadPath(QStringView text);

// One of the game's icons, by name: a line in one colour with one solid part.
class Icon : public Drawing {
  Q_OBJECT
  Q_PROPERTY(QString name MEMBER _name WRITE SetName NOTIFY changed)
  Q_PROPERTY(double size READ width WRITE SetSize NOTIFY changed)
  Q_PROPERTY(double line MEMBER _line WRITE SetLine NOTIFY changed)
  Q_PROPERTY(QColor color MEMBER _color WRITE SetColor NOTIFY changed)
  Q_PROPERTY(QColor solid MEMBER _solid WRITE SetSolid NOTIFY changed)

 public:
  Icon() { SetSize(16); }

  void SetName(const QString& now) { Change(_name, now); }
  void SetSize(double now) { setSize({now, now}), setImplicitSize(now, now); }
  void SetLine(double now) { Change(_line, now); }
  void SetColor(const QColor& now) { Change(_color, now); }
  void SetSolid(const QColor& now) { Change(_solid, now); }

  static QStringList Names();
  static void PaintIcon(QPainter& painter, const QString& name, double size, const QColor& color,
                        const QColor& solid, double line);

 private:
  void Paint(QPainter& painter, QSize size, double scale) const override;

  QString _name;
  QColor _color;
  QColor _solid;     // the colour of the line, if left out
  double _line = 0;  // its thickness on the icon's grid of 20; 0 chooses by size
};

// A part of a picture: a path that is filled, or drawn as a line.
class Ink : public QObject {
  Q_OBJECT
  Q_PROPERTY(QString path MEMBER _path WRITE SetPath NOTIFY changed)
  Q_PROPERTY(QColor fill MEMBER _fill NOTIFY changed)
  Q_PROPERTY(QColor fade MEMBER _fade NOTIFY changed)  // what the fill passes into, from top to bottom
  Q_PROPERTY(QColor stroke MEMBER _stroke NOTIFY changed)
  Q_PROPERTY(double line MEMBER _line NOTIFY changed)
  Q_PROPERTY(bool shown MEMBER _shown NOTIFY changed)

 public:
  void SetPath(const QString& now) { _path = now, _outline = ReadPath(now), emit changed(); }
  void Paint(QPainter& painter) const;

 signals:
  void changed();

 private:
  QString _path;
  QPainterPath _outline;
  QColor _fill = Qt::transparent;
  QColor _fade = Qt::transparent;
  QColor _stroke = Qt::transparent;
  double _line = 1;
  bool _shown = true;
};

// A picture of several inks, from back to front, drawn on a grid of its own that is stretched to the item.
class Picture : public Drawing {
  Q_OBJECT
  Q_PROPERTY(QSizeF grid MEMBER _grid NOTIFY changed)
  Q_PROPERTY(double radius MEMBER _radius NOTIFY changed)                  // of its corners
  Q_PROPERTY(bool turned MEMBER _isTurned WRITE SetTurned NOTIFY changed)  // upside down
  Q_PROPERTY(QQmlListProperty<QObject> parts READ Parts)
  Q_CLASSINFO("DefaultProperty", "parts")

 public:
  void SetTurned(bool now) { Change(_isTurned, now); }
  QQmlListProperty<QObject> Parts();  // inks, and items that lie on the picture

 private:
  void Paint(QPainter& painter, QSize size, double scale) const override;

  QSizeF _grid;
  double _radius = 0;
  bool _isTurned = false;
  QList<Ink*> _inks;
};
