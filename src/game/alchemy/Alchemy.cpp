#include "game/alchemy/Alchemy.h"

#include "game/Main.h"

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
}
