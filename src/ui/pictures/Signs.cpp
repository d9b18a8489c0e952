/*
 * Maps attributes and additional effects to icon names and paints those icons into images for
 * texts. Both ways go through the overloads of IconOf, so a list of signs and an image in a text
 * show the same icon. Painting is left to Icon::PaintIcon.
 */
#include "ui/pictures/Signs.h"

#include <QPainter>

#include "kinds/generated/AdditionalEffectKind.h"
#include "kinds/generated/AttributeKind.h"
#include "ui/pictures/Pictures.h"

namespace {

constexpr QColor Grey(0x7A, 0x88, 0x85);
constexpr int Size = 26;  // twice its size in the text

// Effects of the same purpose share an icon.
QString IconOf(AdditionalEffectId kind) {
  switch (kind) {
    using enum AdditionalEffectKind;
    case guard_break_p:
    case def_p:
    case mdef_m:
    case attach_def_f:
    case def_base:
    case mdef_base:
      return "shield";
    case penetrate_p:
    case attach_atk_f:
    case atk_base:
    case power_weapon:
      return "weapon";
    case aoe_m:
    case matk_base:
      return "light";
    case drain_m:
    case maxhp_base:
      return "life";
    case luck_f:
    case collect_f:
      return "search";
    case maintain_formation:
    case recover_formation:
      return "party";
    case power_fire:
      return "fire";
    case power_water:
      return "water";
    case power_wind:
      return "wind";
    case power_earth:
      return "earth";
    case nothing:  // not yet
      return "lock";
  }
  // An effect without a case gets an empty name, for which PaintIcon draws nothing.
  return "";
}

QString IconOf(AttributeId kind) {
  // An attribute's own name serves as the icon name, so the icon table needs an entry spelled like
  // it.
  const std::string_view name = kind.Name();
  return QString::fromUtf8(name.data(), qsizetype(name.size()));
}

template <class Ids>
QStringList IconsOf(const Ids& ids) {
  QStringList icons;
  // Empty and repeated names are kept, so the icons match the ids by position.
  for (const auto id : ids) icons += IconOf(id);
  return icons;
}

}  // namespace

QStringList SignsOf(std::span<const AttributeId> attributes) { return IconsOf(attributes); }
QStringList SignsOf(std::span<const AdditionalEffectId> effects) { return IconsOf(effects); }

QImage Signs::requestImage(const QString& id, QSize* size, const QSize&) {
  QImage image(Size, Size, QImage::Format_ARGB32_Premultiplied);
  image.fill(Qt::transparent);
  if (size) *size = image.size();
  // "attributes/2" gives 2; text that isn't a number gives 0.
  const int number = id.section('/', 1).toInt();
  const QString icon =
      id.startsWith("attributes/") ? IconOf(AttributeId(number)) : IconOf(AdditionalEffectId(number));
  QPainter painter(&image);
  painter.setRenderHint(QPainter::Antialiasing);
  Icon::PaintIcon(painter, icon, Size, Grey, Grey, 2);
  return image;
}
