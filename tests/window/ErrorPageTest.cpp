/*
 * Gives twenty long messages to the error page and expects a text taller than the 600 pixels of
 * the window, while each QML warning fails the test.
 */
#include "ui/window/ErrorPage.h"

#include <gtest/gtest.h>

#include <QQmlEngine>
#include <QQmlError>
#include <QQuickItem>
#include <QQuickView>
#include <QTest>

TEST(ErrorPage, ShowsTheErrorsWhenTheGameCannotStart) {
  QQuickView view;
  QObject::connect(view.engine(), &QQmlEngine::warnings, [](const QList<QQmlError>& errors) {
    for (const QQmlError& error : errors) ADD_FAILURE() << error.toString().toStdString();
  });
  const std::string mistake =
      "Upgrade_Home.csv, line 12 (buy_wallet), Cost: \"golt:-20\" begins with \"golt\".";
  ShowErrors(view, std::vector(20, mistake));
  view.resize(900, 600);
  view.show();
  ASSERT_TRUE(QTest::qWaitForWindowExposed(&view));
  const auto* words = view.rootObject()->findChild<QQuickItem*>("words");
  ASSERT_TRUE(words);
  EXPECT_TRUE(words->property("text").toString().contains(QString::fromStdString(mistake)));
  EXPECT_GT(words->height(), 600) << "long reports scroll";
  // A picture is saved only if this variable names a folder, so an ordinary run writes none.
  if (const QByteArray folder = qgetenv("QUELLMAR_PICTURES"); !folder.isEmpty()) {
    view.grabWindow().save(QString::fromUtf8(folder) + "/faults.png");
  }
}
