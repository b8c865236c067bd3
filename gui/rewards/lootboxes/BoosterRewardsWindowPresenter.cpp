/*
 * Feeds the rewards of a box to the window one at a time. GetAnotherReward takes the next reward
 * from _pendingRewards, and the window calls it again when that reward is on the table, until the
 * list is empty. A special reward first makes the box play its grand opening, and its card can
 * show a 3D model. If the window closes earlier, the rewards still in the list go to ShowLate.
 */
#include "gui/rewards/lootboxes/BoosterRewardsWindowPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "engine/motion/Tweens.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "game/inventory/boosters/RewardTagHelper.h"
#include "game/scene/RKSetPostEffectCommand.h"
#include "gui/rewards/lootboxes/BoosterRewardItems.h"
#include "gui/rewards/lootboxes/BoosterRewardsWindow.h"
#include "gui/rewards/lootboxes/BoostersPreviewPresenter.h"
#include "gui/rewards/lootboxes/BoostersWindow.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace rewards_gui {

using inventory::RewardTagHelper;

namespace {

void SetPictureMode(scene::ImageEffectsMode mode) {
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(scene::RKSetPostEffectCommand{.mode = mode});
}

}  // namespace

void BoosterRewardsWindowPresenter::ShowRewards(const Ref<BoostersWindow>& screen,
                                                const Ref<BoostersPreviewPresenter>& boosterPreview,
                                                const std::vector<Reward>& rewards, std::string fromBooster) {
  _screen = screen;
  _boosterPreview = boosterPreview;
  _currentBooster = std::move(fromBooster);
  _pendingRewards.assign(rewards.begin(), rewards.end());
  _window = guiManager().LoadSubDialog<BoosterRewardsWindow>(&screen->object(), screen);
  LiveWith(_window);
  // The list holds only rewards that haven't been given to a widget yet, so ShowLate repeats none
  // of those already on the table.
  _window->onClosed.Add(this, [this] {
    HideModel();
    ShowLate({_pendingRewards.begin(), _pendingRewards.end()});
    onClosed.Raise();
  });
  _window->Show();
  GetAnotherReward(false);
}

void BoosterRewardsWindowPresenter::ShowLate(const std::vector<Reward>& rewards) {
  for (const Reward& reward : rewards)
    if (RewardTagHelper::NeedToShow(reward))
      LazyInjection<economy::IRewardTaskService>()->HandleReward(
          reward, {.handleContext = economy::RewardHandleContext::ForceShow, .handleRewardsByMyself = true});
}

// The box and the window call back after a delay, so code that runs from such a call checks this
// before it touches them.
bool BoosterRewardsWindowPresenter::isOpen() const {
  return _window && !_window->isClosing() && _boosterPreview && _screen && !_screen->isClosing();
}

Vector3 BoosterRewardsWindowPresenter::spawnPoint() const {
  return _screen->GetWorldUIPosition(_boosterPreview->GetBoosterViewPosition());
}

void BoosterRewardsWindowPresenter::GetAnotherReward(bool previousWasSkipped) {
  if (!isOpen()) return;
  _boosterPreview->StopCameraControl();
  // The flag tells about the reward before this call. It matters only here, where a skipped last
  // reward makes the close button appear without a delay.
  if (_pendingRewards.empty()) return _window->OnAllRewardShown(previousWasSkipped);
  const Reward reward = _pendingRewards.front();
  std::string_view tag = RewardTagHelper::TagOf(reward);
  if (tag == RewardTagHelper::Special) {
    // The reward stays in the list while the box plays its animation, so that closing the window
    // in that time still shows it through ShowLate.
    Delegate<> show(this, [this, reward] { OnGrandRewardOpened(reward); });
    // On false the box won't call the listener, so it is called here and the reward appears
    // without the animation.
    if (!_boosterPreview->OpenWithMegaReward(_currentBooster, show)) show();
    return;
  }
  // Removed before Show, because Show calls GetAnotherReward on a failure and would otherwise get
  // the same reward again.
  _pendingRewards.pop_front();
  auto item = guiManager().LoadWidget<BoosterRewardItem>(&_window->object());
  Show(item, [&] {
    item->Init(reward, tag == RewardTagHelper::Premium, false);
    item->onClick.Add(this, &TooltipLibrary::ShowRewardTooltip);
  });
}

// If a reward can't be shown, it is skipped, because otherwise the next one would never appear.
template <class Item>
void BoosterRewardsWindowPresenter::Show(const Ref<Item>& item, const std::function<void()>& fill) {
  const bool isShown = CatchAndLog("a reward of a loot box", [&] {
    fill();
    _window->ShowReward(spawnPoint(), item, {this, &BoosterRewardsWindowPresenter::GetAnotherReward});
  });
  if (isShown) return;
  if (item) item->object().Destroy();
  GetAnotherReward(false);
}

void BoosterRewardsWindowPresenter::OnGrandRewardOpened(const Reward& reward) {
  if (!isOpen()) return;
  // Closing the window shows all pending rewards, so this one must leave the list.
  _pendingRewards.pop_front();
  auto view = guiManager().LoadWidget<SpecialBoosterRewardView>(&_window->object(), true);
  Show(view, [&] {
    // The view keeps this function, so it tests `self` first. If the presenter is gone, the answer
    // is false and the card shows an icon.
    view->Init(
        reward, [self = Ref(this), reward] { return self && self->ShowModel(reward); },
        {this, &BoosterRewardsWindowPresenter::HideModel}, _window->specialRewardClaimButtonShowDelay);
  });
}

bool BoosterRewardsWindowPresenter::ShowModel(const Reward& reward) {
  if (reward.type != RewardType::map_item || !isOpen()) return false;
  const MapItemTemplate* piece = LazyInjection<IMapItemLibrary>()->GetEntryByName(reward.item);
  const MapItemLevel* level = piece ? piece->GetByLevel(1) : nullptr;
  if (!level) return false;

  if (!_previewItemPresenter) _previewItemPresenter.emplace(PreviewSceneName::MapItems);
  SetPictureMode(scene::ImageEffectsMode::modeUI);
  _previewItemPresenter->ShowScene();
  Ref<SceneObject> model = _previewItemPresenter->Setup3DPreview(
      piece->ModelAt(*level), Rarity::common, PreviewItemPresenter::InstantiateObjectType::MapItem,
      level->preview_scale_factor);
  _previewItemPresenter->SetCameraPos(scene::CameraPositions::LootBox);
  if (model)
    TweenLocalAngles(model, {0, 90, 0}, 6).SetEase(Ease::linear).SetLoops(Endless, LoopType::incremental);
  return bool(model);
}

void BoosterRewardsWindowPresenter::HideModel() {
  // The card and the closing window can both call this, so a call with nothing to hide does
  // nothing.
  if (!_previewItemPresenter) return;
  _previewItemPresenter->HidePreviewScene();
  _previewItemPresenter.reset();
  if (isOpen()) SetPictureMode(scene::ImageEffectsMode::mode3d);
}

}  // namespace rewards_gui
