/*
 * Checks the texts that QML asks for by key, by creating small QML objects whose property is bound
 * to a call of Say. A right key must give the same label as the C++ lookup. A wrong one must give
 * an empty text and one engine warning, which is counted through the engine's signal.
 */
#include "ui/model/Say.h"

#include <gtest/gtest.h>

#include <QQmlComponent>
#include <QQmlEngine>

#include "kinds/generated/OtherKind.h"
#include "support/Game.h"
#include "ui/model/Markup.h"
#include "ui/window/Window.h"

// A QML file that names a text that doesn't exist reports an error, which fails every test that shows the
// page.
TEST(Say, FindsTextsByTheirKeysAndReportsWrongOnes) {
  const Game game;  // its content has the texts
  QQmlEngine engine;
  RegisterWidgets(engine);
  // The wrong keys below cause warnings on purpose, so they go to the signal and not into the
  // test's output.
  engine.setOutputWarningsToStandardError(false);
  int errors = 0;
  // One signal can carry several warnings, so their number is added rather than the number of
  // signals.
  QObject::connect(&engine, &QQmlEngine::warnings, [&](const auto& all) { errors += int(all.size()); });

  struct {
    QString call, text;
  } cases[] = {
      {R"(Say.word("moveUp"))", LabelOf(Word("moveUp"))},
      {R"(Say.name("OtherKind.Close"))", LabelOf(OtherId(OtherKind::Close))},
      {R"(Say.word("moveUpp"))", ""},
      {R"(Say.name("OtherKind.Clos"))", ""},
      {R"(Say.name("OtherKin.Close"))", ""},
      {R"(Say.name("Close"))", ""},
      {R"(Say.name(""))", ""},
  };
  for (const auto& c : cases) {
    errors = 0;
    QQmlComponent component(&engine);
    component.setData(
        "import QtQml; import Quellmar; QtObject { property string text: " + c.call.toUtf8() + " }", {});
    const std::unique_ptr<QObject> shown(component.create());
    // A wrong key fails while the binding is evaluated and not while the object is created, so the
    // object exists in the error cases as well.
    ASSERT_TRUE(shown) << component.errorString().toStdString();
    EXPECT_EQ(shown->property("text").toString(), c.text) << c.call.toStdString();
    EXPECT_EQ(errors, c.text.isEmpty() ? 1 : 0) << c.call.toStdString();
  }
}
