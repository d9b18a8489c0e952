#pragma once

#include "ui/settings/Languages.h"
#include "ui/settings/OptionList.h"

// The options page: the options of the game under headings, and the settings of this device (language,
// layout), with a button for the low-CPU mode.
class OptionsScreen : public Screen {
  Q_OBJECT
  Q_PROPERTY(QVariantMap groups MEMBER _groups CONSTANT)  // an OptionList for each heading
  Q_PROPERTY(QStringList languages READ Languages CONSTANT)
  Q_PROPERTY(int language READ Language NOTIFY changed)

 public:
  explicit OptionsScreen(Main& shown);

  void Refresh() override;
  void Click(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;  // of the cover's button

  Q_INVOKABLE void chooseLanguage(int language);
  Q_INVOKABLE void switchLayout();

 private:
  QStringList Languages() const { return LanguageNames(); }
  int Language() const { return LanguagePlace(); }

  QVariantMap _groups;  // its children
};
