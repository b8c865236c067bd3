/*
 * Builds and runs the popup that explains one siege effect. The presenter looks the effect up by
 * building, or takes the one on trade, and hands the window a filled Effect before showing it. A
 * sequence that repeats every second then asks the manager for the time left, and closes the
 * window when there is none. The window doesn't know the manager: its pay buttons raise events,
 * which the presenter turns into cancelling the debuff.
 */
#include "gui/towndefence/buffs/BuffPopupWindow.h"

#include "core/commands/time/TimeUtils.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/town/ITownBuildingsLibrary.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/town/ITownBuilding.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/SetShown.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/prices/BuyButton.h"
#include "libs/base/Numbers.h"
#include "libs/logging/CustomLog.h"

namespace towndefence_gui {

namespace {

using BuildingType = TownBuildingTemplate::Type;

template <class... Args>
std::string Words(const std::string& name, const Args&... args) {
  return Localized("gui/window/defence_buff/" + name, args...);
}

// Picks the text by the kind of effect, and the order of the tests matters: trade comes first
// because it has no building. A special building has a key of its own made from its ident, a
// worker's house gives "worker_debuff" or "worker_buff", and a factory with two resources gives
// "factory_buff_multiple" with both names filled in.
std::string MessageOf(const BuffPopupWindow::Effect& effect) {
  if (effect.buildingIdent.empty()) return Words("shop_buff");
  const std::string kind = effect.isBuff ? "_buff" : "_debuff";
  if (effect.buildingType == BuildingType::special) return Words(effect.buildingIdent + kind);
  if (effect.buildingType == BuildingType::worker) return Words("worker" + kind);

  // Reads the resource only when called, and the calls below come after the size test, so the
  // index is in range.
  auto name = [&](size_t index) { return Localized(Format("resource/{0}/name", effect.resources[index])); };
  if (effect.buildingType != BuildingType::factory)
    CustomLog::LogError("Don't has localisation for building " + effect.buildingIdent);
  else if (effect.resources.size() == 1)
    return Words("factory" + kind + "_single", name(0));
  else if (effect.resources.size() == 2)
    return Words("factory" + kind + "_multiple", name(0), name(1));
  else
    CustomLog::LogError("Unsupported resourcess count");
  // Reached after either error above; the window still opens, with an empty message.
  return "";
}

}  // namespace

void BuffPopupWindow::OnCreated() {
  _cancelButton->AddClickListener(this, &BuffPopupWindow::CancelHandle);
  // The event goes out before the window closes. The paid price isn't passed on, because the
  // presenter's listeners already hold the building and the kind of deal.
  _restoreSoft->onBuy.Add(this, [this](const PriceContainer&) {
    onRestoreSoft.Raise();
    Close();
  });
  _restoreHard->onBuy.Add(this, [this](const PriceContainer&) {
    onRestoreHard.Raise();
    Close();
  });
}

void BuffPopupWindow::Init(const Effect& effect) {
  const bool isTrade = effect.buildingIdent.empty();
  // Must be set before UpdateTimer and ShowIcons, which read this member to choose the title and
  // the arrow.
  _isBuff = effect.isBuff;
  SetShown(_cancelButton, _isBuff);
  SetShown(_restoreSoft, !_isBuff);
  SetShown(_restoreHard, !_isBuff);
  if (!_isBuff) {
    _restoreSoft->SetPrice(effect.softPrice, BuyActionType::Restore);
    _restoreHard->SetPrice(effect.hardPrice, BuyActionType::Restore);
  }
  _titleIcon->SetSprite(isTrade ? _tradeBuffSprite : _isBuff ? _buffSprite : _debuffSprite);
  UpdateTimer(effect.timeLeft);
  ShowIcons(effect);

  const ResourceColors& colors = GUIConstants::settings().resourceColors;
  // The sign comes from the kind of effect and not from the number, so a debuff of 15 and one of
  // -15 both read "-15%". The value is widened first because the absolute value of the smallest
  // int32 doesn't fit in an int32.
  _valueText->SetText(Format("{0}{1}%", _isBuff ? "+" : "-", std::abs(int64_t(effect.percent))));
  _valueText->SetColor(_isBuff ? colors.positiveColor : colors.negativeColor);
  _descriptionText->SetText(Words(isTrade   ? "description_shop_buff"
                                  : _isBuff ? "description_building_buff"
                                            : "description_building_debuff"));
  _message->SetText(MessageOf(effect));
}

// Slot 0 holds the building's own picture for special buildings and workers; otherwise each slot
// shows the resource with the same index. A factory with one resource fills slot 0 and hides slot
// 1. Resources beyond the last slot aren't shown.
void BuffPopupWindow::ShowIcons(const Effect& effect) {
  const bool isSpecial = effect.buildingType == BuildingType::special,
             isWorker = effect.buildingType == BuildingType::worker;
  const Ref<Sprite>& arrow = _isBuff ? _positiveEffect : _negativeEffect;
  for (size_t slot = 0; slot < _resourceIcons.size(); ++slot) {
    const bool isOwn = slot == 0 && (isSpecial || isWorker),
               hasResource = !isOwn && slot < effect.resources.size();
    SetShown(_resourceIcons[slot], isOwn || hasResource);
    // A worker's picture gets an arrow beside it. A special building doesn't, since its main icon
    // is either chosen by direction or is the arrow itself.
    SetShown(_effectIcons[slot], isOwn ? isWorker : hasResource);
    _effectIcons[slot]->SetSprite(arrow);
    if (hasResource) GUIConstants::LoadResourceSprite(_resourceIcons[slot], effect.resources[slot]);
  }
  // The loop loads no picture into slot 0 for these kinds, so it is filled here.
  if (isWorker)
    GOUtils::LoadAddressableIcon(_resourceIcons[0], "Content/Icons/Main menu/Craft");
  else if (isSpecial && effect.buildingIdent == town::ITownBuilding::BOOT_CAMP_NAME)
    GUIConstants::LoadDungeonUpdateSelfRewardIcon(_resourceIcons[0],
                                                  _isBuff ? "experience_up" : "experience_down");
  else if (isSpecial)
    _resourceIcons[0]->SetSprite(arrow);
}

void BuffPopupWindow::UpdateTimer(double timeLeft) {
  _title->SetText(Words(_isBuff ? "title_buff" : "title_debuff",
                        TimeUtils::ToTimeString(std::max(timeLeft, 0.0), false)));
}

// ---- BuffPopupWindowPresenter

void BuffPopupWindowPresenter::ShowTradeBuff() {
  // Show has already stored the empty ident, which makes CountDown follow the effect on trade as
  // well.
  const std::optional<double> timeLeft = _metaManager.GetPriceAmountEffect();
  if (!timeLeft) return CustomLog::LogError("Don't have price amount effect");
  _window = LoadWindow<BuffPopupWindow>();
  _window->InitAmountBuff(*timeLeft, ToInt32(_metaManager.GetBuffValue(ActionType::add_amount_modifier, "")));
  ShowAndCount();
}

void BuffPopupWindowPresenter::Show(const std::string& ident) {
  // Kept for CountDown, which has only this member to tell which effect the open window is about.
  _ident = ident;
  if (ident.empty()) return ShowTradeBuff();
  const auto effect = _metaManager.HasBuildingDefenceEffect(ident);
  const TownBuildingTemplate* building = _buildings[ident];
  // Both the effect and the building's template are needed below, so nothing opens if either is
  // missing.
  if (!effect || !building) return CustomLog::LogError("Building " + ident + " has not defence buff effect");

  _window = LoadWindow<BuffPopupWindow>();
  _window->Init({effect->isBuff, effect->timeLeft, ident, building->type,
                 _industries.GetBuildingResources(ident),
                 ToInt32(_metaManager.GetBuffValue(ActionType::spawn_buff, ident)),
                 _metaManager.GetDebuffPrice(ident, DealType::deal_soft),
                 _metaManager.GetDebuffPrice(ident, DealType::deal_hard)});
  // The ident is captured by copy, because the caller's string may be gone by the time the player
  // pays.
  _window->onRestoreSoft.Add(this, [this, ident] { _metaManager.CancelDebuff(ident, DealType::deal_soft); });
  _window->onRestoreHard.Add(this, [this, ident] { _metaManager.CancelDebuff(ident, DealType::deal_hard); });
  ShowAndCount();
}

void BuffPopupWindowPresenter::ShowAndCount() {
  _window->Show();
  // The first tick comes after one second, which leaves no gap because Init has already shown the
  // time. Unscaled time keeps the countdown going at its normal pace when the game's time scale
  // changes.
  Sequence(_window.get())
      .AppendInterval(1)
      .Append({this, &BuffPopupWindowPresenter::CountDown})
      .SetLoops(Endless)
      .SetUnscaled();
}

void BuffPopupWindowPresenter::CountDown() {
  // The time is asked for again on each tick instead of being counted down locally. An effect that
  // has ended early gives 0 too, and so closes the window.
  const auto effect = _metaManager.HasBuildingDefenceEffect(_ident);
  const double timeLeft = _ident.empty() ? _metaManager.GetPriceAmountEffect().value_or(0)
                          : effect       ? effect->timeLeft
                                         : 0;
  if (timeLeft > 0)
    _window->UpdateTimer(timeLeft);
  else if (!_window->isClosing())
    _window->Close();
}

}  // namespace towndefence_gui
