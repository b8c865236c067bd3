/*
 * A single cell class for all kinds of entry in the roster. The owner asks TemplateOf for the
 * template, calls Init with the entry, and listens to the two events. What a cell can show depends
 * on which optional parts its template holds.
 */
#pragma once

#include <optional>

#include "gui/heroes/roster/CharacterCarouselWrapper.h"
#include "gui/heroes/widgets/WidgetForward.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace gui {
class GUIAnimationSetter;
class NotificationView;
}  // namespace gui

namespace heroes_gui {

class ChampionDescriptionLock;
class ChampionDescriptionNormal;
class CharacterStateWidget;
class HealAllWidget;
class HeroWidget;
class WorkerDescription;

// A cell in the list of the player's characters. Each kind has its own template.
class CharacterUniversalCarouselView final : public BaseScrollElement {
 public:
  static std::string TemplateOf(CharacterViewState state);

  // RefreshWindow asks the owner to build the list anew, as a hero's or champion's timer has ended
  // and the state in the wrapper is out of date.
  Event<> OnClick, RefreshWindow;

  void Init(const CharacterCarouselWrapper& wrapper);
  void UpdateHeroLockCardState(bool isLocked);
  void PlayLevelCapAnimation();
  void OnDispose() override;

  // Empty while the list doesn't show this cell.
  const std::optional<CharacterViewState>& wrapperState() const { return _state; }
  // The place that the tutorial gets for this cell.
  Transform& Button() const;

 private:
  void OnCreated() override;
  void InitChampion(const CharacterCarouselWrapper& wrapper);
  void HideBadgeBehindBubble();

  AUTHORED(ButtonProxy, _button);
  // Each of these parts can be null, depending on the template.
  OPTIONAL(HeroWidget, _heroWidget);
  OPTIONAL(ChampionDescriptionLock, _championDescriptionLock);
  OPTIONAL(ChampionDescriptionNormal, _championDescriptionNormal);
  OPTIONAL(WorkerDescription, _workerDescription);
  OPTIONAL(HealAllWidget, _healAllWidget);
  OPTIONAL(CharacterStateWidget, _bubbleRoot);  // only for champions
  OPTIONAL(GUIAnimationSetter, _capAnimation);
  OPTIONAL(NotificationView, _notification);
  OPTIONAL(NotificationView, _equipNotification);

  std::optional<CharacterViewState> _state;
};

}  // namespace heroes_gui
