#pragma once

#include "game/guild/BuildingDiffModel.h"
#include "gui/guild/GuildDialog.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace heroes_gui {
class WorkerAvatarView;
}

namespace guild_gui {

// A town building and its level. `hasDiscount`: the player's guild has chosen it as its goal, so members
// invest in it at a discount.
class GuildBuildingViewItem final : public BaseScrollElement {
 public:
  Event<> onSelected;
  void InitAsSelectable(const town::ITownBuilding& building, bool hasDiscount);
  void InitAsUnSelectable(const town::ITownBuilding& building, int32_t buildingLevel, bool hasDiscount);

 private:
  void OnCreated() override { _selectButton->AddClickListener(this, onSelected); }
  void Init(const town::ITownBuilding& building, int32_t level, bool hasDiscount, bool isSelectable);

  AUTHORED(Image, _background);
  SETTING(Ref<Sprite>, _targetSprite);
  SETTING(Ref<Sprite>, _otherSprite);
  AUTHORED(heroes_gui::WorkerAvatarView, _workerAvatar);
  AUTHORED(Text, _buildingName);
  AUTHORED(Text, _buildingLevel);
  AUTHORED(SceneObject, _discountBadge);
  AUTHORED(SceneObject, _radioButton);
  AUTHORED(SceneObject, _tick);
  AUTHORED(ButtonProxy, _selectButton);
};

// All members' investments count for the player's town buildings. The level of the building in this row would
// change if a member left, or if the player joined another guild.
class BuildingDiffViewItem final : public BaseScrollElement {
 public:
  static constexpr char LoadPath[] = "Views/CarouselItems/BuildingDiffItemView";
  void SetModel(const BuildingDiffModel& model);

 private:
  AUTHORED(heroes_gui::WorkerAvatarView, _workerAvatar);
  AUTHORED(Text, _buildingName);
  AUTHORED(Image, _arrow);
  SETTING(Ref<Sprite>, _gainSprite);
  SETTING(Ref<Sprite>, _lossSprite);
};

}  // namespace guild_gui
