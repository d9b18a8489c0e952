#pragma once

class QWindow;
class StoredSettings;

// Adaptations to the machine and the desktop: file dialogs, renderer, window size.

// Selects the desktop's native file dialog where Qt wouldn't by itself. Call it before the QGuiApplication is
// constructed.
void PreferDesktopDialogs();

// Selects Qt's software renderer when there is no graphics card: it repaints only what has changed, while
// emulated OpenGL repaints the whole window. QT_QUICK_BACKEND and QSG_RHI_BACKEND overrule the choice. Call
// it before the first window is constructed.
void ChooseRenderer();

// Opens the window at its last size, limited to the screen.
void ShowAsRemembered(QWindow& window, const StoredSettings& settings);
void RememberSize(const QWindow& window, StoredSettings& settings);
