#pragma once

#include <string>

#include "kinds/generated/Ids.h"

struct Main;
struct PartyTemplateSave;

// A whole party, kept under a name: who goes along and in which order, what each has been taught and wears,
// and the hero's title. There are up to nine, numbered from 0; once earned they stay. One can stand in a
// shortcut slot and in a queue.
class PartyTemplates {
 public:
  static constexpr int MaxCount = 9;

  explicit PartyTemplates(Main& main);

  bool IsActive(int index) const;  // the player has earned it
  bool IsEmpty(int index) const;   // nothing has been kept there yet
  bool CanSwitch(int index) const { return IsActive(index) && !IsEmpty(index); }
  const std::string& Name(int index) const;
  std::string MemberDescription(int index) const;
  std::string TitleDescription(int index) const;
  std::string Description(int index) const;  // both
  bool Includes(AllyId ally) const;          // in any of them

  void Switch(int index);            // with those of them who are free
  void OverrideTemplate(int index);  // the party as it is now
  void ChangeName(int index, const std::string& name);

 private:
  PartyTemplateSave& Get(int index) const;

  Main& _main;
};
