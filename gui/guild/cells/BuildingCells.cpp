/*
 * Fills two kinds of row for town buildings: one with a level and an optional discount, and one
 * for a level that would change. The two public methods of the first row share Init, but differ in
 * the source of the level and in how the worker's avatar is set up. Init sets each part for both
 * cases, so a row filled again keeps nothing of its earlier state.
 */
#include "gui/guild/cells/BuildingCells.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/SetShown.h"
#include "gui/heroes/widgets/WorkerAvatarView.h"
#include "gui/localisation/Texts.h"

namespace guild_gui {

void GuildBuildingViewItem::InitAsSelectable(const town::ITownBuilding& building, bool hasDiscount) {
  Init(building, building.level(), hasDiscount, true);
  _workerAvatar->Init(building, false);
}

void GuildBuildingViewItem::InitAsUnSelectable(const town::ITownBuilding& building, int32_t buildingLevel,
                                               bool hasDiscount) {
  Init(building, buildingLevel, hasDiscount, false);
  _workerAvatar->InitOtherPlayer(building, buildingLevel);
}

void GuildBuildingViewItem::Init(const town::ITownBuilding& building, int32_t level, bool hasDiscount,
                                 bool isSelectable) {
  _background->SetSprite(hasDiscount ? _targetSprite : _otherSprite);
  _buildingName->SetText(Localized(LocalizationUtils::GetBuildingTitleKey(building.ident())));
  _buildingLevel->SetText(std::to_string(level));
  SetShown(_discountBadge, hasDiscount);
  SetShown(_tick, hasDiscount);
  SetShown(_radioButton, isSelectable);
  SetShown(_selectButton, isSelectable);
}

void BuildingDiffViewItem::SetModel(const BuildingDiffModel& model) {
  _workerAvatar->InitOtherPlayer(*model.building, model.newLevel);
  // Exactly one of the two flags is true, and the arrow follows the same test, so a change that
  // isn't positive appears as a loss.
  _workerAvatar->ShowLevel(model.isPositive(), !model.isPositive());
  _buildingName->SetText(Localized(LocalizationUtils::GetBuildingTitleKey(model.building->ident())));
  _arrow->SetSprite(model.isPositive() ? _gainSprite : _lossSprite);
}

}  // namespace guild_gui
