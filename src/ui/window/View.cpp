#include "ui/window/View.h"

#include <QGuiApplication>
#include <QKeyEvent>
#include <QQuickItem>
#include <QStyleHints>

#include <algorithm>

#include "ui/model/Modifiers.h"
#include "ui/window/Hotkeys.h"
#include "ui/window/SceneView.h"
#include "ui/window/Window.h"

namespace {

// With Shift, or on a French keyboard without it, the digit keys write something else. They are recognised by
// their position.
Qt::Key KeyOf(const QKeyEvent& event) {
  const auto key = Qt::Key(event.key());
  if (DigitOf(key) >= 0 || event.modifiers() & Qt::KeypadModifier) return key;
#if defined(Q_OS_MACOS)
  constexpr quint32 keys[] = {29, 18, 19, 20, 21, 23, 22, 26, 28, 25};
  const quint32 code = event.nativeVirtualKey();
#elif defined(Q_OS_WIN)
  constexpr quint32 keys[] = {11, 2, 3, 4, 5, 6, 7, 8, 9, 10};
  const quint32 code = event.nativeScanCode();
#else
  constexpr quint32 keys[] = {19, 10, 11, 12, 13, 14, 15, 16, 17, 18};
  const quint32 code = event.nativeScanCode();
#endif
  const auto* const place = std::ranges::find(keys, code);
  return place == std::end(keys) ? key : Qt::Key(Qt::Key_0 + (place - std::begin(keys)));
}

bool IsReturn(const QKeyEvent& event) {
  return event.key() == Qt::Key_Return || event.key() == Qt::Key_Enter;
}
// They click the button with the focus.
bool IsClick(const QKeyEvent& event) { return IsReturn(event) || event.key() == Qt::Key_Space; }
// As Tab and the arrows do.
bool MayMoveFocus(const QKeyEvent& event) {
  return !IsClick(event) && (event.text().isEmpty() || !event.text().front().isPrint());
}

Qt::KeyboardModifiers ModifiersOf(const QEvent& event) {
  const bool isKey = event.type() == QEvent::KeyPress || event.type() == QEvent::KeyRelease;
  return isKey ? static_cast<const QKeyEvent&>(event).modifiers()  // with the key itself
               : static_cast<const QInputEvent&>(event).modifiers();
}

// The text field with the focus, or null.
QQuickItem* TypedInto(const QQuickWindow& window) {
  QQuickItem* const item = window.activeFocusItem();
  return item && item->flags().testFlag(QQuickItem::ItemAcceptsInputMethod) ? item : nullptr;
}

// Scrolls each ScrollArea and ScrollList that contains the item so that the item is in sight.
void ScrollTo(const QQuickItem* item) {
  constexpr double Margin = 8;
  for (QQuickItem* page = item->parentItem(); page; page = page->parentItem()) {
    if (page->metaObject()->indexOfMethod("scroll(QVariant)") < 0) continue;
    const QRectF place = item->mapRectToItem(page, QRectF(0, 0, item->width(), item->height()));
    const double below = std::max(place.bottom() + Margin - page->height(), 0.0);
    const double above = std::min(place.top() - Margin, 0.0);
    const double way = above < 0 ? above : below;
    if (way != 0) QMetaObject::invokeMethod(page, "scroll", Q_ARG(QVariant, way));
  }
}

bool IsThere(const QQuickItem* item) { return item && item->window() && item->isVisible(); }

QQuickItem* FirstList(QQuickItem* in) {
  if (!in->isVisible() || !in->isEnabled()) return nullptr;
  if (in->inherits("QQuickListView") && in->property("count").toInt() > 0) return in;
  for (QQuickItem* child : in->childItems()) {
    if (QQuickItem* found = FirstList(child)) return found;
  }
  return nullptr;
}

}  // namespace

