/*
 * Shows the formations as rows with their waiting times, and the current one in a header.
 * Refresh() builds both from main.formations and the timers in main.S; the rows go through _rows,
 * and changed() announces the header. Clicks, commands and the automatic switch act on
 * main.formations. A row's id is the Order of its FormationId, and a negative row stands for the
 * header.
 */
#include "ui/party/FormationPanel.h"

#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/pages/Elements.h"
#include "game/party/Formations.h"
#include "game/texts/NumberText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/FormationKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"
#include "ui/model/Markup.h"

namespace {

// The fraction for a gauge: 15 of 60 is 0.25. It is 0 when nothing is left or the whole is 0,
// which avoids a division by zero. There is no upper bound: 90 of 60 gives 1.5.
double Share(float part, float whole) { return part > 0 && whole > 0 ? double(part) / whole : 0; }

}  // namespace

void FormationPanel::Refresh() {
  const Formations& formations = *main.formations;
  std::vector<FormationRow> rows;
  for (const FormationId kind : FormationId::All()) {
    // It has no row to choose, but it can be the current one, and the header then names it.
    if (kind == FormationKind::nothing) continue;
    const float rest = main.S.remainingCooltime_formation[kind];
    rows.push_back({.id = kind.Order,
                    .name = LabelText(Name(kind)),
                    .time = rest > 0 ? LabelText(DoubleTimeToDate(rest)) : QString(),
                    .rest = Share(rest, formations.NextCooltime(kind)),
                    .ready = formations.CanChange(kind),
                    .current = kind == formations.Current(),
                    .automatic = main.S.isOn_autoToggle_formation[kind]});
  }
  _rows.Set(std::move(rows));

  const FormationId now = formations.Current();
  // What is left of the current formation itself, measured against NextDuration(). The rows show
  // the wait until each can be chosen, against NextCooltime().
  const float left = main.S.remainingInterval_formation[now];
  _isShown = main.elements->IsShown(ElementKind::formation);
  _name = LabelText(Name(now));
  _time = left > 0 ? LabelText(DoubleTimeToDate(left)) : QString();
  _left = Share(left, formations.NextDuration(now));
  emit changed();
}

void FormationPanel::Click(Spot at) {
  if (at.row < 0) {
    // The header only folds the panel open or shut and leaves the formation as it is.
    main.formations->isOpen = !main.formations->isOpen;
    return;
  }
  // A row can be clicked while its formation isn't ready; nothing happens then.
  if (main.formations->CanChange(FormationId(at.row))) main.formations->ChangeTo(FormationId(at.row));
}

std::shared_ptr<const IPopUpInfo> FormationPanel::Info(Spot at) {
  return MakePopUpInfo([&formations = *main.formations, at](PopUp& popUp) {
    // Looked up when the tooltip is filled, not when it is made, so the one of the header names
    // the formation that is current at that moment.
    const FormationId kind = at.row > 0 ? FormationId(at.row) : formations.Current();
    popUp.title = Name(kind);
    popUp.words = Description(kind);
    if (kind != FormationKind::nothing) popUp.AddSection("", formations.TimeDetail(kind));
    popUp.AddSection(Name(OtherId(OtherKind::effectLabel)), formations.EffectDetail(kind));
  });
}

std::vector<Command> FormationPanel::Commands(Spot at) {
  const FormationId kind(at.row);
  // The first command is also what a second tap on the row does, so choosing has to stay in front
  // of the automatic switch. The switch keeps the row selected, and reads the setting when it is
  // pressed, so pressing it again turns it back.
  return {
      {Sentence(DomainSentence::Select_XXX, Name(kind)), [this, at] { Click(at); }, false,
       [this, kind] { return main.formations->CanChange(kind); },
       [this, kind] { return main.formations->WhyNot(kind); }},
      {Name(OtherId(OtherKind::Automation)),
       [this, at] { setAutomatic(at.row, !main.S.isOn_autoToggle_formation[FormationId(at.row)]); }, true}};
}

std::optional<AnyId> FormationPanel::Thing(Spot at) const { return FormationId(at.row); }

void FormationPanel::setAutomatic(int id, bool isAutomatic) {
  main.formations->SetIsAuto(FormationId(id), isAutomatic);
}

// The state is kept in Formations, so it doesn't depend on the life of this panel.
bool FormationPanel::IsOpen() const { return main.formations->isOpen; }
