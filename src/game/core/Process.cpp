/*
 * Builds the settings, the save slots and the web sender from the options.
 */
#include "game/core/Process.h"

#include "engine/StoredSettings.h"
#include "engine/Web.h"
#include "game/save/Save.h"
#include "game/save/SaveR.h"
#include "game/save/SaveSlots.h"

// Later members read `options`, as `a_options` has been moved from, and `buildSettings` for the
// key suffix and folder, so both must be initialised first.
Process::Process(Options a_options)
    : options(std::move(a_options)),
      buildSettings(ReadBuildSettings(options.contentFolder)),
      settings(std::make_unique<StoredSettings>(options.dataFolder / "settings",
                                                std::string(buildSettings.StoredKeySuffix()))),
      saveSlots(std::make_unique<SaveSlots>(options.dataFolder / buildSettings.SaveFolder(), *settings)),
      web(std::make_unique<HttpSender>()) {}

Process::~Process() = default;
