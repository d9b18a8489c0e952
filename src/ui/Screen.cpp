/*
 * Shows or hides the shared tooltip; a null Info changes nothing.
 */
#include "ui/Screen.h"

#include "game/core/Main.h"

void Screen::point(int id, bool isPointedAt) {
  if (!isPointedAt) {
    main.popUp.SetActiveFalse();
  } else if (auto info = Info(id)) {
    main.popUp.SetActiveTrue(std::move(info));
  }
}
