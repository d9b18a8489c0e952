#pragma once

#include <QObject>

#include <exception>
#include <utility>

#include "engine/Log.h"

// An exception ends only this step of the window, and is logged. Qt would end the program.
template <class Step>
void Guard(const QObject& of, const Step& step) {
  try {
    step();
  } catch (const std::exception& error) {
    Debug::Log(of.metaObject()->className(), error.what());
  }
}

// An object whose methods QML calls: each call is such a step. All screens and views are made as one.
template <class Of>
class Guarded : public Of {
 public:
  using Of::Of;

  int qt_metacall(QMetaObject::Call call, int id, void** arguments) override {
    int left = -1;
    Guard(*this, [&] { left = Of::qt_metacall(call, id, arguments); });
    return left;
  }
};
