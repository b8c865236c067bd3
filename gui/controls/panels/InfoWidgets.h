#pragma once

#include <functional>

#include "engine/ui/UIElement.h"
#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Button;
class CanvasGroup;
class Image;
class Text;
}  // namespace engine

namespace gui {

// A stat's icon and value in a list of them. The kit has it as `infoProperty`.
class InfoPropertyView final : public UIElement {
 public:
  void SetProperty(const std::string& icon, std::string_view value, Delegate<> onClick = {});

 private:
  void Created() override;
  void OnClick() { Delegate<>{_onClick}(); }

  AUTHORED(Image, _icon);
  AUTHORED(Text, _propValue);
  OPTIONAL(Button, _tooltipButton);
  Delegate<> _onClick;
};

// Any icon with a text beside it. The kit has it as `param`.
class ParamWidget : public UIElement {
 public:
  void SetIcon(const std::string& iconPath);
  void SetResourceIcon(const std::string& icon);
  void SetValue(std::string valueText);

 protected:
  const Ref<Text>& text() const { return _text; }

 private:
  AUTHORED(Image, _icon);
  AUTHORED(Text, _text);
};

// The number of free slots, at the corner of a button. Its owner says when to count again. The kit has it as
// `slotCounter`.
class SlotCounterView final : public UIElement {
 public:
  void Init(std::function<int()> getSlotCountFunc) { _getSlotCountFunc = std::move(getSlotCountFunc); }
  void SetVisibilityRule(std::function<bool()> rule) { _visibilityRuleFunc = std::move(rule); }
  void UpdateCounter();
  void Clear();
  bool isVisible() const;

 private:
  AUTHORED(Text, _slotCount);
  AUTHORED(CanvasGroup, _slotCountGroup);
  std::function<int()> _getSlotCountFunc;
  std::function<bool()> _visibilityRuleFunc;
};

}  // namespace gui
