/*
 * Stores the chosen language in the settings, and in the running save if there is one, then
 * returns to the title.
 */
#include "game/settings/Language.h"

#include "engine/StoredSettings.h"
#include "game/core/Main.h"
#include "game/core/Process.h"
#include "game/core/Windows.h"
#include "game/save/SaveManager.h"
#include "game/texts/SmallWords.h"
#include "game/texts/Texts.h"

void ChangeLanguage(Process& process, Main* running, LanguageId language) {
  if (running) {
    // Set before AutoSave, so that the save written now already carries the new language.
    running->S.languageKind = language;
    running->saveManager->AutoSave();
  }
  process.settings->SetInt("language", language.Order);
  process.LoadScene(SceneKind::Start);
}

void AskToChangeLanguage(Process& process, Windows& windows, Main* running, LanguageId language) {
  windows.CreateDefault([=, &process] { ChangeLanguage(process, running, language); },
                        Name(SmallWords::StartScreenReopens), Name(SmallWords::OK));
}
