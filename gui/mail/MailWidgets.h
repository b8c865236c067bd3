#pragma once

#include <span>

#include "engine/scene/SceneObject.h"
#include "game/data/Reward.h"
#include "gui/controls/RarityImage.h"

namespace core {
class PoolObject;
}
namespace engine {
class CanvasGroup;
class Image;
class ScrollView;
class Sprite;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
}

// What the windows for mail and for news have in common.
namespace mail_gui {

// A tile in a row of rewards. Once the rewards are claimed, it fades and gets a check mark.
class MailRewardTile : public Component {
 public:
  virtual void SetClaimedState(bool isClaimed);

 protected:
  AUTHORED(CanvasGroup, _itemCanvasGroup);
  AUTHORED(Text, _title);

 private:
  AUTHORED(SceneObject, _acceptedImage);
};

// Shows how many rewards have no room in the row: "+2".
class MailRewardCounterView final : public MailRewardTile {
 public:
  void SetCount(size_t count);
};

// A tile with one reward. With `halo`, the tile glows until the reward is claimed.
class MailRewardListView final : public MailRewardTile {
 public:
  void Init(const Reward& reward, bool halo);
  void SetInteractable(bool isInteractable);
  void SetClaimedState(bool isClaimed) override;

 private:
  void Created() override;
  void Destroyed() override { SetGlowing(false); }
  void SetGlowing(bool isGlowing);

  AUTHORED(Image, _back);
  AUTHORED(Image, _rarityBack);
  AUTHORED(Image, _icon);
  AUTHORED(ButtonProxy, _button);
  SETTING(RarityImage::OutlineWeight, _rarityOutline, RarityImage::OutlineWeight::large);
  SETTING(float, _particleScale, 1);
  SETTING(Ref<Sprite>, _backResource);
  SETTING(Ref<Sprite>, _backItem);

  Reward _reward;
  bool _halo = false, _isClaimed = false;
  Ref<PoolObject> _glow;
};

// A row of rewards. In templates it is `mailRewards`.
class MailRewardContainer final : public Component {
 public:
  void Init(std::span<const Reward> rewards, bool isClaimed);
  void ChangeState(bool isClaimed);

 private:
  SETTING(std::string, _templatePath);
  SETTING(int32_t, _maxRewards, 7);
  SETTING(bool, _isInteractable, true);

  std::vector<Ref<MailRewardListView>> _views;
  Ref<MailRewardCounterView> _counter;
};

// A text that can be scrolled if it is too long for its viewport. In templates it is `mailText`.
class ScrollingText final : public Component {
 public:
  void SetText(std::string text);

 private:
  void LateFrame() override;
  AUTHORED(ScrollView, _scrollRect);
  AUTHORED(Text, _words);
};

}  // namespace mail_gui
