/*
 * Takes over the waiting save documents, then passes steps to the popup and frame time to the
 * clocks.
 */
#include "game/core/Main.h"

#include "game/core/MessageLog.h"
#include "game/core/Process.h"

Main::Main(Process& a_process) : process(a_process), log(std::make_unique<MessageLog>()) {
  // The exchange empties the slot, so a document is taken only once.
  if (process.next.save) S = std::move(*std::exchange(process.next.save, nullptr));
  if (process.next.saveR) SR = std::move(*std::exchange(process.next.saveR, nullptr));
}

Main::~Main() = default;

void Main::Step() { popUp.UpdatePopUp(); }

void Main::Frame(float seconds) {
  secondsSinceStart += seconds;
  timing.AddSeconds(seconds);
}
