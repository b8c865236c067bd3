/*
 * Fills a window with one reward and queues that window as a message. Init writes the texts and
 * spawns the halo, but the choice between a 3D model and an icon waits until the window is shown.
 * The presenter dispatches its command when the window closes, or at once if it got no window, so
 * the command goes out in both cases.
 */
#include "gui/rewards/windows/CommonRewardWindow.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/common/rewards/RewardHaloHelper.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"

namespace rewards_gui {
namespace {

void MoveToY(const Ref<Text>& text, float y) {
  RectTransform& rect = text->rectTransform();
  rect.SetAnchoredPosition({rect.anchoredPosition().x, y});
}

}  // namespace

void CommonRewardWindow::Init(const Reward& reward) {
  _reward = reward;
  std::string nameKey = LocalizationUtils::GetRewardNameKey(reward);
  _name->SetText(nameKey.empty() ? "" : Localized(nameKey));
  _description->SetText(Localized(LocalizationUtils::GetRewardTypeKey(reward)));
  _count->SetText(
      "x" + TextValueFormatter::FormatNumerical(reward.count, {.shortValue = true, .superShort = true}));
  _halo = SpawnHalo(RewardHaloHelper::GetEffectName(reward), _background);

  // These handlers run after Init has returned, so they read the copy in _reward and not the
  // parameter.
  onShow.Add(this, &CommonRewardWindow::InitRewardIconOrReward3dModel);
  onHide.Add(this, &CommonRewardWindow::HideModel);
  onClosing.Add(this, &CommonRewardWindow::HideModel);
}

void CommonRewardWindow::InitRewardIconOrReward3dModel() {
  bool hasModel = _previewPresenter.TryInit(_reward);
  SetShown(_icon, !hasModel);
  SetShown(_previewFrame, hasModel);
  // Default texts. PrepareForIcon runs later and replaces them for external items and the premium
  // battle pass.
  SetTitles("gui/window/reward/new_item", "gui/general/button/get_reward");
  // A reward with a model skips the icon's layout, so its count stays visible whatever its type.
  if (hasModel) return _previewPresenter.Show();
  PrepareForIcon();
  GUIConstants::LoadRewardSprite(_icon, _reward.type, _reward.item);
}

void CommonRewardWindow::PrepareForIcon() {
  switch (_reward.type) {
    case RewardType::customisation_item:
      _iconRoot->SetSize({300, 300});
      break;
    case RewardType::map_item:
      break;
    case RewardType::external_item:
      SetTitles("gui/window/booster_open/special_reward_title", "gui/general/button/continue");
      // The 3x4 layout keeps its authored positions and sizes, but still gets the new titles and
      // loses the count.
      if (_is3x4Window) break;
      MoveToY(_title, -297);
      MoveToY(_name, -498);
      MoveToY(_description, -57);
      _iconRoot->SetSize({768, 768});
      if (_halo) _halo->transform().SetLocalScale({1.5f, 1.5f, 1});
      break;
    case RewardType::battle_pass_premium:
      SetTitles("gui/window/reward/battle_pass_unlocked", "gui/general/button/awesome");
      _iconRoot->SetSize({300, 300});
      // Clears the name that Init has written; the description, enlarged below, stands alone.
      _name->SetText("");
      _description->SetFontSize(60);
      _description->rectTransform().SetHeight(108);
      MoveToY(_description, _is3x4Window ? 48 : -104);
      break;
    default:
      return;
  }
  // The types of rewards with a `case` above have no count.
  SetShown(_count, false);
}

void CommonRewardWindow::SetTitles(std::string_view titleKey, std::string_view buttonKey) {
  _title->SetText(Localized(titleKey));
  _titleButton->SetText(Localized(buttonKey));
}

// ---- CommonRewardPresenter

void CommonRewardPresenter::EnqueueToShow(economy::SharedReward reward,
                                          const economy::RewardTaskContext& context,
                                          MessagePriority priority) {
  // Holds its own copies of the reward and the context, because it may run long after this call
  // has returned.
  auto acknowledge = [this, reward, context] {
    _dispatcher.DispatchCommand(
        economy::CommonRewardHandledCommand{.handledReward = reward, .context = context});
  };
  Ref<CommonRewardWindow> window = EnqueueMessageWindow<CommonRewardWindow>(priority);
  if (!window) return acknowledge();
  window->onClosed.Add(this, acknowledge);
  window->onCommit.Add(window.get(), &GUIDialog::Close);
  window->Init(*reward);
}

}  // namespace rewards_gui
