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

// The two rows of tabs of the blueprints. The selected tabs are saved on the device.
class BlueprintWindowSortButtonPresenter final : public Tracked {
 public:
  explicit BlueprintWindowSortButtonPresenter(ILocalUserSettings& settings) : _settings(settings) {}

  Event<const std::string&> OnClickSortButton;  // raised with the tab of the lower row

  // Makes the tabs, and selects those that were open the last time.
  void Init(const Ref<SceneObject>& mainParent, const Ref<SceneObject>& subParent);
  // Selects a subtype and the tab above it.
  void SelectSubtype(const std::string& subtype);

 private:
  void OnMainTab(const std::string& filter);
  void ClickSelectFilter(const std::string& filter, std::string subTab);
  void SelectElement(const std::string& selectItemId);

  ILocalUserSettings& _settings;
  // The open tab. It isn't read from the settings, because a tutorial may change the saved tab for the next
  // time.
  std::string _tab;
  std::vector<Ref<ISortButton>> _sortButtonList, _subTypeButtonList;
};

}  // namespace craft_gui
