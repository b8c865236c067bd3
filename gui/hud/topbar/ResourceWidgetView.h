#pragma once

#include <optional>

#include "engine/ui/UIElement.h"
#include "game/data/ResourceType.h"
#include "game/data/items/ItemEnums.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace gui {

class ButtonProxy;
class GUIAnimationSetter;
class QVSlicedFilledImage;

// Shows how much the player has of a resource, or how many loot boxes or keys. A tap explains it.
class ResourceWidgetView : public UIElement {
 public:
  Event<> onClick, onClickAddButton;

  // With `showLimit`, the widget has a progress bar and a text like "12/20".
  void Init(ResourceType resourceType, bool showLimit, bool addButton);
  void InitAsMiscType(MiscType miscType);
  // SetValue changes the number at once. UpdateValue counts to the new number, and bounces if `addValue` is
  // positive. Energy always bounces.
  void SetValue(int64_t value, int64_t limit);
  void UpdateValue(int64_t value, int64_t limit, int64_t addValue);

  void SetShowAdd(bool isActive);
  void SetBorder(bool isShown);
  void ShowNotEnoughAnimation();
  virtual void ShowTooltip();

 protected:
  void Created() override;

 private:
  static constexpr float TextWithPlusWidth = 114, TextWidth = 171, NormalFontSize = 42;

  void Store(int64_t value, int64_t limit);
  std::string pattern() const;
  void UpdateFontSizeAndColor();
  void OnBodyClick() { onClick.Raise(); }

  AUTHORED(Image, _resourceIcon);
  AUTHORED(Text, _resourceValue);
  AUTHORED(ButtonProxy, _addButton);
  AUTHORED(Button, _objectButton);
  OPTIONAL(Button, _tooltipButton);
  AUTHORED(QVSlicedFilledImage, _progress);
  OPTIONAL(SceneObject, _line);
  AUTHORED(GUIAnimationSetter, _animChangeResource);
  AUTHORED(GUIAnimationSetter, _animChangeText);
  AUTHORED(GUIAnimationSetter, _animWarning);
  SETTING(Color, _textColor);

  ResourceType _resourceType = ResourceType::defaultValue;
  std::optional<MiscType> _miscType;
  int64_t _value = 0, _limit = 0;
  bool _isShowingLimit = false, _isPlusActive = false;
};

}  // namespace gui
