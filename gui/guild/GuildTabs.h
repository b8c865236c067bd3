#pragma once

#include <vector>

#include "gui/controls/switches/SortButtonView.h"
#include "gui/localisation/Texts.h"

namespace guild_gui {

// A row of tabs, one for each value of an enumeration. The text key of a tab's title consists of `keys` and
// the value's name in lower case.
template <NamedEnum Tab>
class GuildTabs final : public Tracked {
 public:
  void Init(std::vector<Ref<SortButtonView>> buttons, std::string_view keys, Delegate<Tab> onSelect) {
    _buttons = std::move(buttons);
    _onSelect = std::move(onSelect);
    for (Tab tab : EnumValues<Tab>()) {
      button(tab).InitGeneral(NameOf(tab), Localized(std::string(keys) + ToLower(NameOf(tab))), "", true);
      button(tab).onClickSortButton.Add(this, [this, tab](const std::string&) { Select(tab); });
    }
    Select(Tab());
  }
  void Select(Tab tab) {
    _selected = tab;
    int count = int(_buttons.size());
    for (int index = 0; index < count; ++index)
      _buttons[size_t(index)]->SetSelected(int(tab), index, count - 1);
    _onSelect(tab);
  }
  Tab selected() const { return _selected; }
  SortButtonView& button(Tab tab) const { return *_buttons.at(size_t(tab)); }

 private:
  std::vector<Ref<SortButtonView>> _buttons;
  Delegate<Tab> _onSelect;
  Tab _selected = {};
};

}  // namespace guild_gui
