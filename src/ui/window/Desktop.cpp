#include "ui/window/Desktop.h"

#include <QDir>
#include <QOffscreenSurface>
#include <QOpenGLContext>
#include <QOpenGLFunctions>
#include <QQuickWindow>
#include <QScreen>
#include <QStandardPaths>

#include "engine/StoredSettings.h"

namespace {

constexpr QSize FirstWindowSize(1280, 814);
constexpr QSize LeastWindowSize(800, 480);  // ordinary text is ten pixels high

// Checked first, because merely loading the OpenGL emulation costs 100 MB.
bool HasGraphicsDevice() {
  return !QDir("/dev/dri").entryList({"renderD*"}, QDir::System).isEmpty() ||
         !QDir("/dev").entryList({"nvidiactl", "dxg"}, QDir::System).isEmpty();
}

// Virtual machines and remote displays have a device and emulate all the same.
bool IsOpenGlAccelerated() {
  QOffscreenSurface surface;
  surface.create();
  QOpenGLContext context;
  if (!context.create() || !context.makeCurrent(&surface)) return false;
  const QByteArray name(reinterpret_cast<const char*>(context.functions()->glGetString(GL_RENDERER)));
  return !name.isEmpty() && !name.contains("llvmpipe") && !name.contains("softpipe") &&
         !name.contains("Software Rasterizer");
}

}  // namespace

void PreferDesktopDialogs() {
  // Qt recognises GTK desktops by itself. On Debian 12, KDE offers its file dialog to Qt 6 only through the
  // portal.
  if (qEnvironmentVariableIsSet("QT_QPA_PLATFORMTHEME") || !qgetenv("XDG_CURRENT_DESKTOP").contains("KDE"))
    return;
  const QString portal = "xdg-desktop-portal/portals/kde.portal";
  if (!QStandardPaths::locate(QStandardPaths::GenericDataLocation, portal).isEmpty())
    qputenv("QT_QPA_PLATFORMTHEME", "xdgdesktopportal");
}

void ChooseRenderer() {
  if (qEnvironmentVariableIsSet("QT_QUICK_BACKEND") || qEnvironmentVariableIsSet("QSG_RHI_BACKEND")) return;
  if (!HasGraphicsDevice() || !IsOpenGlAccelerated())
    QQuickWindow::setGraphicsApi(QSGRendererInterface::Software);
}

void ShowAsRemembered(QWindow& window, const StoredSettings& settings) {
  const QSize room = window.screen()->availableSize();
  const QSize last(settings.GetInt("windowWidth", FirstWindowSize.width()),
                   settings.GetInt("windowHeight", FirstWindowSize.height()));
  window.setMinimumSize(LeastWindowSize.boundedTo(room));
  window.resize(last.expandedTo(LeastWindowSize).boundedTo(room));
  settings.GetInt("windowMaximized") ? window.showMaximized() : window.show();
}

void RememberSize(const QWindow& window, StoredSettings& settings) {
  const bool fillsScreen = window.windowStates() & (Qt::WindowMaximized | Qt::WindowFullScreen);
  settings.SetInt("windowMaximized", fillsScreen);
  if (fillsScreen) return;  // the stored size stays the one to go back to
  settings.SetInt("windowWidth", window.width());
  settings.SetInt("windowHeight", window.height());
}
