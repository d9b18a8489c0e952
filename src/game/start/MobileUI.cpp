/*
 * Reads the layout from the device settings and changes it by way of a question, a save and a
 * reload of the start scene. SwitchMode flips whatever IsMobile reports, and OfferMobileOnce is a
 * guarded call of SwitchMode.
 */
#include "game/start/MobileUI.h"

#include "engine/StoredSettings.h"
#include "game/Main.h"
#include "game/notices/Windows.h"
#include "game/Process.h"
#include "game/start/SaveManager.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

constexpr int mobile_number = 1, pc_number = 2;

}  // namespace

// Any number other than 2 counts as mobile, which makes that layout the default.
bool IsMobile(const Process& process) { return process.settings->GetInt("isMobile") != pc_number; }

void SwitchMode(Process& process, Windows& windows, Main* running) {
  // Decided once, when the question is put, so that its text and the number stored later agree.
  const bool toBeMobile = !IsMobile(process);
  windows.CreateDefault(
      [&process, running, toBeMobile] {
        SaveAndLeave(running, [&process, toBeMobile] {
          process.settings->SetInt("isMobile", toBeMobile ? mobile_number : pc_number);
          process.settings->SetInt("isMobile_confirmed", 1);  // don't offer it again
          process.LoadScene(SceneKind::Start, {});
        });
      },
      Sentence(toBeMobile ? DomainSentence::MobileMode_ConfirmToEnable
                          : DomainSentence::MobileMode_ConfirmToDisable),
      Name(OtherId(OtherKind::Yes)), Windows::Width::large);
}

void OfferMobileOnce(Process& process, Windows& windows, Main* running) {
  if (IsMobile(process) || process.settings->GetInt("isMobile_confirmed") != 0) return;
  // Marked before the question appears, so that dismissing it also counts as an answer and it
  // doesn't come back.
  process.settings->SetInt("isMobile_confirmed", 1);
  SwitchMode(process, windows, running);
}
