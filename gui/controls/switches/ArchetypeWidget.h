#pragma once

#include <string>
#include <vector>

#include "engine/ui/UIElement.h"
#include "gui/controls/ButtonLockReasons.h"
#include "libs/base/Event.h"

namespace engine {
class Text;
}

namespace gui {

class ButtonProxy;
class SelectedTab;

// A tab that is identified by a number.
class SelectableButton : public UIElement {
 public:
  Event<int> OnSelectButton;  // raised with the button's Id
  int Id = 0;

  void Init(int id) { Id = id; }
  void Select(int selectedIndex, int order, int maxCount);
  void Lock(ButtonLockReasons reason);
  const Ref<ButtonProxy>& button() const { return _button; }
  Transform& buttonTransform() const;

 protected:
  void Created() override;
  virtual void SelectImplementation(int selectedIndex, int order, int maxCount) {}

 private:
  AUTHORED(SelectedTab, _selectedTab);
  AUTHORED(ButtonProxy, _button);
};

// A tab with a title. In templates it is `numberedTab`.
class SelectArchetypeButton final : public SelectableButton {
 public:
  void Init(int id, const std::string& title);  // if `title` is empty, the template's title stays
  void SetLockButton(bool active);

 private:
  AUTHORED(Text, _title);
};

// A row of tabs, numbered from 0. It doesn't remember which tab is selected.
class ArchetypeWidget final : public UIElement {
 public:
  Event<int> OnSelectArchetype;

  void Init(const std::vector<std::string>& titles = {});
  // Does the same as a tap: the listeners are called.
  void SelectArchetype(int id);
  void SetLockButton(int buttonIndex, bool active) {
    _buttons.at(size_t(buttonIndex))->SetLockButton(active);
  }

 private:
  AUTHORED_LIST(SelectArchetypeButton, _buttons, 2);
};

}  // namespace gui
