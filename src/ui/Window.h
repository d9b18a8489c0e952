#pragma once

class QQuickView;

// Opens the game's window.
void ShowWindow(QQuickView& view);
