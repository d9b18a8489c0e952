/*
 * Acts on a real QML window the way a person does: finds items by what is shown and sends mouse,
 * wheel and key events to them. Each action ends by letting Qt handle its events and draw, so that
 * the next call meets the result. Items are looked up by name each time instead of being kept,
 * since drawing may move or replace them.
 */
#include "Player.h"

#include <gtest/gtest.h>

#include <QDir>
#include <QQmlEngine>
#include <QQmlError>
#include <QQuickItem>
#include <QTest>

#include "ui/Window.h"

namespace {

// Goes over what is shown, the topmost first.
template <class Is>
QQuickItem* Search(QQuickItem* item, const Is& is) {
  // A hidden item hides its children too, so the whole branch is left out.
  if (!item->isVisible()) return nullptr;
  QList<QQuickItem*> children = item->childItems();
  // Stable, because items of equal z are painted in their order as children; walking backwards
  // then meets the one painted last first.
  std::stable_sort(children.begin(), children.end(), [](auto* a, auto* b) { return a->z() < b->z(); });
  for (auto child = children.rbegin(); child != children.rend(); ++child) {
    if (QQuickItem* found = Search(*child, is)) return found;
  }
  return is(item) ? item : nullptr;
}

}  // namespace

Player::Player(QSize size) {
  RegisterWidgets();
  view.setResizeMode(QQuickView::SizeRootObjectToView);
  view.resize(size);
  view.show();
  view.requestActivate();
  // Key events are meant for the active window, so the tests wait until it is active.
  EXPECT_TRUE(QTest::qWaitForWindowActive(&view));
}

void Player::Open(const QString& qml) {
  view.setSource(QUrl::fromUserInput(qml));
  for (const QQmlError& error : view.errors()) ADD_FAILURE() << error.toString().toStdString();
  Look();
}

void Player::Theme(const char* property, const QVariant& value) {
  auto* theme = view.engine()->singletonInstance<QObject*>(qmlTypeId("Quellmar", 1, 0, "Theme"));
  theme->setProperty(property, value);
  Look();
}

void Player::Look() {
  QTest::qWait(0);
  view.grabWindow();  // lays out and draws, which the offscreen window wouldn't do by itself
  QTest::qWait(0);
}

// A text counts only if no object name matches, and it must be equal. Sees is content with a part
// of a text, so it can be true where this finds nothing and reports a failure.
QQuickItem* Player::Find(const QString& name) {
  QQuickItem* root = view.contentItem();
  QQuickItem* found = Search(root, [&](QQuickItem* item) { return item->objectName() == name; });
  if (!found)
    found = Search(root, [&](QQuickItem* item) { return item->property("text").toString() == name; });
  if (!found) ADD_FAILURE() << "The player sees no \"" << name.toStdString() << '"';
  return found;
}

bool Player::Sees(const QString& name) {
  return Search(view.contentItem(), [&](QQuickItem* item) {
    return item->objectName() == name || item->property("text").toString().contains(name);
  });
}

QPoint Player::Middle(const QString& name) {
  const QQuickItem* item = Find(name);
  // Scene coordinates are those of the window here. If nothing was found, the point lies outside
  // the window, and Find has already reported the failure.
  return item ? item->mapToScene(QPointF(item->width() / 2, item->height() / 2)).toPoint() : QPoint(-1, -1);
}

void Player::Click(const QString& name, Qt::MouseButton button, Qt::KeyboardModifiers keys) {
  Hover(name);
  // The middle is looked up again, since hovering may have moved the item.
  QTest::mouseClick(&view, button, keys, Middle(name));
  Look();
}

void Player::Press(const QString& name, int milliseconds) {
  const QPoint at = Middle(name);
  QTest::mousePress(&view, Qt::LeftButton, {}, at);
  QTest::qWait(milliseconds);
  QTest::mouseRelease(&view, Qt::LeftButton, {}, at);
  Look();
}

void Player::Hover(const QString& name) {
  const QPoint at = Middle(name);
  // Starts one pixel to the side, so that there is a real move even if the pointer was there
  // already.
  QTest::mouseMove(&view, at + QPoint(1, 0));
  QTest::mouseMove(&view, at);
  Look();
}

void Player::Wheel(const QString& name, int notches) {
  const QPointF at = Middle(name);
  // One notch is 120 units of angle, so -2 notches give -240, which scrolls down.
  QWheelEvent event(at, view.mapToGlobal(at), {}, {0, notches * 120}, Qt::NoButton, Qt::NoModifier,
                    Qt::NoScrollPhase, false);
  QCoreApplication::sendEvent(&view, &event);
  Look();
}

void Player::Drag(const QString& from, const QString& to) {
  const QPoint start = Middle(from);
  const QPoint end = Middle(to);
  QTest::mousePress(&view, Qt::LeftButton, {}, start);
  // Multiplied before it is divided, so that the eighth step lands exactly on the end: over 13
  // pixels, 13 * 8 / 8 is 13.
  for (int i = 1; i <= 8; ++i) QTest::mouseMove(&view, start + (end - start) * i / 8);
  QTest::mouseRelease(&view, Qt::LeftButton, {}, end);
  Look();
}

void Player::Key(Qt::Key key, Qt::KeyboardModifiers keys) {
  QTest::keyClick(&view, key, keys);
  Look();
}

void Player::Type(const QString& text) {
  // Only for Latin-1 text: toLatin1 turns other characters into 0.
  for (const QChar c : text) QTest::keyClick(&view, c.toLatin1());
  Look();
}

QImage Player::Picture(const QString& file) {
  Look();  // once more, for what the last frame has moved
  const QImage image = view.grabWindow();
  // A file is written only when this variable names a folder; the image is returned either way.
  if (const QString folder = qEnvironmentVariable("QUELLMAR_PICTURES"); !folder.isEmpty()) {
    QDir().mkpath(folder);
    image.save(folder + "/" + file + ".png");
  }
  return image;
}
