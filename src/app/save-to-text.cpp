#include <cstdio>

#include "engine/Files.h"
#include "game/platform/ProgressTargets.h"
#include "game/Process.h"
#include "game/save/Save.h"
#include "game/save/SaveR.h"
#include "game/save/SaveSlots.h"
#include "game/save/SaveString.h"
#include "game/save/Version.h"

// For developers: makes a save readable. Takes any save file of the game and writes it as plain JSON, which
// the game reads just as well; with --progress, the table of the values that tell how far its player has
// come.
int main(int argc, char** argv) try {
  const bool toShowProgress = argc > 1 && argv[1] == std::string_view("--progress");
  if (toShowProgress) --argc, ++argv;
  if (argc != 2 && argc != 3) {
    std::fprintf(stderr,
                 "save-to-text [--progress] SAVE [TEXT]   writes to the file TEXT, or to the output\n");
    return 2;
  }
  const SlotContent life = ReadLifeFrom(argv[1]);
  if (!life.save) {
    std::fprintf(stderr, "%s: %s\n", argv[1], life.damage.c_str());
    return 1;
  }
  std::fprintf(stderr, "%s, rank %lld, %s\n", life.save->PlayerName.c_str(),
               static_cast<long long>(life.saveR->rank), Version::LoadFrom(*life.save).ToString().c_str());
  const std::string text =
      toShowProgress ? AnalysisTargets::ToTable(*life.save, *life.saveR)
                     : ToSaveString(*life.saveR, *life.save, {.toEncrypt = false, .toCompress = false});
  if (argc == 3) {
    WriteFile(argv[2], text);
  } else {
    std::fwrite(text.data(), 1, text.size(), stdout);
  }
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
