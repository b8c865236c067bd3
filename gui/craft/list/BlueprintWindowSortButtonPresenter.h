#pragma once

#include <string>
#include <vector>

#include "libs/base/Event.h"
#include "libs/base/Ref.h"

namespace core {
class ILocalUserSettings;
}
namespace engine {
class SceneObject;
}
namespace gui {
class ISortButton;
}

namespace craft_gui {

// Controls the two rows of tabs in BlueprintWindow. The selected tabs are saved on the device.
class BlueprintWindowSortButtonPresenter final : public Tracked {
 public:
  explicit BlueprintWindowSortButtonPresenter(ILocalUserSettings& settings) : _settings(settings) {}

  Event<const std::string&> OnClickSortButton;  // raised with the selected tab of the lower row

  // Makes the tabs, and selects the tabs that are saved in the settings.
  void Init(const Ref<SceneObject>& mainParent, const Ref<SceneObject>& subParent);
  // Selects a subtype in the lower row, and its tab in the upper row.
  void SelectSubtype(const std::string& subtype);

 private:
  void OnMainTab(const std::string& filter);
  void ClickSelectFilter(const std::string& filter, std::string subTab);
  void SelectElement(const std::string& selectItemId);

  ILocalUserSettings& _settings;
  // The selected upper tab. The settings may have another one, saved by a tutorial for the next Init.
  std::string _tab;
  std::vector<Ref<ISortButton>> _sortButtonList, _subTypeButtonList;
};

}  // namespace craft_gui
