#include "ui/Places.h"

#include "kinds/ElementKind.h"
#include "ui/ResourceColumn.h"

namespace {

template <class Of>
std::unique_ptr<Screen> Make(Main& main) {
  return std::make_unique<Of>(main);
}

}  // namespace

const std::vector<Place>& Places() {
  using enum ElementKind;
  static const std::vector<Place> places = {
      {main, nothing, "life"},
      {party, nothing, "party"},
      {main_party, party},
      {levelUp_party, party},
      {quest_party, party},
      {bestiary_party, party},
      {skill_party, party},
      {party_equipment, party},
      {first_equipment, party_equipment},
      {uniqueEquipment, party_equipment},
      {ritual, nothing, "ritual"},
      {routine, nothing, "routine"},
      {sacredRitual_routine, routine},
      {energy_routine, routine},
      {familiar_routine, routine},
      {will_routine, routine},
      {warrior_routine, routine},
      {sorcerer_routine, routine},
      {tamer_routine, routine},
      {alchemy, routine},
      {gluttony_routine, routine},
      {greed_routine, routine},
      {parent_sloth, routine},
      {sloth_action, parent_sloth},
      {autoHabitAllocation, parent_sloth},
      {envy_ability, routine},
      {hardmode, routine},
      {story_parent, nothing, "story"},
      {history_story, story_parent},
      {flow_story, story_parent},
      {varnel_story, story_parent},
      {shop_parent, nothing, "shop"},
      {consumeItem_shop, shop_parent},
      {ruby_shop, shop_parent},
      {ads_shop, shop_parent},
      {achievement, nothing, "deeds"},
      {option, nothing, "options"},
      {other, nothing, "other"},
  };
  return places;
}

const std::vector<Fixture>& Fixtures() {
  static const std::vector<Fixture> fixtures = {
      {"resources", "ResourceColumn.qml", Make<ResourceColumn>},
      // "activity" (what runs), "shortcuts"
  };
  return fixtures;
}
