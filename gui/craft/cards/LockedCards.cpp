/*
 * Fills the cards of blueprints that can't be crafted yet, and the small cards of a worker's list.
 * The work is done in CustomInit, which the base class calls at the end of Init, when blueprint()
 * is already set. The locked cards are greyed out and tell what is missing: a crafter's level,
 * crafts of another blueprint, or city tasks.
 */
#include "gui/craft/cards/LockedCards.h"

#include "core/container/LazyInjection.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/Grayscaler.h"

namespace craft_gui {

namespace {

// Writes into `label` which crafter the blueprint requires, and at which level. Returns this requirement, or
// null if the blueprint has none.
const Requirement* TellOfCrafter(Text& label, std::string_view key, const BlueprintItem& blueprint) {
  // The label is left unchanged here, and the null result keeps BlueprintItemLockView from loading
  // a worker icon.
  if (blueprint.requirements().empty()) return nullptr;
  const Requirement& crafter = blueprint.requirements().front();
  // The inner lookup finds the crafter's name, which then goes with the level into the text of
  // `key`. An item "smith" with goal 5 is looked up as "worker/smith/name".
  label.SetText(Localized(key, Localized(Format("worker/{0}/name", crafter.item)), crafter.goal));
  return &crafter;
}

}  // namespace

void BlueprintItemLockView::CustomInit(const BlueprintItemData&) {
  _clickButton->SetLock(ButtonLockReasons::required_master_with_higher_level, true);
  _grayscaler->SetGrayscaleMode(true, true);
  if (const Requirement* crafter = TellOfCrafter(*_reqLockText, ReqMaster, *blueprint()))
    GUIConstants::LoadWorkerIcon(_workerIcon, crafter->item);
}

void BlueprintItemPreview::CustomInit(const BlueprintItemData& data) {
  // Each way to unlock the blueprint has its own BlueprintItem. The card shows the way that has the card's
  // BlueprintItem, or else the first way.
  IBlueprintManager::BlueprintPreview way;
  // If ways A, B and C share the ident and the card holds B's item, A is taken first, B replaces
  // it, and C is passed over because a way is already set. If nothing is found, `way` stays empty
  // and the card asks for city tasks.
  if (auto* previews = LazyInjection<IBlueprintManager>()->previewUnlockedBp().Find(data.product.subtype))
    for (const auto& preview : *previews)
      if (preview.unlockedBp == blueprint() ||
          (!way.unlockedBp && preview.unlockedBp->ident() == blueprint()->ident()))
        way = preview;
  bool takesCrafts = way.reqBp != nullptr;
  // Both reasons are set, one on and one off, so that a reused card doesn't keep the lock of its
  // previous blueprint.
  _clickButton->SetLock(ButtonLockReasons::craft_more_items, takesCrafts);
  _clickButton->SetLock(ButtonLockReasons::perform_city_tasks, !takesCrafts);
  SetShown(_footer, takesCrafts);
  SetShown(_reqLockText, !takesCrafts);
  if (takesCrafts) {
    ProductLook other = ProductLook::Of(way.reqBp->template_());
    GOUtils::LoadAddressableIcon(_icon, other.icon, {.isPool = true});
    _itemCount->SetText(other.title);
    _customProgressBar->SetProgress(way.reqBp->GetTotalProductionCount(), way.qoal);
  } else {
    _reqLockText->SetText(Localized(PerformCityTasksMessage));
  }
  _grayscaler->SetGrayscaleMode(true, true);
}

void BlueprintWorkerBaseView::InitWorker(const BlueprintItemData& data) {
  // Goes first, because it sets the blueprint read below. It also runs CustomInit, so a
  // BlueprintItemLockMiniView is grey and labelled before its backgrounds are chosen.
  Init(data);
  bool isUpgradable = blueprint()->template_().isUpgradable();
  _background->SetSprite(isUpgradable ? _upgradableSprite : _purchasedSprite);
  _levelBackground->SetSprite(isUpgradable ? _upgradableLevelSprite : _normalLevelSprite);
}

void BlueprintItemLockMiniView::CustomInit(const BlueprintItemData&) {
  _grayscaler->SetGrayscaleMode(true, true);
  // ReqMaster is this class's own key, with a different text from the one in
  // BlueprintItemLockView.
  TellOfCrafter(*_reqLockText, ReqMaster, *blueprint());
}

}  // namespace craft_gui
