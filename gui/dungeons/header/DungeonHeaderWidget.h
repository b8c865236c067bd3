#pragma once

#include "gui/controls/GUISettings.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/dungeons/header/DungeonHazardWidget.h"
namespace gui {
class SlotCounterView;
}

namespace dungeons_gui {

class DungeonSkillHeaderWidget;

// The header above a room's map, before a run and in its replay: the destination, the team's skill, the
// hazards and the booster. In templates it is `dungeonHeader`.
class DungeonHeaderWidget final : public UIElement {
 public:
  Event<> onAddConsumableClick;

  void InitTitleAndDescriptionOnly(const std::string& roomGroup, const std::string& dungeonIdent,
                                   int32_t dungeonLevel);
  void InitDescription(const std::string& dungeonIdent, int32_t dungeonLevel);

  // ---- the booster. `getConsumableCountFunc` returns how many boosters the player has.
  void InitSelectableBuff(std::function<int()> getConsumableCountFunc);
  void SelectConsumableItem(const MiscItemTemplate& miscItem);
  void UnSelectConsumableItem() { ShowBooster(false); }
  bool consumableSelected() const { return _consumableSelected; }

  // ---- the skill
  void ShowSkillRootVisible(bool isVisible);
  void SetSkillInfo(const heroes::CharacterSkill& skill);
  void RemoveSkillInfo();

  // ---- hazards
  void SetEffects(std::span<const HazardTemplate* const> hazards, const HazardTest& hasHazardFunc,
                  const HazardCount& getCompatibleHeroCount, bool showHazardTooltip);
  void UpdateEffects(const HazardTest& hasHazardFunc) { _hazards->Update(hasHazardFunc); }
  // Shows `hazard` as blocked. The text that counts the blocked hazards isn't updated.
  void DisableEffect(const HazardTemplate& hazard);
  int32_t GetActiveHazardCount() const;

  void RefreshSafeZone(int indentSize);

 private:
  void Created() override;
  void ShowBooster(bool isSelected);

  AUTHORED(Text, _title);
  AUTHORED(Text, _dungeonName);
  AUTHORED(Text, _dungeonLevel);
  AUTHORED(DungeonSkillHeaderWidget, _skillHeader);
  AUTHORED(DungeonHazardsRow, _hazards);
  SETTING(std::vector<Ref<RectTransform>>, _safeZoneContent);

  // A template has either all of these parts for the booster, or none.
  OPTIONAL(ButtonProxy, _boosterButton);
  OPTIONAL(Image, _boosterBack);
  OPTIONAL(SlotCounterView, _boosterCounter);
  OPTIONAL(SceneObject, _boosterPlus);
  OPTIONAL(Image, _currentBooster);
  OPTIONAL(GUIAnimationSetter, _boosterAnimation);
  OPTIONAL(Text, _boostTitle);
  SETTING(Color, _notSelectedColor, Rgb(0xB8A39D));
  SETTING(Color, _selectedColor, Rgb(0xB8FF72));
  SETTING(Ref<Sprite>, _notSelectedBack);
  SETTING(Ref<Sprite>, _selectedBack);

  std::string _roomGroup;
  bool _consumableSelected = false;
};

}  // namespace dungeons_gui
