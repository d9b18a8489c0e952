/*
 * Builds the objects that live as long as the program and reads the game's content into them. The
 * constructor makes the settings, save slots and online parts but leaves masterData null.
 * ReadContent fills it and installs the texts, and StartServices sets the downloads and the ads
 * going.
 */
#include "game/Process.h"

#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/StoredSettings.h"
#include "engine/Web.h"
#include "game/clock/TimeSources.h"
#include "game/content/LoadContent.h"
#include "game/GameWords.h"
#include "game/online/BackerList.h"
#include "game/online/CloudData.h"
#include "game/save/Save.h"
#include "game/save/SaveR.h"
#include "game/save/SaveSlots.h"
#include "game/texts/Texts.h"
#include "game/texts/TextTables.h"

namespace {
constexpr const char* BuiltInBackers = "Backers.csv";
}

// Members are made in the order of their declaration in the class, and later ones depend on it:
// the content folder gives the build settings, these give the key suffix and the save folder, and
// the save slots use the finished settings.
Process::Process(Options a_options)
    : options(std::move(a_options)),
      buildSettings(ReadBuildSettings(options.contentFolder)),
      settings(std::make_unique<StoredSettings>(options.dataFolder / "settings",
                                                std::string(buildSettings.StoredKeySuffix()))),
      saveSlots(std::make_unique<SaveSlots>(options.dataFolder / buildSettings.SaveFolder(), *settings)),
      random(static_cast<int32_t>(DateTime::UtcNow().Ticks())),
      web(std::make_unique<HttpSender>()),
      getTime(CreateGetTime(*this)),
      cloudData(std::make_unique<CloudDataContainer>(*this)),
      backers(std::make_unique<BackerList>(ReadFile(options.contentFolder / BuiltInBackers).value_or(""))) {
  SetLanguage(ChooseLanguage(settings->GetInt("language", -1), options.systemLanguage));
}

// Defined here because unique_ptr needs the complete types to delete them, and the header only
// declares them.
Process::~Process() = default;

ContentReport Process::ReadContent() {
  LoadedContent content = LoadContent(options.contentFolder / buildSettings.settingsPath, GameWords());
  masterData = std::move(content.masterData);
  TextTables::Install(std::move(content.texts));
  if (const auto error = backers->DefaultTextError()) content.report.Error(BuiltInBackers + (": " + *error));
  for (const std::string& remark : content.report.remarks) Debug::Log("Content", remark);
  // Return doesn't move a member of a local by itself, so without std::move the report would be
  // copied.
  return std::move(content.report);
}

void Process::StartServices(Scheduler& tasks) {
  cloudData->Load(tasks);
  platform->InitializeAds(buildSettings.adsGameId, IsDeveloperBuild);
}
