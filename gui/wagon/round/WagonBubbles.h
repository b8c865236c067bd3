#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Component.h"
#include "game/wagon/IWagonWorkbenchBubble.h"
#include "game/wagon/WagonGUISettings.h"
#include "gui/widgets/bubbles/UIBubble.h"
#include "libs/base/Records.h"

namespace data {
struct WagonProductTemplate;
}
namespace engine {
class Image;
class SceneObject;
class Sprite;
class Text;
}  // namespace engine
namespace wagon {
class WagonDispenser;
class WagonOrderEntity;
class WagonProductView;
class WagonShelf;
class WagonTimerComponent;
class WagonWorkbench;
}  // namespace wagon

namespace wagon_gui {

// A bubble that shows a timer's progress, and is removed when the timer ends.
class WagonTimerBubble : public UIBubble {
 public:
  void BindTimer(WagonTimerComponent& timer);
  void ClearTimer();

 protected:
  virtual void OnTickImplementation() {}
  virtual void OnCompleteImplementation() { Hide(); }
  void OnDebugModeChanged(bool) override { RedrawDebugText(); }
  void RedrawDebugText();

  AUTHORED(Image, _indicator);

 private:
  void UpdateIndicators();
  void OnTick();
  void OnComplete();

  SETTING(bool, _reverse, false);  // whether the bar gets shorter, not longer
  OPTIONAL(Text, _text);           // the seconds that are left
  OPTIONAL(Text, _debugText);
  Ref<WagonTimerComponent> _timer;
  int32_t _lastTimerText = -1;
};

// Shows a dispenser's product and how many are left, or the time until the dispenser is refilled.
class WagonDispenserBubbleWidget final : public WagonTimerBubble {
 public:
  static constexpr std::string_view NonChargableVariant = "WagonDispenserNonChargableBubbleWidget";

  void BindTo(WagonDispenser& dispenser);
  void RedrawCharges(int32_t currentCharges, int32_t maxCharges);
  void SwitchPanels(bool isTimer);

 private:
  void OnCoolDownStarted();
  void OnCoolDownFinished();

  AUTHORED(SceneObject, _timerPanel);
  AUTHORED(SceneObject, _chargesPanel);
  AUTHORED(Text, _chargesText);
  OPTIONAL(Image, _chargesProgressImage);
  AUTHORED(Image, _itemIconImage);
  Ref<WagonDispenser> _dispenser;
};

// An ingredient of a recipe, with a tick when it is on the workbench.
class BubbleIngredientWidget final : public Component {
 public:
  void Init(const WagonProductTemplate& product);
  void SetReady(bool isReady);

 private:
  AUTHORED(Image, _ingredient);
  AUTHORED(Image, _ready);
};

// Shows a workbench's recipe, the progress of the work, or the finished product.
class WagonWorkbenchBubbleWidget final : public WagonTimerBubble, public IWagonWorkbenchBubble {
 public:
  void BindTo(WagonWorkbench& workbench);
  void SetState(State state) override;
  void FillIngredient(size_t index) override;

 private:
  void OnCompleteImplementation() override { SetState(State::Completed); }

  AUTHORED(SceneObject, _freeStateRoot);
  AUTHORED(SceneObject, _inProductionStateRoot);
  AUTHORED(SceneObject, _completedStateRoot);
  AUTHORED(Image, _completedProduct);
  AUTHORED(Image, _productionProduct);
  OPTIONAL(Image, _recipeProduct);
  AUTHORED_LIST(BubbleIngredientWidget, _ingredientWidgetsSlots, 2);
  Ref<WagonWorkbench> _workbench;
};

class WagonShelfBubbleWidget final : public UIBubble {
 public:
  void BindTo(WagonShelf& shelf);

 private:
  void OnProductChanged(const Ref<WagonProductView>& product);

  AUTHORED(Image, _itemIconImage);
  AUTHORED(SceneObject, _contentPanel);
};

class WagonOrderBubbleItemWidget final : public Component {
 public:
  void Init(const WagonProductTemplate& product);
  void SetCompleted();

 private:
  AUTHORED(Image, _iconImage);
  AUTHORED(SceneObject, _completedIndicator);
};

struct ProgressSpriteInfo {
  CustomerSatisfaction emoji = CustomerSatisfaction::easy;
  Ref<Sprite> emojiSprite, progressBarSprite;
  FIELDS(emoji, emojiSprite, progressBarSprite)
};

// Shows what a customer has ordered, how long he will wait, and his mood.
class WagonOrderBubbleWidget final : public WagonTimerBubble {
 public:
  void BindTo(WagonOrderEntity& order);

 private:
  void OnTickImplementation() override;
  void OnPartCompleted(size_t partIndex);
  void OnOrderCompleted() { Hide(); }

  AUTHORED(Image, _satisfactionImage);
  SETTING(std::vector<ProgressSpriteInfo>, _progressSprites);
  AUTHORED(WagonOrderBubbleItemWidget, _itemTemplate);
  AUTHORED(SceneObject, _itemPanel);
  SETTING(std::string, _giveOrderPartSound, "give_order_part");
  SETTING(std::string, _orderCreateSound, "order_create");
  Ref<WagonOrderEntity> _order;
  std::vector<Ref<WagonOrderBubbleItemWidget>> _items;
  CustomerSatisfaction _drawnMood = CustomerSatisfaction::easy;
};

}  // namespace wagon_gui
