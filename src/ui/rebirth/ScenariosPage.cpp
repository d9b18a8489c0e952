/*
 * Lists the scenarios with their clears and endings, and fills the overlay that shows one ending.
 * The two pages don't refer to each other: a click tells main.scenarios which illustration to
 * show, and EndingPage reads it from there in its Refresh.
 */
#include "ui/rebirth/ScenariosPage.h"

#include "game/content/rows/VarnelInfo.h"
#include "game/Main.h"
#include "game/rebirth/Scenarios.h"
#include "game/texts/Texts.h"
#include "kinds/generated/SentenceKind.h"
#include "ui/model/Markup.h"
#include "ui/model/Qml.h"

// The file name is built from the id's own Name(): one named Foo needs Ending_Foo.qml, so the two
// must be renamed together.
QUrl EndingPicture(VarnelId varnel) {
  return QmlUrl(QString::fromStdString("Ending_" + std::string(varnel.Name()) + ".qml"));
}

void ScenariosPage::Refresh() {
  std::vector<ScenarioRow> rows;
  for (const Varnel& varnel : main.scenarios->List()) {
    const auto illustration = varnel.Illustration();
    rows.push_back({.id = varnel.info.VarnelId.Order,
                    .name = LabelText(varnel.Name()),
                    .clears = LabelText(varnel.ClearNumText()).replace('\t', "   "),
                    .cleared = varnel.ClearNum() > 0,
                    .picture = illustration ? EndingPicture(illustration->varnel) : QUrl(),
                    .step = illustration ? illustration->Step() : 0});
  }
  _rows.Set(std::move(rows));
}

void ScenariosPage::Click(Spot at) { main.scenarios->ShowIllustration(VarnelId(at.row)); }

std::vector<Command> ScenariosPage::Commands(Spot at) {
  return {{Name(Word("showPicture")), [this, at] { Click(at); }, false,
           [this, at] { return main.scenarios->Find(VarnelId(at.row))->Illustration().has_value(); },
           [this, id = VarnelId(at.row)] {
             // There are two reasons for having no picture: one that exists is earned by clearing
             // the scenario, which is named here; otherwise it hasn't been added yet.
             return VarnelHasIllustration(id)
                        ? Sentence(DomainSentence::Clear_XXX, main.scenarios->Find(id)->Name())
                        : Sentence(DomainSentence::Illustration_not_added_yet);
           }}};
}

std::shared_ptr<const IPopUpInfo> ScenariosPage::Info(Spot at) {
  return MakePopUpInfo([this, id = VarnelId(at.row)](PopUp& popUp) {
    main.scenarios->Find(id)->ApplyPopUp(popUp);
    if (!VarnelHasIllustration(id))
      popUp.AddSection(Name(Word("showPicture")), Sentence(DomainSentence::Illustration_not_added_yet));
  });
}

void EndingPage::Refresh() {
  const auto& shown = main.scenarios->ShownIllustration();
  // With nothing to show, the old texts and picture stay and no signal is sent.
  if (!shown) return;
  _title = LabelText(shown->NameText());
  _clears = LabelText(shown->ClearNumText());
  _picture = EndingPicture(shown->varnel);
  _step = shown->Step();
  emit changed();
}
