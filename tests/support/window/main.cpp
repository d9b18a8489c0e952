#include <gtest/gtest.h>

#include <QGuiApplication>

// Qt leaks the textures of its own file dialog's images when a test destroys the window.
extern "C" const char* __lsan_default_suppressions() { return "leak:QSGTexture::QSGTexture\n"; }

// The tests need no display: the real window is drawn in memory.
int main(int argc, char** argv) {
  qputenv("QT_QPA_PLATFORM", "offscreen");
  qputenv("QT_QUICK_BACKEND", "software");
  qputenv("QML_NO_TOUCH_COMPRESSION", "1");  // delivers each touch move, however busy the machine is
  testing::InitGoogleTest(&argc, argv);
  QGuiApplication app(argc, argv);
  return RUN_ALL_TESTS();
}
