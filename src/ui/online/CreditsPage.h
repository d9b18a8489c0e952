#pragma once

#include <QVariantMap>

#include "ui/model/Screen.h"

// The names of the game's supporters, by tier.
class CreditsPage : public Screen {
  Q_OBJECT
  Q_PROPERTY(QString names MEMBER _names CONSTANT)

 public:
  explicit CreditsPage(Main& shown);

 private:
  const QString _names;
};
