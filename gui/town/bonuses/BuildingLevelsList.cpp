/*
 * Fills the list of a building's levels, with one row for each level in the building's template.
 * LevelsOf builds the row models and sorts them. SetModel styles a row by comparing its level with
 * the building's current one, then ShowBonuses picks the bonus widgets by the building's type.
 * GetWidget supplies these widgets and keeps the one that a slot already holds if its type fits.
 * The Init methods here take their numbers from the functions in BuildingLevelInfo.
 */
#include "gui/town/bonuses/BuildingLevelsList.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/player/IIndustryLibrary.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/player/workers/Worker.h"
#include "game/town/viewmodels/TownBuildingViewModel.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/town/bonuses/BonusWidgets.h"

namespace town_gui {

namespace {

int32_t OpeningLevelOf(const std::string& factory) {
  return LazyInjection<player::IIndustriesService>()->GetRequirementBuildingLevel(factory);
}

std::string LevelText(int64_t level) {
  return Format("{0} {1}", Localized("gui/window/guild_info/level"), level);
}

// For buildings that raise the guild's size or the heroes' highest level: shows the bonus's icon and name,
// and returns its value at `level`, if known.
std::optional<double> ShowCounted(const ITownBuilding& building, int32_t level, const Ref<Image>& icon,
                                  Text& description) {
  GOUtils::LoadAddressableIcon(icon, building.template_().client.buy_building_icon_1);
  description.SetText(Localized(Format("building/{0}/level_bonus", building.ident())));
  // `here` may come from a lower level, as the search goes downward, and is empty below the first
  // level with a buff.
  const LevelInfo here = ExtractLevelInfo(building, level);
  // The next level's buff is asked first, so that the kind of bonus is known even before the
  // building has its first buff. If the first buff comes at level 2, the row for level 1 still
  // shows the player's unbuffed value.
  const double original = GetOriginalValue(ExtractLevelInfo(building, level + 1), here);
  // Without a buff and with an original value of 0, nothing is known about the bonus, and the
  // caller chooses what to show instead.
  return here || original != 0 ? std::optional(BuffedValue(original, here)) : std::nullopt;
}

}  // namespace

void FactoryBonusHistoryWidget::Init(const ITownBuilding& building, const IndustryFactory& factory,
                                     int32_t level) {
  // The icon and name belong to the resource that the factory makes, not to the factory.
  GUIConstants::LoadResourceSprite(_mainIcon, factory.resource);
  _description->SetText(Localized(LocalizationUtils::GetResourceNameKey(factory.resource)));
  const bool opensNext = OpeningLevelOf(factory.name) == level + 1;
  _subIcon->SetActive(!opensNext);
  _value->SetText(opensNext ? Localized("building/unlock/factory")
                            : Localized("building/resource_per_min",
                                        PerMinute(ProductionTimeAt(building, level, factory))));
}

void MasterBonusHistoryWidget::Init(const ITownBuilding& building, int32_t level) {
  const player::Worker* worker = WorkerOf(building);
  // A kept widget may have been hidden by an earlier call, and GetWidget activates just the slot
  // around it. So this line must also switch the widget on again when there is a worker.
  object().SetActive(worker);
  if (!worker) return;
  GUIConstants::LoadWorkerIcon(_masterIcon, worker->ident());
  _description->SetText(Localized("building/worker_mechanic/level_bonus"));
  _value->SetText(LevelText(WorkerLevelCap(*worker, level)));
}

void BootCampBonusHistoryWidget::Init(const ITownBuilding& building, int32_t level) {
  // The value is a double and is rounded to a whole level. If it is unknown, the building's own
  // level for this row is shown.
  _value->SetText(
      LevelText(std::lround(ShowCounted(building, level, _mainIcon, *_description).value_or(level))));
}

void ClanBonusHistoryWidget::Init(const ITownBuilding& building, int32_t level) {
  _value->SetText(Localized("gui/window/bonus_history/clan_limit",
                            ShowCounted(building, level, _mainIcon, *_description).value_or(0)));
}

// ---- the rows of the list

void BuildingBonusHistoryViewItem::SetModel(const BuildingLevelViewModel& model) {
  const int32_t next = model.building->level() + 1;
  _background->SetSprite(model.level == next  ? _currentLevelSprite
                         : model.level < next ? _pastLevelSprite
                                              : _futureLevelSprite);
  _check->SetActive(model.level < next);
  _levelGroup->SetActive(model.level >= next);
  _contentCanvasGroup->SetAlpha(model.level > next ? _futureLevelAlpha : 1);
  _levelText->SetText(std::to_string(model.level));
  // A row can be filled again with another model, so every slot is hidden first. GetWidget
  // switches on those that the new model needs.
  for (const Ref<SceneObject>& slot : _slots) slot->SetActive(false);
  ShowBonuses(model);
}

void BuildingBonusHistoryViewItem::ShowBonuses(const BuildingLevelViewModel& model) {
  const ITownBuilding& building = *model.building;
  switch (building.type()) {
    using enum TownBuildingTemplate::Type;
    case factory:
      // The slot has the same index as the factory. A factory that the library doesn't know is
      // skipped and leaves its slot hidden.
      for (size_t i = 0; i < model.factories.size(); ++i)
        if (const IndustryFactory* data = LazyInjection<IIndustryLibrary>()->TryGetValue(model.factories[i]))
          GetWidget<FactoryBonusHistoryWidget>(i).Init(building, *data, model.level);
      return;
    case worker:
      return GetWidget<MasterBonusHistoryWidget>(0).Init(building, model.level);
    case clan:
      return GetWidget<ClanBonusHistoryWidget>(0).Init(building, model.level);
    case special:
      // The preview format is tested before the ident, so a special building with delta values
      // gets the general widget even if it is the boot camp. A special building that matches
      // neither test shows no bonus.
      if (building.template_().client.level_preview_format ==
          TownBuildingTemplate::LevelPreviewFormat::delta_values)
        return GetWidget<DeltaValueBonusHistoryWidget>(0).Init(building, model.level);
      if (building.ident() == ITownBuilding::BOOT_CAMP_NAME)
        GetWidget<BootCampBonusHistoryWidget>(0).Init(building, model.level);
      return;
    case unknown:
      return;
  }
}

// Returns the slot's widget of the requested type, creating it if necessary. The slot becomes
// visible, but the caller still has to call Init, as a kept widget shows its old content.
template <class Widget>
Widget& BuildingBonusHistoryViewItem::GetWidget(size_t slot) {
  MakeAsMany(_slots, slot + 1);
  _slots[slot]->SetActive(true);
  Ref<SceneObject> kept = _slots[slot]->child(0);
  // A widget left from another type of building can't be reused. It has to go at once, because the
  // next test relies on `kept` being empty afterwards.
  if (kept && !kept->Get<Widget>()) kept->DestroyNow();
  if (!kept)
    kept = TheTemplates()
               .Find(Format("GUI/GUIWidget/HistoryBonusWidgets/{0}", NameOfType<Widget>()))
               ->Copy(_slots[slot]);
  return *kept->Get<Widget>();
}

void BuildingUpgradesListWidgetPresenter::Show(const TownBuildingViewModel& viewModel) {
  _rows.Show(LevelsOf(viewModel), viewModel.townBuilding()->ident());
}

std::vector<BuildingLevelViewModel> BuildingUpgradesListWidgetPresenter::LevelsOf(
    const TownBuildingViewModel& viewModel) {
  std::vector<BuildingLevelViewModel> rows;
  for (const auto& [level, data] : viewModel.townBuilding()->template_().levels) {
    // `row` refers into the vector and is valid just until the next emplace_back, which is why it
    // is completed within this pass of the loop.
    BuildingLevelViewModel& row = rows.emplace_back(BuildingLevelViewModel{viewModel.townBuilding(), level});
    for (const std::string& factory : row.building->factories())
      if (level >= OpeningLevelOf(factory)) row.factories.push_back(factory);
  }
  // The rows must ascend whatever order the template's levels are stored in.
  std::ranges::sort(rows, {}, &BuildingLevelViewModel::level);
  return rows;
}

}  // namespace town_gui
