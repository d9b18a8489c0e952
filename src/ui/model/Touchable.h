#pragma once

#include <QObject>
#include <QTimer>

#include <memory>
#include <optional>

struct IPopUpInfo;
struct Process;
class PopUpCtrl;

// What the player points at, clicks or selects on a screen: a row of its list, a part of that row (a button
// in it), or a part of the page outside the list.
struct Spot {
  int row = -1;  // its id; -1: none
  int part = 0;  // a value of the screen's enum Part; 0: the row or the page itself

  auto operator<=>(const Spot&) const = default;
};

// Explains its spots and lets them be clicked, by pointer, finger and key: the start menu, and each Screen of
// the game. A Pressable tells it what the player does.
class Touchable : public QObject {
  Q_OBJECT

 public:
  Touchable(const Process& process, PopUpCtrl& popUp);

  // Called ten times a second while it is visible, once before, and after each click, key and turn of the
  // wheel.
  virtual void Refresh() {}
  // The main action.
  virtual void Click(Spot /*at*/) {}
  // The tooltip; null if there is none.
  virtual std::shared_ptr<const IPopUpInfo> Info(Spot /*at*/) { return nullptr; }
  // Whether in the phone layout a tap there is a click, as on the PC: for what has no tooltip, and for tabs
  // and the like, whose tooltip is shown while a finger rests on them. Other taps emit `chosen`.
  virtual bool ActsAtOnce(Spot at) { return !Info(at); }

  std::optional<Spot> Pointed() const { return _pointed; }  // what is below the pointer or has the focus

  // For QML. For a part of the page, `row` is -1.
  Q_INVOKABLE void tap(int row, int part = 0);
  // For a button with a handler of its own, just before that is called.
  Q_INVOKABLE void act(int row);
  Q_INVOKABLE void point(int row, int part, bool isPointedAt);
  Q_INVOKABLE void hold(int row, int part, bool isHeld);  // phone layout: a finger is on it

 signals:
  void acting(Spot at);  // before a click
  void pointMoved();     // to another thing, or to none: the same
  void chosen(Spot at);  // by a tap in the phone layout

 protected:
  void ShowTip(std::shared_ptr<const IPopUpInfo> info);  // null hides it
  std::optional<Spot> _pointed;

 private:
  void OnRest();

  const Process& _process;
  PopUpCtrl& _popUp;
  Spot _held;                             // phone layout: what a finger is on
  QTimer _rest;                           // until it counts as resting there
  bool _hasRested = false;                // which shows the tooltip, so that it is no tap
  std::weak_ptr<const IPopUpInfo> _info;  // the tooltip that this screen showed last
};
