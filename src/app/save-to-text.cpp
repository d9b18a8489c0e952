#include <cstdio>

#include "engine/Files.h"
#include "game/platform/ProgressTargets.h"
#include "game/Process.h"
#include "game/save/Save.h"
#include "game/save/SaveR.h"
#include "game/save/SaveSlots.h"
#include "game/save/SaveString.h"
#include "game/save/Version.h"

// For developers: converts a save file to plain JSON, which the game can load too. With --progress it prints
// a table of the values that show how far the player is.
int main(int argc, char** argv) try {
  const bool toShowProgress = argc > 1 && argv[1] == std::string_view("--progress");
  if (toShowProgress) --argc, ++argv;
  if (argc != 2 && argc != 3) {
    std::fprintf(stderr,
                 "save-to-text [--progress] SAVE [TEXT]   writes to the file TEXT, or to the output\n");
    return 2;
  }
  const SlotContent saved = ReadSaveFile(argv[1]);
  if (!saved.save) {
    std::fprintf(stderr, "%s: %s\n", argv[1], saved.damage.c_str());
    return 1;
  }
  std::fprintf(stderr, "%s, rank %lld, %s\n", saved.save->PlayerName.c_str(),
               static_cast<long long>(saved.saveR->rank), Version::LoadFrom(*saved.save).ToString().c_str());
  const std::string text =
      toShowProgress ? AnalysisTargets::ToTable(*saved.save, *saved.saveR)
                     : ToSaveString(*saved.saveR, *saved.save, {.toEncrypt = false, .toCompress = false});
  if (argc == 3) {
    WriteFile(argv[2], text);
  } else {
    std::fwrite(text.data(), 1, text.size(), stdout);
  }
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
