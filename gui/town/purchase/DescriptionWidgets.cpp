/*
 * Fills the panel that tells a player what a building offers. BuyBuildingWidget hides its children
 * and then shows one of three widgets by the building's type: a blueprint for a worker, resource
 * slots for a factory, and two icons with a text for the rest. Each of the three sets the worker's
 * profession and takes its other content from the building's template, or from the industries
 * service in the case of a factory. ResourceSlotItem then draws one factory as available or
 * locked.
 */
#include "gui/town/purchase/DescriptionWidgets.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/player/industries/IIndustriesService.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/town/bonuses/BonusWidgets.h"
#include "libs/logging/CustomLog.h"

namespace town_gui {

namespace {

std::string ProfessionOf(const ITownBuilding& building) {
  return Localized(Format("building/{0}/worker_profession", building.ident()));
}

// The arguments of Format are in the order of its placeholders, which differs from the order of
// this function's parameters.
std::string Styled(std::string_view text, std::string_view color, int size) {
  return Format("<size={0}><color={1}>{2}</color></size>", size, color, text);
}

}  // namespace

void ResourceSlotItem::Init(const player::IResourceFactory& factory) {
  std::vector<Requirement> unmet;
  // `unmet` receives the requirements that still block production. It is read below when the
  // resource is locked, to name the missing level.
  const bool isAvailable = factory.IsProductionAvailable(unmet);
  GUIConstants::LoadResourceSprite(_icon, factory.resourceType());
  _icon->SetAlpha(isAvailable ? 1 : 0.5f);
  _lockIcon->SetActive(!isAvailable);
  const std::string name = Localized(LocalizationUtils::GetResourceNameKey(factory.resourceType()));
  if (isAvailable) return _multiDescription->SetText(Styled(name, "#E2CBC4", 42));

  // Only a missing building level can be explained to the player. If production is blocked by
  // something else, this is logged, and the slot stays locked with an empty second line.
  auto level = std::ranges::find(unmet, RequirementType::building_level, &Requirement::type);
  if (level == unmet.end()) CustomLog::Log("Unexpected req");
  _multiDescription->SetText(
      Styled(name, "#817471", 42) + "\n" +
      Styled(level == unmet.end() ? "" : LocalizationUtils::LocalizeGeneralLevelReq(&*level), "#8F8B87", 36));
}

void FactoryDescriptionWidget::Init(const ITownBuilding& building) {
  _workerProf->SetText(ProfessionOf(building));
  LazyInjection<player::IIndustriesService> industries;
  const std::vector<std::string> ids = industries->GetBuildingFactories(building.ident());
  MakeAsMany(_resourcesSlotViews, ids.size());
  // The loop below stops at the smaller of the two counts: with 3 factories and 2 views, an error
  // is logged and the third factory is left out. An id for which the service has no factory is
  // skipped, and its slot isn't filled.
  if (ids.size() > _resourcesSlotViews.size()) CustomLog::LogError("Not enough slots");
  for (size_t i = 0; i < std::min(ids.size(), _resourcesSlotViews.size()); ++i)
    if (const player::IResourceFactory* factory = industries->GetFactory(ids[i]))
      Shown(_resourcesSlotViews[i]).Init(*factory);
}

void WorkerDescriptionWidget::Init(const ITownBuilding& building) {
  _workerProf->SetText(ProfessionOf(building));
  SubtypeWidget::Show(_subtypeWidgets, WorkerOf(building));
  const std::vector<Reward>& rewards = building.template_().unlock_rewards;
  // The first blueprint among the rewards supplies both icon and name; further ones aren't shown.
  // Without any, the profession and subtype set above remain, and the blueprint fields keep their
  // earlier content.
  auto blueprint = std::ranges::find(rewards, RewardType::unlock_blueprint, &Reward::type);
  if (blueprint == rewards.end()) return CustomLog::LogError(Format("{0} not supported", building.ident()));
  GUIConstants::LoadRewardSprite(_blueprintItemIcon, blueprint->type, blueprint->item);
  _blueprintItemName->SetText(Localized(LocalizationUtils::GetRewardNameKey(*blueprint)));
}

void SpecialDescriptionWidget::Init(const ITownBuilding& building) {
  const TownBuildingTemplate::ClientData& client = building.template_().client;
  GOUtils::LoadAddressableIcon(_icon1Image, client.buy_building_icon_1);
  GOUtils::LoadAddressableIcon(_icon2Image, client.buy_building_icon_2);
  _workerProf->SetText(ProfessionOf(building));
  // Shows the text of the building's bonus or, if that has a placeholder for a number, the building's
  // description.
  const std::string bonus = Localized(client.bonus_format);
  // The description replaces the bonus because no number is at hand here to fill the placeholder.
  _description->SetText(bonus.find("{0}") == bonus.npos
                            ? bonus
                            : Localized(LocalizationUtils::GetBuildingDescriptionKey(building.ident())));
}

void BuyBuildingWidget::Init(const ITownBuilding& building) {
  using Type = TownBuildingTemplate::Type;
  // Clears what an earlier Init has shown; otherwise two descriptions could be visible after a
  // change of building type.
  for (const Ref<SceneObject>& widget : object().children()) widget->SetActive(false);
  // After this error the widget stays empty, since its children are already hidden.
  if (building.type() == Type::unknown)
    return CustomLog::LogError(Format("Unexpected building.template.type: {0}", building.type()));
  if (building.type() == Type::worker) return Shown(_workerDescriptionWidget).Init(building);
  if (building.type() == Type::factory) return Shown(_factoryDescriptionWidget).Init(building);
  // Takes every remaining type, so a newly added one gets the special description unless it has a
  // branch above.
  Shown(_specialDescriptionWidget).Init(building);
}

}  // namespace town_gui
