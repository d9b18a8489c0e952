/*
 * Gives QML the game's texts as labels, by the key of a word or by "type.name"; where there is
 * none, Missing() throws a JavaScript error.
 */
#include "ui/model/Say.h"

#include <QJSEngine>

#include <algorithm>
#include <span>

#include "game/texts/Texts.h"
#include "game/texts/TextTables.h"
#include "ui/model/Markup.h"

QString Say::word(const QString& key) const {
  const std::string wanted = key.toStdString();
  const auto& texts = TextTables::Installed();
  // While no tables are installed, every key counts as missing.
  if (!texts || !texts->Find(wanted, 0, TextTables::Name)) return Missing(key);
  Word word("");
  word.key = wanted;
  return LabelOf(word);
}

QString Say::name(const QString& value) const {
  // Splits at the first dot; later dots belong to the name.
  const std::string type = value.section('.', 0, 0).toStdString(), name = value.section('.', 1).toStdString();
  const std::span kinds(KindTypes, KindTypeCount);
  const auto kind = std::ranges::find(kinds, type, &KindType::Name);
  int order = 0;
  if (kind == kinds.end() || !kind->TryParse(name, order)) return Missing(value);
  const AnyId id(*kind, order);
  return ContainsName(id) ? LabelOf(id) : Missing(value);
}

QString Say::Missing(const QString& key) const {
  _engine.throwError("There is no text \"" + key + '"');
  return {};
}
