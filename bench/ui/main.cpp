#include <QApplication>

#include "RunBenchmarks.h"

// The window opens on a surface in memory, and the processor paints it.
int main(int argc, char** argv) {
  qputenv("QT_QPA_PLATFORM", "offscreen");
  qputenv("QT_QUICK_BACKEND", "software");
  qputenv("QT_QPA_UPDATE_IDLE_TIME", "0");  // paints at the next occasion
  QApplication app(argc, argv);
  return RunBenchmarks(argc, argv);
}
