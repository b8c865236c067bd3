/*
 * Shows the player's level and the shop's prestige in the top bar, and answers taps on them. Both
 * presenters listen to player events to refresh or animate their views, and read the current
 * figures from the player manager when a tooltip opens. The level widget leads either to the
 * profile or to a tooltip, depending on its mode.
 */
#include "gui/hud/topbar/PlayerWidgets.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/utils/StringExtensions.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/player/IPrestigeLibrary.h"
#include "game/economy/INotEnoughResourceService.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "gui/localisation/Texts.h"
#include "gui/profile/ProfileCommands.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "gui/widgets/tooltips/Tooltip.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"
#include "libs/logging/CustomLog.h"

namespace gui {

// ---- the player's level

void PlayerWidgetView::SetUserLevel(int32_t level) { _level->SetText(std::to_string(level)); }

void PlayerWidgetView::SetMode(bool isInteractive) {
  _icon->SetSprite(isInteractive ? _interactiveSprite : _uninteractiveSprite);
}

void PlayerWidgetView::PlayNotEnoughAnimation() {
  if (!isWorking()) return;
  // The earlier run is cancelled and the colour restored before the restart, so that each run
  // begins with the normal text colour, even if the last one was interrupted.
  _animNotEnough->Cancel();
  _level->SetColor(_textColor);
  _animNotEnough->Init();
}

PlayerProgressPresenter::PlayerProgressPresenter(const Ref<PlayerWidgetView>& view)
    : GlobalCanvasWidgetPresenter(view), _view(view) {
  _playerManager->onPlayerInited.Add(this, &PlayerProgressPresenter::ShowLevel);
  _playerManager->onPlayerLevelUp.Add(this, &PlayerProgressPresenter::ShowLevel);
  // The view is the listener here, not the presenter, since the animation needs nothing but the
  // view.
  LazyInjection<economy::INotEnoughResourceService>()->onPlayerLevelRequirement.Add(
      view.get(), &PlayerWidgetView::PlayNotEnoughAnimation);
  // The events only report later changes, so the present level has to be shown by hand.
  ShowLevel(_playerManager->GetPlayer());
}

// Chooses what a tap does and which icon is shown. This is separate from SetInteractable, which
// blocks taps altogether.
void PlayerProgressPresenter::SetInteractive(bool active) {
  _isInteractive = active;
  _view->SetMode(active);
}

void PlayerProgressPresenter::ShowLevel(player::PlayerModel& player) {
  // Level 0 is taken as invalid: it is logged, and the text shown before stays.
  if (player.level() == 0) return CustomLog::Log("Incorrect player level");
  _view->SetUserLevel(player.level());
}

void PlayerProgressPresenter::OnClick() {
  if (!_isInteractive) return ShowTooltip();
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(profile_gui::OpenMyProfileCommand());
}

void PlayerProgressPresenter::ShowTooltip() {
  const player::PlayerModel& player = _playerManager->GetPlayer();
  // INT32_MAX marks that there is no further level. The goal then equals the experience, so 5000
  // points show as 5000 of 5000 instead of against a huge number.
  int32_t goal = player.nextLvlExp() == INT32_MAX ? player.experience() : player.nextLvlExp();
  TooltipLibrary::ShowCharacterProgressTooltip(&_view->object(), player.experience(), goal,
                                               "tooltip/exp/player/description");
}

// ---- the shop's prestige

void PrestigeWidgetView::ValueChanged() { _changedAnimation->Init(); }

PrestigeWidgetPresenter::PrestigeWidgetPresenter(const Ref<PrestigeWidgetView>& view)
    : GlobalCanvasWidgetPresenter(view), _view(view) {
  // Subscribes to the player object itself, so the player must exist before this presenter is
  // created.
  _playerManager->GetPlayer().onChangePrestige.Add(this, &PrestigeWidgetPresenter::OnChangedVale);
}

void PrestigeWidgetPresenter::OnClick() {
  int32_t prestige = _playerManager->GetPlayer().prestige();
  // Null means that there is no higher prestige level. The amount is then just "350" instead of,
  // say, "350/500".
  const PrestigeLevel* next = _playerManager->GetNextPrestigeLevel();
  std::string amount = next ? Format("{0}/{1}", prestige, next->goal) : std::to_string(prestige);
  // This text is the row for the highest level. It is replaced by a progress bar if there is still
  // a level to reach.
  TooltipRow progress =
      TooltipTextData(WrapWithColorTag(Localized("gui/window/character_info/level_max/progress"), "#8B837F"));
  if (next) progress = TooltipProgressBarData(prestige, next->goal);
  std::string description = Localized("gui/window/player_profile/prestige/description") + "<br>" +
                            Localized("tooltip/prestige/current_limit", _playerManager->GetCustomerLimit());
  // The rows run from the title through the amount and the progress to the description, with
  // spaces between them.
  Tooltip::ShowTooltip(&_view->object(),
                       {TooltipTextData(Localized("gui/window/player_profile/prestige")),
                        TooltipSpaceData(21), TooltipTextData(WrapWithColorTag(amount, "#8B837F")),
                        TooltipSpaceData(9), progress, TooltipSpaceData(21), TooltipTextData(description)});
}

}  // namespace gui
