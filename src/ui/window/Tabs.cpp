#include "ui/window/Tabs.h"

#include <algorithm>

#include "game/dungeons/DungeonProcessor.h"
#include "game/Main.h"
#include "game/pages/Elements.h"
#include "game/pages/ReadElement.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/PopupKind.h"
#include "ui/model/Explain.h"
#include "ui/model/Markup.h"
#include "ui/window/PageTable.h"

namespace {

constexpr ElementId Nothing = ElementKind::nothing;  // above the main tabs

// Tabs without a page, on themselves or below, aren't shown.
bool HasPage(const TabEntry& tab) {
  return tab.make || std::ranges::any_of(AllTabs(), [&](const TabEntry& below) {
           return below.parent == tab.element && HasPage(below);
         });
}

}  // namespace

Tabs::Tabs(Main& shown) : Screen(shown), _darkRituals(shown.S.darkritual_num) {}

void Tabs::open(int element) {
  const TabEntry* const tab = FindTab(ElementId(element));
  if (!tab || !main.elements->CanOpen(tab->element)) return;
  _openUnder[tab->parent] = tab->element;
  if (tab->make) _openUnder.erase(tab->element);  // its own page, not one of the tabs beside it
  if (tab->parent == Nothing && tab->element != ElementKind::main) main.dungeonProcessor->CloseBattleCanvas();
  main.elements->Watch(tab->element);
  main.popUp.SetActiveFalse();
  emit opened();
}

void Tabs::OpenMainPage() { _openUnder[Nothing] = ElementKind::main; }

void Tabs::Click(Spot at) {
  if (at.part == Help) return emit helpWanted();
  open(at.row);
}

std::shared_ptr<const IPopUpInfo> Tabs::Info(Spot at) {
  if (at.part == Help) return Explain(PopupKind::help_section_shortcut);
  return main.elements->Info(ElementId(at.row));
}

bool Tabs::ActsAtOnce(Spot at) { return at.part == Help || main.elements->CanOpen(ElementId(at.row)); }

void Tabs::Refresh() {
  // A tab that is locked again, as after a dark ritual, closes.
  std::erase_if(_openUnder, [this](const auto& open) { return !main.elements->CanOpen(open.second); });
  const ElementId top = OpenUnder(Nothing);
  // After a dark ritual the habits begin anew, with devotion. Whoever is looking at another of their tabs
  // stays there.
  if (std::exchange(_darkRituals, main.S.darkritual_num) != main.S.darkritual_num &&
      top != ElementKind::routine) {
    _openUnder[ElementKind::routine] = ElementKind::sacredRitual_routine;
  }
  const ElementId middle = top == Nothing ? Nothing : OpenUnder(top);
  _top.Set(Under(Nothing));
  _middle.Set(top == Nothing ? std::vector<TabRow>() : Under(top));
  _inner.Set(middle == Nothing ? std::vector<TabRow>() : Under(middle));
  for (ElementId open = top; open != Nothing; open = OpenUnder(open)) main.elements->Watch(open);
}

ElementId Tabs::Current() const {
  ElementId current = OpenUnder(Nothing);
  for (ElementId below = current; below != Nothing; below = OpenUnder(below)) current = below;
  return current;
}

ElementId Tabs::OpenUnder(ElementId parent) const {
  const auto last = _openUnder.find(parent);
  if (last != _openUnder.end() && main.elements->IsShown(last->second)) return last->second;
  if (const TabEntry* const own = FindTab(parent); own && own->make) return Nothing;
  for (const TabEntry& tab : AllTabs()) {
    if (tab.parent == parent && HasPage(tab) && main.elements->IsShown(tab.element) &&
        main.elements->CanOpen(tab.element)) {
      return tab.element;
    }
  }
  return Nothing;
}

// Whether it is true for the tab, or for one below it that can be opened.
bool Tabs::IsAnyBelow(ElementId tab, const std::function<bool(ElementId)>& is) const {
  return is(tab) || std::ranges::any_of(AllTabs(), [&](const TabEntry& beneath) {
           return beneath.parent == tab && beneath.element != tab && HasPage(beneath) &&
                  main.elements->IsShown(beneath.element) && main.elements->CanOpen(beneath.element) &&
                  IsAnyBelow(beneath.element, is);
         });
}

std::vector<TabRow> Tabs::Under(ElementId parent) const {
  std::vector<TabRow> now;
  const ElementId open = OpenUnder(parent);
  const auto isDue = [this](ElementId tab) { return main.readContainer->IsDue(tab); };
  const auto hasNews = [this](ElementId tab) {
    return main.elements->IsNew(tab) || main.readContainer->ToShow(tab);
  };
  for (const TabEntry& tab : AllTabs()) {
    if (tab.parent != parent || !HasPage(tab) || !main.elements->IsShown(tab.element)) continue;
    const bool isOpen = tab.element == open;  // what is below it has dots of its own
    now.push_back(
        {.id = tab.element.Order,
         .name = LabelText(main.elements->Label(tab.element)),
         .icon = tab.icon,
         .current = isOpen,
         .fresh = isOpen ? main.readContainer->ToShow(tab.element) : IsAnyBelow(tab.element, hasNews),
         .due = isOpen ? isDue(tab.element) : IsAnyBelow(tab.element, isDue),
         .locked = !main.elements->CanOpen(tab.element)});
  }
  // A tab that has a page and tabs below it is also the first of those.
  if (const TabEntry* const own = FindTab(parent); own && own->make && !now.empty()) {
    now.insert(
        now.begin(),
        {.id = parent.Order, .name = LabelText(main.elements->Label(parent)), .current = open == Nothing});
  }
  return now;
}
