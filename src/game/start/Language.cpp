/*
 * Changes the language by saving the running game, storing the choice on the device and opening
 * the start scene again.
 */
#include "game/start/Language.h"

#include "engine/StoredSettings.h"
#include "game/Main.h"
#include "game/notices/Windows.h"
#include "game/Process.h"
#include "game/start/SaveManager.h"
#include "game/texts/Texts.h"

void ChangeLanguage(Process& process, Main* running, LanguageId language) {
  // Set before the save, so that the text written on leaving already carries the new language.
  if (running) running->S.languageKind = language;
  // The device setting changes only inside the callback, so it stays as it was if the save fails
  // and the player decides to stay.
  SaveAndLeave(running, [&process, language] {
    process.settings->SetInt("language", language.Order);
    process.LoadScene(SceneKind::Start, {});
  });
}

void AskToChangeLanguage(Process& process, Windows& windows, Main* running, LanguageId language) {
  windows.CreateDefault([=, &process] { ChangeLanguage(process, running, language); },
                        Name(Word("startScreenReopens")), Name(Word("ok")));
}