View::View(::Window& window) : _window(window) {
  connect(this, &QQuickWindow::activeFocusItemChanged, this, [this] {
    QQuickItem* const item = activeFocusItem();
    if (!item) return;
    ScrollTo(item);
    if (!item->isFocusScope()) _last = item;
  });
  // Queued, because the item gets the reason for its focus only after the signal.
  connect(this, &QQuickWindow::activeFocusItemChanged, this, &View::KeepRing, Qt::QueuedConnection);
}

// What takes over the focus from a row that has gone has a ring too.
void View::KeepRing() {
  QQuickItem* const item = activeFocusItem();
  if (!_byKeys || !item || item == contentItem()) return;
  if (item->property("visualFocus").isValid()) {
    item->setProperty("focusReason", Qt::TabFocusReason);
  } else if (item->isFocusScope() && item->isVisible() &&  // a hidden one is about to lose the focus
             !IsThere(_last)) {  // another row, or what follows a list that is empty now
    QQuickItem* const next = item->nextItemInFocusChain();
    if (next && next != item) next->forceActiveFocus(Qt::TabFocusReason);
  }
}

// The Tab key, while no control has the focus: it goes on from the last one, or begins at the page's first
// list.
bool View::GoOn(bool forward) {
  QQuickItem* const here = activeFocusItem() ? activeFocusItem() : contentItem();
  if (here->activeFocusOnTab()) return false;  // Qt goes on from there
  QQuickItem* from = here;
  if (IsThere(_last) && here->isAncestorOf(_last)) {
    from = _last;
  } else if (auto* const page = here->isFocusScope() ? here->findChild<QQuickItem*>("page") : nullptr) {
    if (QQuickItem* const list = FirstList(page)) from = list;
  }
  QQuickItem* const to = from->nextItemInFocusChain(forward);
  if (!to || to == from) return false;
  to->forceActiveFocus(forward ? Qt::TabFocusReason : Qt::BacktabFocusReason);
  return true;
}

// Whether an item got the focus by the keyboard, which is shown by a ring.
bool View::HasFocus() const {
  return activeFocusItem() && activeFocusItem()->property("visualFocus").toBool();
}

const QQuickItem* View::FocusedButton() const {
  const QQuickItem* const item = activeFocusItem();
  return item && item->inherits("QQuickAbstractButton") ? item : nullptr;
}

// A press outside the text field ends typing.
void View::OnPress(QPointF at) {
  QQuickItem* const field = TypedInto(*this);
  if (field && !field->contains(field->mapFromScene(at))) field->setFocus(false);
  _byKeys = false;
  if (SceneView* const sceneView = _window.CurrentView()) sceneView->OnPress();
  _pressedAt = at;
}

bool View::event(QEvent* event) {
  const auto point = [event] { return static_cast<QPointerEvent*>(event)->points().first(); };
  if (event->isInputEvent()) heldModifiers = ModifiersOf(*event);
  bool isInput = true, isPress = false, isTap = false, goesOn = false;
  switch (event->type()) {
    case QEvent::MouseMove:
      _pointer = point().scenePosition();
      isInput = false;
      break;
    case QEvent::MouseButtonPress:
    case QEvent::TouchBegin:
      isPress = true;
      OnPress(point().scenePosition());
      break;
    case QEvent::MouseButtonRelease:
    case QEvent::TouchEnd:
      if (_ignoresClick) CancelClick(*static_cast<QPointerEvent*>(event));
      isTap = (point().scenePosition() - _pressedAt).manhattanLength() <
              QGuiApplication::styleHints()->startDragDistance();
      if (!isTap) ForgetPresses();  // something else lies there after a swipe
      goesOn = true;
      break;
    case QEvent::KeyPress:
      _clicks.Forget();
      goesOn = true;
      break;
    case QEvent::Wheel:
      ForgetPresses();
      goesOn = true;
      break;
    case QEvent::KeyRelease:
      break;
    default:
      isInput = false;
      break;
  }
  const bool isAccepted = QQuickView::event(event);
  if (isPress) {
    const QObject* const pressed = static_cast<QPointerEvent*>(event)->exclusiveGrabber(point());
    _ignoresClick = _clicks.Ignores(_seconds, pressed, point().scenePosition());
    _keys.Forget();
  } else if (event->type() == QEvent::KeyPress && MayMoveFocus(*static_cast<QKeyEvent*>(event))) {
    ForgetPresses();
  }
  if (SceneView* const sceneView = isInput ? _window.CurrentView() : nullptr) {
    if (isTap && !_ignoresClick) sceneView->OnTap();
    if (goesOn) sceneView->GoOn();
    sceneView->Update();
  }
  return isAccepted;
}

