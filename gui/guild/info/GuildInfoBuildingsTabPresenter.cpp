/*
 * Fills the buildings carousel of the guild window and the footer that goes with it. Initialise
 * has to run first, because Refresh does nothing without a window. ShowMyClanBuildings and
 * ShowClanBuildings then set whose levels are shown and call Refresh, which orders the buildings
 * and hands them to the carousel, where Fill sets up the rows. Changes of the cooldown, a rank or
 * the discount lead back to Refresh, while the progress of a timer updates just the footer.
 */
#include "gui/guild/info/GuildInfoBuildingsTabPresenter.h"

#include <algorithm>

#include "core/commands/time/TimeUtils.h"
#include "core/commands/time/Timer.h"
#include "game/guild/GuildDataWrapper.h"
#include "game/guild/GuildHelper.h"
#include "game/guild/GuildTargetBuildingDiscountData.h"
#include "game/town/ITownBuildingsService.h"
#include "gui/guild/info/GuildInfoWindow.h"
#include "gui/town/BuildingDiscountConfirmationPresenter.h"
#include "libs/logging/CustomLog.h"

namespace guild_gui {

void GuildInfoBuildingsTabPresenter::Initialise(const Ref<GuildInfoWindow>& window) {
  _window = window;
  _rows.Init(window->buildingsCarousel, {this, &GuildInfoBuildingsTabPresenter::Fill});
  _rows.On(&GuildBuildingViewItem::onSelected, {this, &GuildInfoBuildingsTabPresenter::OnSelectBuilding});
  window->onBuildingsInfoClick.Add(this, &GuildInfoBuildingsTabPresenter::OnInfoClick);

  // A cooldown that is already running has had its start event, so its timer must be followed from
  // here. Otherwise the footer's time would stand still.
  if (_guild.goalBuildingOnCoolDown()) FollowTimer(_guild.goalBuildingCooldownTimer());
  _guild.onGoalBuildingCoolDownStarted.Add(this, [this](const std::shared_ptr<Timer>& timer) {
    FollowTimer(timer);
    Refresh();
  });
  _guild.onGoalBuildingCoolDownEnded.Add(this, &GuildInfoBuildingsTabPresenter::Refresh);
  _guild.onChangeRank.Add(this, [this](int64_t, Rank) { Refresh(); });
  _buildings.buildingDiscountData().onUpdated.AddListener(
      this, [this](const GuildTargetBuildingDiscountData&) { Refresh(); });
}

void GuildInfoBuildingsTabPresenter::ShowMyClanBuildings() { ShowClanBuildings(nullptr); }

void GuildInfoBuildingsTabPresenter::ShowClanBuildings(GuildPtr other) {
  _other = std::move(other);
  Refresh();
}

const std::string& GuildInfoBuildingsTabPresenter::chosenBuildingIdent() const {
  return _buildings.buildingDiscountData().buildingIdent;
}

void GuildInfoBuildingsTabPresenter::Refresh() {
  if (!_window) return;
  std::vector<Building> buildings = _buildings.GetBuildings();
  // Moves the building with the discount to the front and keeps the order of the rest: if c is
  // chosen, a, b, c becomes c, a, b. Another guild's list keeps the order of the service.
  if (!_other)
    std::ranges::stable_partition(
        buildings, [&](const Building& building) { return building->ident() == chosenBuildingIdent(); });
  _rows.Show(std::move(buildings), chosenBuildingIdent());
  InitTimerWidget();
}

void GuildInfoBuildingsTabPresenter::FollowTimer(const std::shared_ptr<Timer>& timer) {
  timer->onProgressCallback.Add(this, [this](float) { InitTimerWidget(); });
}

void GuildInfoBuildingsTabPresenter::InitTimerWidget() {
  if (!_window) return;
  // The state becomes part of the text key, so "member" gives
  // gui/window/guild_info/buildings/member_building_description. A call without a time hides the
  // footer's timer.
  auto show = [&](std::string_view state, const std::string& time = "") {
    _window->SetBuildingsFooter(
        Localized(Format("gui/window/guild_info/buildings/{0}_building_description", state)), time);
  };
  // The rank is checked before the cooldown, so a plain member gets this text even while a
  // cooldown runs.
  if (GuildHelper::GetMyRank() == Rank::member) return show("member");
  if (!_guild.goalBuildingOnCoolDown()) return show("choose");
  // Because of the added 1, a duration of 0 is still formatted as 1 while the cooldown lasts.
  show("timer", TimeUtils::ToTimeString(_guild.goalBuildingCooldownTimer()->duration() + 1, false));
}

void GuildInfoBuildingsTabPresenter::Fill(GuildBuildingViewItem& row, const Building& building) {
  if (!building) return;  // a building that loses a level is replaced by a new object
  if (_other) {
    const auto& town = _other->data().town;
    // The level is null if the guild has no town data or if the building isn't in it. Either way
    // an error is logged and the row shows level 0.
    const int32_t* level = town ? town->Find(building->ident()) : nullptr;
    if (!level) CustomLog::LogError("no data for show");
    return row.InitAsUnSelectable(*building, level ? *level : 0, false);
  }
  bool hasDiscount = building->ident() == chosenBuildingIdent();
  // A row depends on the rank and the cooldown at the time it is filled, so a change of either
  // needs a Refresh.
  if (GuildHelper::GetMyRank() == Rank::member || _guild.goalBuildingOnCoolDown())
    return row.InitAsUnSelectable(*building, building->level(), hasDiscount);
  row.InitAsSelectable(*building, hasDiscount);
}

// The building may be null, as in Fill. The question is shown only if CanShow agrees, given the
// tapped building, the chosen one and the player's rank.
void GuildInfoBuildingsTabPresenter::OnSelectBuilding(const Building& building) {
  auto question = NewPresenter<town_gui::BuildingDiscountConfirmationPresenter>();
  if (building && question->CanShow(building->ident(), chosenBuildingIdent(), GuildHelper::GetMyRank()))
    question->Show(building->ident());
}

void GuildInfoBuildingsTabPresenter::OnInfoClick(const Ref<SceneObject>& anchor) {
  ShowHint(anchor,
           Localized("gui/window/guild_info/buildings/tooltip/message", _guild.GetBuildingDiscount().percent,
                     TimeUtils::ToTimeString(_guild.targetBuildingNextChooseTimerDuration(), true)));
}

}  // namespace guild_gui
