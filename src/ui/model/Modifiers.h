#pragma once

#include <QGuiApplication>

inline bool IsShiftHeld() { return QGuiApplication::keyboardModifiers() & Qt::ShiftModifier; }