void View::ForgetPresses() {
  for (ClickGuard* guard : {&_clicks, &_keys, &_hotkeys}) guard->Forget();
}

void View::OnAppeared() {
  for (ClickGuard* guard : {&_clicks, &_keys}) guard->OnAppeared(_seconds);
}

// The press was delivered, since it may have begun a swipe.
void View::CancelClick(QPointerEvent& release) {
  for (const QEventPoint& point : release.points()) {
    const QObject* const pressed = release.exclusiveGrabber(point);
    if (pressed && (pressed->inherits("QQuickAbstractButton") || pressed->inherits("QQuickMouseArea")))
      release.setExclusiveGrabber(point, nullptr);
  }
}

void View::closeEvent(QCloseEvent* event) { event->setAccepted(_window.MayClose()); }

void View::keyPressEvent(QKeyEvent* event) {
  SceneView* const sceneView = _window.CurrentView();
  if (sceneView && sceneView->IsCovered()) {  // what has the focus is covered too
    if (!event->isAutoRepeat()) sceneView->Press(KeyOf(*event), event->modifiers(), false);
    return;
  }
  QQuickItem* const field = TypedInto(*this);
  if (IsReturn(*event) || (IsClick(*event) && !field)) {
    // A held key would confirm the question that it has just opened.
    if (event->isAutoRepeat() || _keys.Ignores(_seconds, field ? field : FocusedButton())) return;
  }
  if (event->key() == Qt::Key_Tab || event->key() == Qt::Key_Backtab) {
    _byKeys = true;
    if (GoOn(event->key() == Qt::Key_Tab)) return event->accept();
  }
  QQuickView::keyPressEvent(event);
  if (event->isAccepted() && activeFocusItem()) return;
  if (!field) {
    event->setAccepted(Press(*event));
  } else if (event->key() == Qt::Key_Escape) {
    field->setFocus(false);
  }
}

// Space clicks when it is released: only the button on which it was pressed, and once however long it is
// held.
void View::keyReleaseEvent(QKeyEvent* event) {
  const QQuickItem* const button = event->key() == Qt::Key_Space ? FocusedButton() : nullptr;
  if (!button || (button->property("pressed").toBool() && !event->isAutoRepeat()))
    QQuickView::keyReleaseEvent(event);
}

bool View::Press(const QKeyEvent& event) {
  if (event.isAutoRepeat()) return false;
  const Qt::Key key = KeyOf(event);
  if (HasFocus() && key == Qt::Key_Escape) return activeFocusItem()->setFocus(false), true;
  if (HasFocus() && IsReturn(event)) {
    for (const auto type : {QEvent::KeyPress, QEvent::KeyRelease}) {
      QKeyEvent space(type, Qt::Key_Space, Qt::NoModifier);
      QCoreApplication::sendEvent(activeFocusItem(), &space);
    }
    return true;
  }
  SceneView* const sceneView = _window.CurrentView();
  const auto* const pointed = rootObject()->property("pointed").value<QObject*>();
  return sceneView &&
         sceneView->Press(key, event.modifiers(), !_hotkeys.Ignores(_seconds, pointed, _pointer));
}
