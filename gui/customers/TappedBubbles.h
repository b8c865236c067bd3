#pragma once

#include "core/commands/payloads/quests/QuestEnums.h"
#include "gui/customers/CustomerBubble.h"

namespace core {
class PoolObject;
}
namespace customers {
class CustomerModel;
}
namespace engine {
class Image;
}

// Bubbles that raise onTap and onClick when the player taps them.
namespace customers_gui {

template <class Interface = ITappedBubble>
class TappedBubble : public CustomerBubble<Interface> {
 public:
  // Acts like a tap, even while the bubble is hidden.
  void FireClick() { OnTap(); }

 protected:
  void OnTap() override {
    Ref<UIBubble> self = this;
    this->onTap.Raise();
    if (self) self->onClick.Raise();
  }
};

// The bubble over a character who wants to talk to the player.
class QuestBubbleWidget final : public TappedBubble<> {
 public:
  void Init(const CustomerModel* customerModel, QuestDataType questType);

 private:
  int32_t customSortMultiplier() const override { return -60; }

  AUTHORED(SceneObject, _gamblerBack);
  AUTHORED(SceneObject, _storyBack);
  AUTHORED(SceneObject, _storyIcon);
};

// Shows what a customer says or thinks, or what he hasn't found in the shop.
class EmotionBubbleWidget final : public TappedBubble<> {
 public:
  // `spriteName` is the name of an emotion's icon or, for NoItem, the kind of product that the customer
  // hasn't found, such as "blade".
  void SetState(BubbleEmotionState emotion, const std::string& spriteName);

 private:
  void SetLook(bool isSpeech, bool isNoItem);

  AUTHORED(SceneObject, _speechBack);
  AUTHORED(SceneObject, _thoughtBack);
  AUTHORED(SceneObject, _noItemImage);
  AUTHORED(Image, _speechIcon);
  AUTHORED(Image, _thoughtIcon);
  AUTHORED(Image, _itemIcon);
  Ref<Image> _activeImage;
};

// The bubble over an arcade that holds rewards for the player. Shines when the arcade can't hold more
// rewards.
class ArcadeBubbleWidget final : public TappedBubble<IArcadeBubble> {
 public:
  static constexpr const char *Glow = "UI_Large_Glow_arcade_bubble", *Shining = "UI_Shining_arcade_bubble";

  void ShowLimitVisualState(bool isInLimit) override {
    if (isInLimit)
      ShowParticles();
    else
      ReleaseParticles();
  }
  void Delete(bool immediately) override;

 private:
  void OnTap() override;
  void OnShowAnimationFinished() override;
  void ShowParticles();
  void ReleaseParticles();

  AUTHORED(GUIAnimationSetter, _animation);
  AUTHORED(SceneObject, _glowRoot);
  AUTHORED(SceneObject, _shiningRoot);
  Ref<PoolObject> _pooledGlow, _pooledShining;
};

}  // namespace customers_gui
