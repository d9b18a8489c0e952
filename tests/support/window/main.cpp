#include <gtest/gtest.h>

#include <QGuiApplication>

// Qt doesn't free the textures of its own file window's images when a test destroys the window.
extern "C" const char* __lsan_default_suppressions() { return "leak:QSGTexture::QSGTexture\n"; }

// The tests need no display: the real window opens on a surface in memory.
int main(int argc, char** argv) {
  qputenv("QT_QPA_PLATFORM", "offscreen");
  qputenv("QT_QUICK_BACKEND", "software");
  qputenv("QML_NO_TOUCH_COMPRESSION", "1");  // every move of a finger counts, however busy the machine is
  testing::InitGoogleTest(&argc, argv);
  QGuiApplication app(argc, argv);
  return RUN_ALL_TESTS();
}
