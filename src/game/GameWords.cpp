#include "game/GameWords.h"

#include "game/content/KnownWords.h"

ContentWords GameWords() {
  ContentWords words;
  AddKnownWords(words);
  // Here each feature adds its own, and replaces what was only known before:
  // AddResourceWords(words);
  return words;
}
