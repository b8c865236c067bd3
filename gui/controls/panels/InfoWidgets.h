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

// One stat in a list, with its icon and value. In templates it is `infoProperty`.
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

// Any icon with a text beside it. In templates it is `param`.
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

// A number at the corner of a button, such as that of free slots. 0 is hidden. Call UpdateCounter when the
// number may have changed. In templates it is `slotCounter`.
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
