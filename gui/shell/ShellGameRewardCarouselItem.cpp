/*
 * Draws the pictures of the shell game's rewards. A preview pops up over a box and hides again, a
 * reward preview adds icon, rarity and count, and a grid cell wraps such a preview with a backing
 * and the look of a reward about to be lost. Init may run again on the same object, so it also
 * undoes what the former reward has set.
 */
#include "gui/shell/ShellGameRewardCarouselItem.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/controls/Controls.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/animation/AnimationHelper.h"

namespace shell_gui {

Tween ShellBoxContentPreview::Show() {
  // Completes a running animation first, so that showing and hiding don't work on the object at
  // the same time.
  _currentTween.Complete();
  return _currentTween = AnimationHelper::AnimateShellGameRewardPreviewShow(&object(), animationTime);
}

Tween ShellBoxContentPreview::Hide() {
  _currentTween.Complete();
  return _currentTween =
             AnimationHelper::AnimateShellGameRewardPreviewHide(&object(), animationTime).OnComplete([this] {
               object().SetActive(false);
             });
}

// ---- ShellGameRewardPreview

void ShellGameRewardPreview::Init(const Reward& reward, bool onPool) {
  std::optional<Rarity> rarity = reward.itemRarity();
  GUIConstants::LoadRewardSprite(_icon, reward.type, reward.item, IconSize::normal, {.isPool = onPool});
  if (rarity)
    RarityImage::SetImageRarityMaterial(_icon, *rarity, _rarityOutline);
  else
    RarityImage::ClearRarity(_icon);
  if (_rarityBack) {
    // Made transparent when there is no rarity, so a reused cell doesn't show the sprite of its
    // former reward.
    _rarityBack->SetColor(rarity ? Color::White() : Color::Clear());
    if (rarity)
      GOUtils::LoadAddressableIcon(_rarityBack, GUIConstants::RARITY_SPRITE_PATH, NameOf(*rarity),
                                   {.isPool = onPool});
  }
  _title->SetText(TextValueFormatter::FormatNumerical(reward.count));
  _title->SetColor(GUIConstants::settings().shellGameColors.GetRewardCountColor(reward));
  if (!_usePreset) return;

  const Preset& preset = rarity ? _inventoryPreset : _defaultPreset;
  _icon->rectTransform().SetAnchoredPosition(preset.iconPosition);
  _icon->rectTransform().SetSize(preset.iconSize);
  _title->SetAlignment(preset.countAlignment);
}

Tween ShellGameRewardPreview::Show(const Reward& reward) {
  Init(reward, false);
  return Show();
}

void ShellGameRewardPreview::SetIconSize(float x, float y) { _icon->rectTransform().SetSize({x, y}); }

void ShellGameRewardPreview::SetIconAlpha(float alpha) { _icon->SetColor(Color::White().WithAlpha(alpha)); }

// ---- ShellGameRewardCarouselItem

void ShellGameRewardCarouselItem::OnCreated() {
  // Reads `_reward` at the time of the click, so one listener serves whatever Init has set last.
  _button->onClick.Add(this, [this] { onClick.Raise(&object(), _reward); });
}

void ShellGameRewardCarouselItem::Init(const Reward& reward, bool looseState) {
  _reward = reward;
  _rewardPreview->Init(reward, true);
  _content->SetAlpha(looseState ? 0.5f : 1);
  _redCross->SetActive(looseState);

  bool isAmount = reward.type == RewardType::resource || reward.type == RewardType::reagent ||
                  reward.type == RewardType::champion_rank_exp;
  // With the default settings, a resource gets an icon of 96 on a circle of 170, and an inv_item
  // an icon of 144 on a diamond of 200.
  float back = isAmount ? _circleSizeBack : _squareSizeBack, icon = isAmount ? 96 : 144;
  _typeBack->SetSprite(isAmount ? _circle : _diamond);
  _typeBack->rectTransform().SetSize({back, back});
  // Comes after the preview's Init, whose preset may have set another icon size.
  _rewardPreview->SetIconSize(icon, icon);
}

}  // namespace shell_gui
