#pragma once

#include "ui/settings/Languages.h"
#include "ui/settings/OptionList.h"

// The options page: the options of the game under headings, and the settings of this device (language,
// layout), with a button for the low-CPU mode.
class OptionsScreen : public Screen {
  Q_OBJECT
  Q_PROPERTY(QVariantMap groups MEMBER _groups CONSTANT)  // an OptionList for each heading
  Q_PROPERTY(QVariantMap words READ Words CONSTANT)       // the headings, by the same keys
  Q_PROPERTY(QStringList languages READ Languages CONSTANT)
  Q_PROPERTY(int language READ Language NOTIFY changed)
  Q_PROPERTY(QString languageName READ LanguageName CONSTANT)
  Q_PROPERTY(QString layoutName READ LayoutName CONSTANT)
  Q_PROPERTY(QString coverName READ CoverName CONSTANT)

 public:
  explicit OptionsScreen(Main& shown);

  void Refresh() override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;  // of the cover's button

  Q_INVOKABLE void chooseLanguage(int language);
  Q_INVOKABLE void switchLayout();
  Q_INVOKABLE void coverPage();

 private:
  QVariantMap Words() const;
  QStringList Languages() const { return LanguageNames(); }
  int Language() const { return LanguagePlace(); }
  QString LanguageName() const;
  QString LayoutName() const;
  QString CoverName() const;

  QVariantMap _groups;  // its children
};
