/*
 * Turns key presses into calls on the parts of the game they control. PressHotkey takes digits
 * first, then its own letters, and hands what is left to PressQueueKey; the bool that comes back
 * tells whether the key was used. PressQ and FoldKey stand outside that path: one needs the thing
 * under the pointer, the other only translates a key and leaves the folding to its caller.
 */
#include "ui/window/Hotkeys.h"

#include "game/actions/Doppelganger.h"
#include "game/Main.h"
#include "game/save/Option.h"
#include "game/settings/DebugMode.h"
#include "game/settings/LowCpuMode.h"
#include "game/settings/Options.h"
#include "game/settings/Shortcuts.h"
#include "game/sloth/Sloth.h"
#include "game/sloth/SlothEditor.h"
#include "game/start/MobileUI.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/ShortcutKind.h"

namespace {

// Control is tested before Alt, so with both held the digit picks a sloth template. Those are
// numbered 1 to 10, with 0 as the tenth; party templates count from 0, so Alt+3 clicks number 2.
// Without Control, 0 does nothing.
bool PressDigit(Main& main, int digit, Qt::KeyboardModifiers with) {
  if (with & Qt::ShiftModifier) return false;  // assigns a shortcut, see GameView::PressOnPointed
  if (with & Qt::ControlModifier) {
    main.shortcuts->Click({ShortcutKind::slothTemplate, digit == 0 ? 10 : digit});
  } else if (digit == 0) {
    return false;
  } else if (with & Qt::AltModifier) {
    main.shortcuts->Click({ShortcutKind::partyTemplate, digit - 1});
  } else {
    main.shortcuts->Click(digit);
  }
  return true;
}

bool PressQueueKey(Main& main, Qt::Key key, Qt::KeyboardModifiers with) {
  if (!main.sloth->IsReleased()) return false;
  switch (key) {
    case Qt::Key_Space:
      (with & Qt::ShiftModifier) ? main.sloth->SwitchAll() : main.sloth->SwitchSelectedByKey();
      return true;
    // Both characters are listed because Shift turns the comma into < on an American keyboard.
    case Qt::Key_Comma:
    case Qt::Key_Less:
    case Qt::Key_Left:
      main.sloth->SelectNeighbour(-1);
      return true;
    case Qt::Key_Period:
    case Qt::Key_Greater:
    case Qt::Key_Right:
      main.sloth->SelectNeighbour(+1);
      return true;
    case Qt::Key_O:
      main.slothEditor->isOpen = !main.slothEditor->isOpen;
      return true;
    default:
      return false;
  }
}

}  // namespace

void PressQ(Main& main, const SlothId& thing, Qt::KeyboardModifiers with) {
  if (with & Qt::ShiftModifier) {
    main.slothEditor->Remove(thing);
  } else if (with & Qt::ControlModifier) {
    // Nothing is added if the thing has no use-all form.
    if (const auto all = UseAllForm(thing)) main.slothEditor->Add(*all);
  } else {
    main.slothEditor->Add(thing);
  }
}

// An empty result means that the key folds nothing. False is a real answer, so test for a value
// before reading it.
std::optional<bool> FoldKey(Qt::Key key, Qt::KeyboardModifiers with) {
  switch (key) {
    case Qt::Key_Plus:
      return true;
    case Qt::Key_Minus:
    case Qt::Key_Underscore:
      return false;
    case Qt::Key_Equal:
      return !(with & Qt::ShiftModifier);
    case Qt::Key_Semicolon:
      // On macOS, Qt reports Command as ControlModifier and Control as MetaModifier, so both are
      // accepted.
      return with & (Qt::MetaModifier | Qt::ControlModifier) ? std::optional(true) : std::nullopt;
    default:
      return std::nullopt;
  }
}

// Qt numbers these keys in a row, so Key_7 gives 7.
int DigitOf(Qt::Key key) { return key >= Qt::Key_0 && key <= Qt::Key_9 ? key - Qt::Key_0 : -1; }

bool PressHotkey(Main& main, Qt::Key key, Qt::KeyboardModifiers with) {
  // A digit that PressDigit turns down ends here as well; the switch below never sees it.
  if (const int digit = DigitOf(key); digit >= 0) return PressDigit(main, digit, with);
  switch (key) {
    case Qt::Key_L:
      main.doppelganger->StopLoopAction();
      if (with & Qt::ShiftModifier) main.lowCpuMode->Switch();
      return true;
    case Qt::Key_D:
      main.doppelganger->LeaveDungeon();
      return true;
    case Qt::Key_T:
      if (!IsOn(main, OptionKind::enableDisablingTooltip) || IsMobile(main.process)) return false;
      main.popUp.SetIsOn(!main.popUp.IsOn());
      return true;
    case Qt::Key_P:
      if (!IsOn(main, OptionKind::enableShortcutToAutoPutIn)) return false;
      SwitchAutoPutIn(main);
      return true;
    case Qt::Key_B:
      return PassDebugDay(main);
    default:
      return PressQueueKey(main, key, with);
  }
}
