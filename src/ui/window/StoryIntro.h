#pragma once

#include <QUrl>

#include "ui/model/Screen.h"

// The cover page before each life, and then the monologues that are due. They hide the game.
class StoryIntro : public Screen {
  Q_OBJECT
  Q_PROPERTY(bool open READ IsOpen NOTIFY changed)
  Q_PROPERTY(bool cover MEMBER _isCover NOTIFY changed)
  Q_PROPERTY(bool canGoOn MEMBER _canGoOn NOTIFY changed)
  Q_PROPERTY(QString life MEMBER _life CONSTANT)  // which one it is; empty for the first
  // For the cover of a new life: the picture of its scenario, and how much of it is shown. Empty: that of the
  // area.
  Q_PROPERTY(QUrl ending MEMBER _ending CONSTANT)
  Q_PROPERTY(int step MEMBER _step CONSTANT)
  Q_PROPERTY(QString text MEMBER _text NOTIFY changed)  // the monologue
  Q_PROPERTY(double opacity MEMBER _opacity NOTIFY changed)

 public:
  explicit StoryIntro(Main& shown);

  void Frame() override;
  bool PressAnywhere(Qt::Key key, Qt::KeyboardModifiers with) override;

  bool IsOpen() const { return _isCover || !_text.isEmpty(); }
  Q_INVOKABLE void goOn();

 private:
  const QString _life;
  QUrl _ending;
  int _step = 0;
  bool _isCover = true, _canGoOn = false;
  QString _text;
  double _opacity = 0;
};
