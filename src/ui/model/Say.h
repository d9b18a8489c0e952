#pragma once

#include <QObject>

class QJSEngine;

// The game's texts for QML, where they are named by the same keys as in the code:
//
//   Button { text: Say.word("moveUp") }          // a text of the interface: Word("moveUp")
//   Button { text: Say.name("OtherKind.Close") } // the name of any other value: OtherKind::Close
//
// A key without a text is an error in QML, which fails the tests of the page. The texts are those of the
// scene's language: a change of language makes all pages anew.
class Say : public QObject {
  Q_OBJECT

 public:
  explicit Say(QJSEngine& engine) : _engine(engine) {}

  Q_INVOKABLE QString word(const QString& key) const;
  Q_INVOKABLE QString name(const QString& value) const;

 private:
  QString Missing(const QString& key) const;

  QJSEngine& _engine;
};
