#pragma once

#include <string>

class DustContainer;
class OrbTemplates;
class OrbTransmutation;
struct Main;

// The player's choice for a new orb: either the new orb or the one at a place of the plate is smashed. The
// player selects one of them, reads what will happen, and confirms. A selected place counts only while its
// template is current.
class OrbSelection {
 public:
  enum class State { None, NewOrbSelected, ExistingOrbSelected };

  OrbSelection(Main& main, OrbTransmutation& transmutation, OrbTemplates& templates, DustContainer& dusts)
      : _main(main), _transmutation(transmutation), _templates(templates), _dusts(dusts) {}
  OrbSelection(const OrbSelection&) = delete;

  void SelectNewOrbToSmash();
  void SelectExistingOrbToSmash(int place);

  State GetCurrentState() const;
  bool IsSelected(int place) const {
    return GetCurrentState() == State::ExistingOrbSelected && place == _place;
  }
  bool CanExecute() const { return GetCurrentState() != State::None; }
  std::string Explanation() const;  // which orb becomes how much dust

  void Confirm();  // asks, then executes
  void Execute();

 private:
  Main& _main;
  OrbTransmutation& _transmutation;
  OrbTemplates& _templates;
  DustContainer& _dusts;
  State _state = State::None;
  int _template = 0, _place = 0;
};
