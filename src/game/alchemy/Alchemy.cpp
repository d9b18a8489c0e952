/*
 * Connects the parts of alchemy and hooks them to the start of the game and to reincarnation.
 * Members are built in the order of their declaration, so each part is handed only parts that
 * already exist.
 */
#include "game/alchemy/Alchemy.h"

#include "game/Main.h"
#include "game/save/Option.h"
#include "kinds/generated/OptionKind.h"

Alchemy::Alchemy(Main& main)
    : pot(main),
      dusts(main),
      templates(main),
      transmutation(main, pot, templates, dusts),
      selection(main, transmutation, templates, dusts),
      deck(main),
      tarot(main, deck, dusts) {
  main.atStart.Add("alchemy", [this] {
    transmutation.ResetIfUnderTransmutation();
    templates.Start();
  });
  main.beforeReincarnation.Add("the pot's last ingredients", [this, &main] {
    transmutation.ResetIfUnderTransmutation();  // first: it empties the pot
    if (IsOn(main, OptionKind::addAllIngredientsWhenReincarnate)) pot.ForceAddAll();
  });
}
