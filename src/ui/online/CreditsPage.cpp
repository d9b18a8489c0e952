#include "ui/online/CreditsPage.h"

#include "game/Main.h"
#include "game/online/BackerList.h"
#include "game/Process.h"
#include "kinds/generated/BackerTextKind.h"
#include "ui/model/Markup.h"

CreditsPage::CreditsPage(Main& shown)
    : Screen(shown),
      _words{{"title", LabelOf(DomainBackerTextId::textOnButton)},
             {"header", LabelOf(DomainBackerTextId::header)},
             {"names", ProseText(shown.process.backers->Credits())}} {}
