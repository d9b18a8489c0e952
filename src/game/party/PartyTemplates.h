#pragma once

#include <string>

#include "kinds/generated/Ids.h"

struct Main;
struct PartyTemplateSave;

// Party templates: members in order with their skills and gear, and the hero's title, under a name. There are
// up to nine, numbered from 0. They can be used from shortcut slots and queues.
class PartyTemplates {
 public:
  static constexpr int MaxCount = 9;

  explicit PartyTemplates(Main& main);

  bool IsActive(int index) const;  // it is released
  bool IsEmpty(int index) const;   // nothing was saved in it yet
  bool CanSwitch(int index) const { return IsActive(index) && !IsEmpty(index); }
  const std::string& Name(int index) const;
  std::string MemberDescription(int index) const;
  std::string TitleDescription(int index) const;
  std::string Description(int index) const;  // both
  bool Includes(AllyId ally) const;          // in any of them

  void Switch(int index, bool byQueue = false);  // leaves out members who are away
  bool IsCurrent(int index) const;               // a switch would change nothing
  void OverrideTemplate(int index);              // saves the current party
  void ChangeName(int index, const std::string& name);

 private:
  PartyTemplateSave& Get(int index) const;
  PartyTemplateSave CurrentParty() const;  // without a name

  Main& _main;
};
