#pragma once

#include <map>
#include <string>

namespace craft {
class IBlueprintManager;
}

namespace craft_gui {

// Tells which tabs in the list of blueprints have entries. "All" and its sub-tabs always count as filled.
class BlueprintFilterItemsCountService {
 public:
  explicit BlueprintFilterItemsCountService(const craft::IBlueprintManager& blueprintManager)
      : _blueprintManager(blueprintManager) {}

  void UpdateItemsCountData();
  // For an unknown tab, these log an error and return false.
  bool HasItems(const std::string& filter) const;
  bool HasItemsByFilter(const std::string& filter) const;
  bool HasItemsBySubFilter(const std::string& subfilter) const;

 private:
  const craft::IBlueprintManager& _blueprintManager;
  std::map<std::string, size_t, std::less<>> _itemsCount;
};

}  // namespace craft_gui
