#include <gtest/gtest.h>

#include <QApplication>
#include <QSettings>

#include "support/TemporaryFolder.h"

// The tests need no display: the real window is drawn in memory.
int main(int argc, char** argv) {
  qputenv("QT_QPA_PLATFORM", "offscreen");
  qputenv("QT_QUICK_BACKEND", "software");
  qputenv("QML_NO_TOUCH_COMPRESSION", "1");  // delivers each touch move, however busy the machine is
  testing::InitGoogleTest(&argc, argv);
  QApplication app(argc, argv);
  const TemporaryFolder settings;  // for Qt's file dialog, which remembers folders
  QSettings::setPath(QSettings::NativeFormat, QSettings::UserScope, settings.path.c_str());
  return RUN_ALL_TESTS();
}
