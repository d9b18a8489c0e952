#pragma once

class QQuickView;

// Makes the widgets known to QML. Once is enough, more does no harm.
void RegisterWidgets();

// Opens the game's window.
void ShowWindow(QQuickView& view);
