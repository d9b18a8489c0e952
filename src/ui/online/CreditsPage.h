#pragma once

#include <QVariantMap>

#include "ui/model/Screen.h"

// The names of the game's supporters, by tier.
class CreditsPage : public Screen {
  Q_OBJECT
  Q_PROPERTY(QVariantMap words MEMBER _words CONSTANT)

 public:
  explicit CreditsPage(Main& shown);

 private:
  QVariantMap _words;
};
