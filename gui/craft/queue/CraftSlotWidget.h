/*
 * Declares the tile that stands for one craft in an elastic queue. It is given an icon and a
 * number, then timer values until the craft is completed, and reports taps through onClick.
 * Readiness and the multicraft look are one-way: no method sets them back.
 */
#pragma once

#include "engine/motion/Tween.h"
#include "gui/widgets/layouts/UIElasticQueue.h"

namespace core {
class PoolObject;
}
namespace engine {
class CanvasGroup;
class Image;
class Sprite;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
}

namespace craft_gui {

// The tile of one craft: it fills up while the craft runs, and pulsates when the product is ready.
class CraftSlotWidget final : public UIElasticQueueElement {
 public:
  static constexpr const char* Shining = "UI_Shining_arcade_bubble";
  struct SlotPreset {
    Color iconColor, fillColor, borderColor, backColor;
    FIELDS(iconColor, fillColor, borderColor, backColor)
  };

  Event<> onClick;

  // Without a reward transform this is the zero vector, not the tile's own position.
  Vector3 rewardPosition() const { return _rewardTransform ? _rewardTransform->position() : Vector3(); }
  void SetSlotIndex(int32_t index, bool error);
  void SetItem(const std::string& iconAddress);
  void SetTimerText(const std::string& timerName, float fillAmount, double duration, double endTime,
                    std::string text);
  void SetCompletedState(double endTime);
  // Shows that the craft has made more products than usual.
  void SetMultiCraftState();
  bool isReady() const { return _ready; }
  // Reads _endTime and _ready, so both must be up to date before the call.
  void UpdateSortIndex() override { UIElasticQueueElement::UpdateSortIndex(_endTime, _ready); }

 private:
  void Created() override;
  void Destroyed() override;
  void SetPreset(const SlotPreset& preset);
  void StartCompleteAnimation();
  void Pulse(float scale);
  void OnIconLoaded(Ref<Sprite> sprite);

  SETTING(SlotPreset, inProgressPreset);
  SETTING(SlotPreset, readyPreset);
  SETTING(Ref<Sprite>, _backSprite);
  SETTING(Ref<Sprite>, _backSprite2);
  AUTHORED(ButtonProxy, _button);
  AUTHORED(Transform, _rewardTransform);
  AUTHORED(Image, _iconImage);
  AUTHORED(Text, _slotId);
  AUTHORED(Text, _timer);
  AUTHORED(Image, _background);
  AUTHORED(Image, _border);
  // May be absent: SetPreset and SetCompletedState then skip it, and SetTimerText logs an error.
  OPTIONAL(Image, _fillProgress);
  AUTHORED(Image, _buttonEffect);
  AUTHORED(Image, _multicraftBack);
  AUTHORED(CanvasGroup, _multicraftGroup);
  AUTHORED(Image, _multicraftIcon1);
  AUTHORED(Image, _multicraftIcon2);
  AUTHORED(SceneObject, _shiningRoot);
  Tween _fillTween;
  // Set by SetMultiCraftState and handed back to the pool in Destroyed.
  Ref<PoolObject> _pooledShining;
  double _endTime = 0;
  // _isAwaked turns true in Created, and until then the pulse is held back.
  bool _ready = false, _isMulticraft = false, _isAwaked = false;
};

}  // namespace craft_gui
