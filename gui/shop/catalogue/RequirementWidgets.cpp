/*
 * Chooses a widget class by the requirement's type, loads it under an anchor and fills in its
 * texts. LoadRequirementWidget picks the class, LoadWidget loads and initialises it, and the
 * class's Init reads the requirement's goal or item. UnlockedGridLine reads the player's level
 * once in Init, so a later change of level needs another call of SetLvl.
 */
#include "gui/shop/catalogue/RequirementWidgets.h"

#include "core/container/LazyInjection.h"
#include "engine/ui/Text.h"
#include "game/data/Requirement.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "gui/core/IGUILoader.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"
#include "libs/logging/CustomLog.h"

namespace shop_gui {
namespace {

// The asset's path is built from the class name, so a widget class and its asset must be renamed
// together. Returns null without logging if the loader gives no widget, so callers must check for
// it.
template <class T>
Ref<RequirementWidget> LoadWidget(const Requirement& requirement, const Ref<SceneObject>& anchor) {
  Ref<T> widget =
      LazyInjection<IGUILoader>()->LoadWidget<T>(anchor, Format("ShopBuilder/{0}", NameOfType<T>()));
  if (widget) widget->Init(requirement);
  return widget;
}

}  // namespace

void UnlockedGridLine::Init(const Requirement& requirement) {
  SetLvl(requirement.goal, LazyInjection<player::IPlayerManager>()->GetPlayer().level());
}

void UnlockedGridLine::SetLvl(int32_t needLvl, int32_t currentLvl) {
  _lvl->SetText(std::to_string(needLvl));
  _goal->SetText(Format("{0}/{1}", currentLvl, needLvl));
  // The casts keep the fraction: level 3 of 12 gives 0.25, where integer division would give 0. A
  // goal of 0 or less counts as reached, which also avoids a division by zero.
  _progress->SetProgress(needLvl > 0 ? float(currentLvl) / float(needLvl) : 1);
}

void BuildingAvailableReqWidget::Init(const Requirement& buildingReq) {
  _buildingName->SetText(Localized(LocalizationUtils::GetBuildingTitleKey(buildingReq.item)));
}

void BuildingLevelReqWidget::Init(const Requirement& buildingReq) {
  BuildingAvailableReqWidget::Init(buildingReq);
  _levelText->SetText(Localized("gui/window/blueprint/requirement/crafter/level", buildingReq.goal));
}

void GeneralTextReqWidget::Init(const Requirement& requirement) {
  // Types other than marker get the quest text, so a new type sent here needs its own branch.
  _reqText->SetText(Localized(requirement.type == RequirementType::marker
                                  ? "gui/general/requirment/marker_exist"
                                  : "gui/general/requirment/quest_complete"));
}

Ref<RequirementWidget> ShopBuilderWidgetsHelper::LoadRequirementWidget(const Requirement& requirement,
                                                                       const Ref<SceneObject>& anchor) {
  switch (requirement.type) {
    case RequirementType::player_level:
      return LoadWidget<UnlockedGridLine>(requirement, anchor);
    case RequirementType::building_level:
      return LoadWidget<BuildingLevelReqWidget>(requirement, anchor);
    case RequirementType::building_available:
      return LoadWidget<BuildingAvailableReqWidget>(requirement, anchor);
    case RequirementType::quest_status_complete:
    case RequirementType::marker:
      return LoadWidget<GeneralTextReqWidget>(requirement, anchor);
    default:
      CustomLog::LogError(Format("Unexpected req:: {0}", requirement.type));
      return nullptr;
  }
}

}  // namespace shop_gui
