#pragma once

#include "core/container/LazyInjection.h"
#include "core/loop/ITickTackManager.h"
#include "engine/input/Input.h"
#include "gui/core/Presenter.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/dungeons/picker/BaseDungeonCharacterCard.h"
#include "gui/dungeons/picker/DungeonCharacterCarouselView.h"
#include "gui/hud/WarningCode.h"
#include "gui/widgets/lists/Carousel.h"

namespace dungeons_gui {

class SelectCharacterWindowBase;

// The base of the presenters that let the player choose a character for a dungeon's team, or for the party of
// the run game (battles along an endless road). The characters are in a grid, after the offers to heal all
// and to empty the slot. The base also reacts to taps on characters who aren't available.
class SelectCharacterPresenterBase : public Presenter, public ITicktackable {
 public:
  // Raised with the selected slot when a visible character has changed.
  Event<int32_t> onCharacterChanged;

 protected:
  using Wrapper = std::shared_ptr<CharacterCarouselWrapperBase>;

  SelectCharacterPresenterBase(heroes::ICharacterManager& characters, IDungeonManager& dungeons,
                               IRKCommandDispatcher& dispatcher)
      : _characters(characters), _dungeons(dungeons), _dispatcher(dispatcher) {}

  // The characters for the grid, in this order. Locked ones get no card.
  virtual std::vector<CharacterPtr> Candidates() const = 0;
  virtual CharacterPtr CharacterInSlot() const = 0;
  virtual void InitCard(BaseCharacterClassNoSelector& card, const CharacterPtr& character) = 0;
  // Called when the player taps a character whose state is Ready or InRunnerGame.
  virtual void OnCharacterClick(const CharacterPtr& character) = 0;
  virtual void OnRemoveClick() = 0;
  // Called after a character's details were shown. `hazardAbilityChanged`: he may now block other hazards.
  virtual void OnCharacterInfoClosed(bool hazardAbilityChanged) {}

  void InitGrid(const Ref<SelectCharacterWindowBase>& window);
  void ShowGrid();
  void PreviewCard(const heroes::Character& character);
  bool isOpen() const;
  void Warn(WarningCode code);

  // Sorts the characters by `key`, the greatest value first.
  template <class Key>
  static std::vector<CharacterPtr> Sorted(const std::vector<CharacterPtr>& characters, Key key) {
    std::multimap<decltype(key(*characters.front())), CharacterPtr, std::greater<>> sorted;
    for (const CharacterPtr& character : characters) sorted.emplace(key(*character), character);
    std::vector<CharacterPtr> result;
    for (const auto& entry : sorted) result.push_back(entry.second);
    return result;
  }

  heroes::ICharacterManager& _characters;
  IDungeonManager& _dungeons;
  IRKCommandDispatcher& _dispatcher;
  int32_t _selectedSlotIndex = 0;

 private:
  void TickTack() final;

  std::vector<Wrapper> UpdateData();
  DungeonCarouselState StateOf(const CharacterCarouselWrapperBase& entry) const;
  int64_t CalculateRestPrice() const;
  void UpdateHealAllButtonState();

  void InitItemCell(DungeonCharacterCarouselView& cell, const Wrapper& wrapper);
  void HandleClick(const Wrapper& wrapper);
  void OnCharacterChanged(const Wrapper& wrapper);
  void OnCharacterInfoClicked(const Wrapper& wrapper);

  LazyInjection<ITickTackManager> _ticks;
  Ref<SelectCharacterWindowBase> _gridWindow;
  Carousel<Wrapper, DungeonCharacterCarouselView> _grid;
  bool _hasPendingDataInListToRefresh = false;
};

}  // namespace dungeons_gui
