#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Text.h"
#include "game/data/Reward.h"
#include "gui/controls/RarityImage.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace engine {
class Button;
class Image;
class Sprite;
}  // namespace engine

namespace shell_gui {

// A small picture that pops up over a box of the shell game, and shows what the box contains.
class ShellBoxContentPreview : public UIElement {
 public:
  Tween Show();
  Tween Hide();

  SETTING(float, animationTime, 0.3f);

 private:
  Tween _currentTween;
};

// A reward's icon and count.
class ShellGameRewardPreview final : public ShellBoxContentPreview {
 public:
  struct Preset {
    Vector2 iconPosition, iconSize;
    Alignment countAlignment = Alignment::center;
    FIELDS(iconPosition, iconSize, countAlignment)
  };

  void Init(const Reward& reward, bool onPool);
  Tween Show(const Reward& reward);
  using ShellBoxContentPreview::Show;
  void SetIconSize(float x, float y);
  void SetIconAlpha(float alpha);

 private:
  AUTHORED(Image, _icon);
  AUTHORED(Text, _title);
  OPTIONAL(Image, _rarityBack);
  SETTING(RarityImage::OutlineWeight, _rarityOutline, RarityImage::OutlineWeight::large);
  SETTING(bool, _usePreset, false);
  SETTING(Preset, _defaultPreset);
  SETTING(Preset, _inventoryPreset);
};

// A reward that was won, as a cell of a grid.
class ShellGameRewardCarouselItem : public BaseScrollElement {
 public:
  Event<const Ref<SceneObject>&, const Reward&> onClick;

  // `looseState`: the player is about to lose the reward.
  virtual void Init(const Reward& reward, bool looseState);
  const Reward& reward() const { return _reward; }
  const Ref<ShellGameRewardPreview>& rewardPreview() const { return _rewardPreview; }

 protected:
  void OnCreated() override;

 private:
  AUTHORED(ShellGameRewardPreview, _rewardPreview);
  AUTHORED(Image, _typeBack);
  AUTHORED(CanvasGroup, _content);
  SETTING(Ref<Sprite>, _circle);
  SETTING(Ref<Sprite>, _diamond);
  AUTHORED(SceneObject, _redCross);
  AUTHORED(Button, _button);
  SETTING(float, _squareSizeBack, 200);
  SETTING(float, _circleSizeBack, 170);
  Reward _reward;
};

}  // namespace shell_gui
