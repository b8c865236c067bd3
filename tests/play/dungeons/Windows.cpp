/*
 * Plays through the windows around dungeon runs: choosing a dungeon, preparing a team, the row of
 * running runs, the map of the replay and the choice of heroes for the run game. Most tests open
 * the preparation with Prepare, tap their way through it and then compare the screen with the
 * managers behind it, such as the pending team, the runs and the stock of consumables. Others skip
 * the windows and build a single view on a bare sheet, or call a presenter's calculation directly.
 * Waits and jumps in time matter, since answers and animations arrive later than the taps.
 */
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/time/IServerTimeModel.h"
#include "engine/assets/Assets.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/games/Segment.h"
#include "game/dungeons/list/DungeonsRoomGroupService.h"
#include "game/dungeons/team/IPendingRunService.h"
#include "game/heroes/ICharacterManager.h"
#include "game/inventory/consumables/IConsumableService.h"
#include "game/player/IFeatureManager.h"
#include "game/rungame/RunGameTimerComponent.h"
#include "gui/core/IGUILoader.h"
#include "gui/dungeons/DungeonEntrancePresenter.h"
#include "gui/dungeons/map/DungeonCheckView.h"
#include "gui/dungeons/milestones/DungeonMilestonePresenter.h"
#include "gui/dungeons/picker/RunGameSelectCharacterWindowPresenter.h"
#include "gui/dungeons/prepare/DungeonPreviewWindow.h"
#include "gui/dungeons/prepare/DungeonRewardWidgets.h"
#include "gui/dungeons/prepare/DungeonSettingsPresenter.h"
#include "gui/dungeons/slots/RunQueuePresenter.h"
#include "gui/dungeons/slots/RunSlotWidget.h"
#include "gui/heroes/cells/CharacterCardParts.h"
#include "tests/support/NoRun.h"
#include "tests/support/PlayedGame.h"

using namespace dungeons_gui;

namespace {

struct Raids : demo::PlayedGame {
  explicit Raids(const std::string& setUp = "as veteran") : PlayedGame(setUp, "dungeon_windows") {}

  IDungeonManager& dungeons() { return Get<IDungeonManager>(); }
  IPendingRunService& team() { return Get<IPendingRunService>(); }
  CharacterPtr Hero(uint32_t uid) { return Get<heroes::ICharacterManager>().GetHero(uid); }
  // A consumable that is used up has no stack, which counts as 0 here, so tests can compare the
  // stock before and after without a special case.
  int32_t Has(const char* consumable) {
    const auto stack = Get<inventory::IConsumableService>().GetItem(consumable);
    return stack ? stack->count : 0;
  }

  // Opens the group's last used room. If no group has this name, no window opens, and the next
  // step of the test fails instead of this one.
  void Prepare(const char* place) {
    for (const DungeonListItemData& data : Get<DungeonsRoomGroupService>().ConstructRoomsGroupList())
      if (data.group() == place) NewPresenter<DungeonSettingsPresenter>()->OpenDungeonPreviewLastRoom(data);
    Play("wait 2");
  }
  // Fills the first check only, which is enough to start a run. The hero is chosen by the name on
  // his card.
  void Send(const std::string& hero, const char* place) {
    Prepare(place);
    Play("tap setCharacterButton_0 \n tap \"" + hero + "\" \n tap goDungeonButton \n wait 2");
  }
  // Sets the rest on the hero directly, in server time, so that a test can make him unavailable
  // without a run.
  void LetRest(uint32_t uid, double seconds) {
    const double now = Get<IServerTimeModel>().GetTime();
    Hero(uid)->status().SetRestStatus(now, now + seconds);
  }
  // Shows an empty panel above all windows.
  Ref<SceneObject> Sheet() {
    Play(R"(show { "use": "backdrop", "/sheet": { "size": [1000, 1000], "at": "center" } })");
    return SceneObject::FindByName("Showcase")->FindDeep("sheet");
  }
};

}  // namespace

TEST_CASE_FIXTURE(Raids,
                  "if the preparation ends without a run, the booster is returned and the team dissolved") {
  // These ways out differ in who closes the window: the player, the code, a restart, another
  // preparation opened on top of this one, or a closing right after the automatic choice, which
  // may still be at work.
  const std::function<void()> ends[] = {
      [&] { Play("key back"); },
      [&] { Get<IGUIManager>().CloseAtOnce<DungeonPreviewWindow>(); },
      [&] { Play("restart"); },
      [&] { Prepare("batteries"), Play("key back"); },
      [&] { Play("tap autoselectTeamButton"), Get<IGUIManager>().CloseWindowsInStack(); },
  };
  for (const auto& end : ends) {
    Prepare("duct_tape");
    // The difficulty is changed after the booster and the hero have been chosen, so the booster
    // has to survive the change as well.
    Play(R"(tap booster/face
      tap "Fire Escape Plan"
      tap setCharacterButton_0
      tap "Big Norman"
      tap buttons2 near difficultyTitle
      expect "Boosted")");
    // The booster leaves the stock as soon as it is chosen, not when the run starts: 2 become 1,
    // and each way of ending must bring the count back to 2.
    CHECK(Has("consumable_map") == 1);
    end();
    Play("wait 2 \n expect no DungeonPreviewWindow");
    CHECK(Has("consumable_map") == 2);
    CHECK(team().charactersInSlots().empty());
  }
}

TEST_CASE_FIXTURE(Raids,
                  "a run uses up its booster and lasts as long as shown, and its difficulty is remembered") {
  Prepare("duct_tape");
  // The hero gets check 2 first and check 0 second, and the command has to keep this order: [2,0],
  // not [0,2].
  Play(R"(tap booster/face
    tap "Fire Escape Plan"
    tap buttons2 near difficultyTitle
    tap setCharacterButton_2
    tap "Big Norman"
    tap setCharacterButton_0
    tap "Big Norman"
    expect duration/"56s"
    tap goDungeonButton
    expect sent xserver.start_dungeon_run "\"uid\":1,\"checks\":[2,0]"
    wait 2)");
  // The run must last exactly the 56 seconds that the window showed with the booster in place.
  CHECK(dungeons().runs().at(0)->duration == 56);
  CHECK(Has("consumable_map") == 1);
  Prepare("duct_tape");
  Play("expect \"NORMAL\" \n key back \n restart same");
}

TEST_CASE_FIXTURE(Raids, "a run can be started even if the dungeon's map can't be loaded") {
  // Without its prefab the map has no views for the checks, so the team is chosen by the button
  // alone.
  TheAssets().Refuse("Prefabs/GUI/Dungeons/Maps/duct_tape");
  Play("allow \"Unable to load map\"");
  Prepare("duct_tape");
  Play(R"(tap autoselectTeamButton
    wait 2
    tap goDungeonButton
    expect sent xserver.start_dungeon_run)");
}

TEST_CASE_FIXTURE(Raids, "if all heroes rest, the automatic team offers to heal them first") {
  // Takes this character away on a run, so that he can't fill the team in place of the resting
  // heroes.
  Send("Digger Graves", "batteries");
  LetRest(1, 600);
  Prepare("glow_mould");  // the third hero is too weak for this dungeon
  // The offer is first turned down and then accepted. Turning it down must not choose a team or
  // keep the offer from coming back at the next tap.
  Play(R"(tap autoselectTeamButton
    tap HealAllCharactersWindow/closeButton
    tap autoselectTeamButton
    tap HealAllCharactersWindow/consume
    wait 3
    shot healed)");
  // Once healed, the heroes take all four checks of the room.
  CHECK(team().charactersInSlots().size() == 4);
}

TEST_CASE_FIXTURE(Raids,
                  "the list of heroes changes when a rest ends, and a dismissed hero leaves his slot") {
  LetRest(1, 20);
  Prepare("duct_tape");
  // The rest of 20 seconds ends while the list is open, and the list has to notice it by itself:
  // the offer to heal goes away and Big Norman can be chosen. Sliding to the right moves the
  // choice from check 1 to check 2.
  Play(R"(tap setCharacterButton_1
    tap "Tobin"
    tap deselectCharacterButton_1
    expect healAllWidget
    shot resting
    jump 20
    expect no healAllWidget
    tap slideRightButton
    tap "Big Norman"
    expect DungeonCheckView_2/"Big Norman")");
  // Hero 3 is Tobin. The list must drop him at once, and only Big Norman is left in the team.
  Get<heroes::ICharacterManager>().RemoveHero(3);
  Play("expect no \"Tobin\"");
  CHECK(team().charactersInSlots().size() == 1);
  // If the server says that a hero is resting, the client removes him from the team.
  LetRest(1, 20);
  // Nothing is played between the change and this check, so the removal has to happen within the
  // change itself rather than in a later frame.
  CHECK(team().charactersInSlots().empty());
}

TEST_CASE_FIXTURE(Raids, "a champion can replace another one, but two can't be in a team") {
  const CharacterPtr other = Get<heroes::ICharacterManager>().GetChampion(902);
  // The champion has to be ready, or his card would be refused for another reason than the one
  // tested here.
  other->status().SetReadyState();
  Play("allow \"Skill not found\"");  // logged because the champion has no rank yet
  const std::string tapOther = "\n tap \"" + heroes_gui::DisplayName(*other) + "\"";
  Prepare("duct_tape");
  // The first champion sits at check 0. Tapping the other one for check 1 must have no effect,
  // since both would then be in the team.
  Play("tap setCharacterButton_0 \n tap \"Digger Graves\" \n tap setCharacterButton_1" + tapOther);
  CHECK(team().charactersInSlots().size() == 1);
  // Back at check 0 the same tap is an exchange, because the first champion leaves with it. The
  // list of members must lose him too, not just the slot.
  Play("shot champions \n tap slideLeftButton" + tapOther);
  CHECK(team().charactersInSlots().At(0) == other);
  CHECK(team().pending()->members().size() == 1);
}

TEST_CASE_FIXTURE(Raids, "if all slots for runs are taken, the player can buy another one") {
  // A veteran has two slots, so these two runs take them all and the list offers another one.
  Send("Big Norman", "duct_tape");
  Send("Tobin", "batteries");
  NewPresenter<DungeonEntrancePresenter>()->OpenDungeons();
  // The third run is started from the same list that sold the slot, so the list has to take note
  // of the purchase without being opened again.
  Play(R"(shot buy_slot
    tap softBuy
    expect sent xserver.dungeon_run_buy_slot "deal_soft"
    tap "Dental Wing"
    wait 2
    tap autoselectTeamButton
    wait 2
    shot five_checks
    tap goDungeonButton
    expect no DungeonsListWindow
    wait 2)");
  CHECK(dungeons().runs().size() == 3);
}

TEST_CASE("a new player sees what unlocks the other dungeons") {
  Raids game("");
  auto enter = [] { NewPresenter<DungeonEntrancePresenter>()->OpenDungeons(); };
  enter();
  // A tap on a locked dungeon is answered with a message instead of the preparation. The reason
  // stays readable on the entry itself.
  game.Play(R"(wait 1
    shot locked
    expect "Requires Everlasting Mall"
    tap "Gadget Floor"
    expect "This isn't open to you yet"
    expect no DungeonPreviewWindow 0
    expect lockReason/"Requires Everlasting Mall"
    drag "Gadget Floor" up 500
    shot locked_dungeon)");

  game.dungeons().DungeonUnlock("hospital");
  CHECK(game.dungeons().GetDungeon("hospital")->level() == 1);

  // A new player has a single slot, so one run is enough to make all of them busy.
  game.Send("Big Norman", "duct_tape");
  enter();
  game.Play("expect \"All slots are busy\"");
}

TEST_CASE_FIXTURE(
    Raids, "when the difficulty changes, a new team is chosen automatically, and the run starts with it") {
  Prepare("duct_tape");
  const auto window = Get<IGUIManager>().currentWindow().As<DungeonPreviewWindow>();
  // The three calls follow each other without a frame in between. The start therefore comes right
  // after the change of difficulty, and it must use the team for the new room, not an empty or an
  // old one.
  window->OnAutoSelectTeam.Raise();
  window->ChangeSelectRoom(1);
  window->OnDungeonStart.Raise();
  Play("wait 2");
  REQUIRE(dungeons().runs().size() == 1);
  const RKDungeonRun& run = *dungeons().runs().at(0);
  CHECK(run.room == "duct_tape_normal");
  // Each check of the room has somebody: one record is logged per assignment, and there are three.
  CHECK(std::ranges::count(run.logs, LogTypes::character_to_check, &RKDungeonLog::type) == 3);
}

TEST_CASE_FIXTURE(
    Raids, "after a run has started, its difficulty is locked until the server has sent the next run") {
  Prepare("duct_tape");
  // Fetched before the start, as the room has no usable offer while the server's answer is on its
  // way.
  const RunPtr offer = dungeons().GetDungeon("mall")->FindRoom("duct_tape_normal")->GetCurrentRunData();
  // Holds back the answer, so that there is time to tap a difficulty whose next run isn't known
  // yet.
  Play("trouble {\"delay\": 2}");
  // Starts the run behind the window's back. The window stays open and has to find out about it
  // from the dungeon's state.
  dungeons().StartRun({{.type = CharacterType::hero, .uid = 2, .checks = {0}}}, "", offer->ident);
  // The first tap is refused and leaves "EASY" in place. After 5 seconds, more than the delay of
  // 2, the same tap works and a hero can be chosen again.
  Play(R"(tap buttons2 near difficultyTitle
    expect "An error occurred."
    expect "EASY"
    wait 5
    tap buttons2 near difficultyTitle
    expect "NORMAL"
    tap setCharacterButton_0
    expect DungeonSelectCharacterWindow)");
}

TEST_CASE_FIXTURE(Raids, "a consumable that counters hazards isn't taken to a room without any") {
  Prepare("duct_tape");
  // The easy room has no hazards, so the booster is refused there. The normal one has some and
  // accepts it.
  Play(R"(tap booster/face
    tap "Risk Assessment"
    shot refused
    expect no "Boosted" 0
    tap buttons2 near difficultyTitle
    tap booster/face
    tap "Risk Assessment"
    expect "Boosted")");
  // The player's only one is now in use. Going back to the easy room takes it out of the run and
  // returns it, so the count goes from 0 to 1 again.
  CHECK(Has("consumable_no_hazards") == 0);
  Play("tap buttons1 near difficultyTitle \n expect no \"Boosted\"");
  CHECK(Has("consumable_no_hazards") == 1);
}

TEST_CASE_FIXTURE(Raids, "a new dungeon level opens its rooms at once, even while a run is being prepared") {
  Prepare("duct_tape");
  // Shows that the hard room is closed at first; otherwise the test would pass without the new
  // level doing anything.
  Play("tap buttons3 near difficultyTitle \n expect no \"HARD\" 0");
  // The window isn't opened again after this, so it has to follow the dungeon's level while it is
  // on the screen.
  dungeons().LevelUp("mall", 9);
  Play(R"(tap buttons3 near difficultyTitle
    expect "HARD"
    expect dungeonLevel/"Level 9")");
}

TEST_CASE_FIXTURE(
    Raids, "the row of runs is sorted by the time that is left, also after the player finishes one early") {
  Send("Big Norman", "batteries");
  // The row becomes a neighbour of the windows, so its place among them decides whether taps reach
  // it.
  const Ref<SceneObject> anchor = Get<IGUIManager>().currentWindow().As<Component>()->object().parent();
  const Ref<SceneObject> row = SceneObject::Create("row", anchor);
  row->Add<RectTransform>()->SetSize({800, 200});
  NewPresenter<RunQueuePresenter>()->Init(row);
  Send("Tobin", "duct_tape");
  // The list keeps the order in which the runs were started, so the longer run to batteries comes
  // first here, although the row shows it second.
  const std::string slow = std::to_string(dungeons().runs().at(0)->ident),
                    fast = std::to_string(dungeons().runs().at(1)->ident);
  auto order = [&] {
    auto tiles = row->GetAllInChildren<RunSlotWidget>();
    // Sorts by the position on the screen, from right to left, so the text begins with the tile
    // furthest to the right. That is where the run with the least time left belongs.
    std::ranges::sort(tiles, std::greater(), [](const auto& tile) { return tile->transform().position().x; });
    std::string ids;
    for (const auto& tile : tiles) ids += tile->runId + " ";
    return ids;
  };
  CHECK(order() == fast + " " + slow + " ");

  // Gives the tiles names that the scripts can tap. The names stay with the tiles when the row is
  // sorted anew.
  for (const auto& tile : row->GetAllInChildren<RunSlotWidget>())
    tile->object().SetName(tile->runId == slow ? "slow" : "fast");
  // Brings the row in front of the windows that have opened since, which would catch the taps
  // otherwise.
  row->SetAsLastSibling();
  Play("tap slow \n tap skipButton \n expect row/\"Ready\" \n wait 2");
  // The slow run has no time left after the skip, so it must overtake the fast one.
  CHECK(order() == slow + " " + fast + " ");
  row->SetAsLastSibling();
  Play("shot row \n jump 15 \n wait 1");  // the time passes without frames, as in the background
  const RKDungeonRun& run = *dungeons().runs().at(1);
  // The bar has to show the share of the time that has passed. After 15 seconds without frames, a
  // bar that merely added up frame times would lag behind.
  CHECK(row->FindDeep("fast")->FindDeep("fillBack")->Get<Image>()->fillAmount() ==
        doctest::Approx((Get<IServerTimeModel>().GetTime() - *run.started_at) / run.duration).epsilon(0.05));
  // The window for skipping has to close by itself when its run ends, as there is nothing left to
  // skip.
  Play("tap fast \n expect SkipRunWindow \n jump 30 \n expect no SkipRunWindow");

  dungeons().FinishDungeonRun(dungeons().runs().at(0)->ident);
  Play("wait 1");
  CHECK(order() == fast + " ");
}

TEST_CASE_FIXTURE(Raids, "the summary of new levels groups bonuses by type, and bonuses for finds by place") {
  auto bonus = [](const char* name, const char* count) {
    DungeonLevelInfoTemplate info;
    info.name = name, info.count_override = count, info.l10n = "dungeon/level/dl_drop/title";
    info.type = DungeonLevelInfoTemplate::Type::bonus;
    return info;
  };
  // The entries below point to these templates, so they have to live as long as the list of
  // levels. The word "much" stands for a bonus that can't be read as a number.
  const auto five = bonus("dl_drop_5", "5%"), ten = bonus("dl_drop_10", "10%"),
             rest = bonus("dl_rest_time", "-20%"), odd = bonus("dl_rest_time", "much");
  std::vector<DungeonLevelUpViewModel> levels;
  // The entries become levels 1 to 8 in this order, and the summary is asked for level 7, so the
  // last entry must not count.
  for (const auto& [info, room] : {std::pair{&rest, "duct_tape_easy"},
                                   {&five, "duct_tape_easy"},
                                   {&ten, "duct_tape_hard"},
                                   {&five, "batteries_easy"},
                                   {&five, "duct_tape_easy"},
                                   {&odd, "duct_tape_easy"},
                                   {&rest, "batteries_easy"},
                                   {&ten, "batteries_easy"}})
    levels.push_back({.newLevel = int32_t(levels.size()) + 1,
                      .room = dungeons().GetDungeon("mall")->FindRoom(room),
                      .levelInfo = info});

  std::string summary;
  for (const DungeonBonusViewModel& kind : DungeonMilestonePresenter::Summarize(levels, 7)) {
    summary += kind.groupName;
    for (const auto& row : kind.tooltipRows) summary += " " + row.bonus;
    summary += "; ";
  }
  // The duct_tape rooms add up across difficulties: 5 + 10 + 5 = 20. For batteries just the 5%
  // remains, because the 10% belongs to level 8, and a lone bonus keeps its own text. Rest times
  // stay separate rows rather than becoming -40%, and "much" is left out.
  CHECK(summary == "dl_drop_duct_tape +20%; dl_drop_batteries 5%; dl_rest_time -20% -20%; ");
}

TEST_CASE_FIXTURE(Raids, "on the replay's map an injured hero loses the checks that he hasn't begun") {
  const Ref<SceneObject> sheet = Sheet();
  DungeonMapPresenter map;
  map.LoadDungeonRoom("gold_tooth", sheet->Get<RectTransform>());
  Play("wait 0.2");
  map.InitForRun(*dungeons().GetDungeon("hospital")->FindRoom("gold_tooth_easy")->GetCurrentRunData(),
                 "gold_tooth", false, {});
  map.AnimateShowMap({});
  // Hero 1 has checks 0, 1 and 3, and hero 3 has check 2, so that one check of another hero lies
  // between those of the injured one.
  for (auto [check, uid] : {std::pair{0, 1u}, {1, 1u}, {2, 3u}, {3, 1u}})
    map.GetCheck(check)->SetCharacter(*Hero(uid), CheckDifficulty::easy, false);
  map.HideChecksWithoutCharactersAndSpawnNoCheck();
  Play("wait 2");
  map.GetCheck(0)->SetStatus(CheckStatus::finished);
  map.GetCheck(1)->SetStatus(CheckStatus::in_progress);
  bool isOver = false;
  // Check 1 is where the hero is hurt. It is handed over so that it can be left as it is while his
  // later ones are canceled. The callback comes after an animation, hence the wait before the
  // checks.
  map.CancelChecksForCharacter(1, *map.GetCheck(1), {}, [&] { isOver = true; });
  Play("wait 3 \n shot playback \n expect \"Nobody\"");

  CHECK(isOver);
  CHECK(map.GetCheck(1)->currentStatus() == CheckStatus::in_progress);
  CHECK(map.GetCheck(2)->currentStatus() == CheckStatus::pending);
  CHECK(map.GetCheck(3)->currentStatus() == CheckStatus::canceled);
}

TEST_CASE_FIXTURE(Raids, "a reward without room in the storage has a warning") {
  const Ref<SceneObject> sheet = Sheet();
  auto cell = Get<IGUILoader>().LoadWidget<DungeonRewardItemWidget>(sheet);
  const struct {
    Reward reward;
    bool isOverLimit, hasCount;
  } cases[] = {
      {{.type = RewardType::reagent, .item = "duct_tape", .count = 57}, false, true},
      {{.type = RewardType::reagent, .item = "duct_tape", .count = 58}, true, false},
      {{.type = RewardType::resource, .item = "metal", .count = 999}, true, false},
      {{.type = RewardType::resource, .item = "soft", .count = 999}, false, true},
      {{.type = RewardType::inv_misc, .item = "booster_tier_01", .count = 1}, false, false},
  };
  // One cell is used for all cases, so Init also has to undo what the reward before it has
  // switched on or off.
  for (const auto& [reward, isOverLimit, hasCount] : cases) {
    CAPTURE(reward.item);
    cell->Init(reward);
    CHECK(sheet->FindDeep("limitGroup")->isActive() == isOverLimit);
    CHECK(sheet->FindDeep("countText")->isActive() == hasCount);
  }
}

namespace {

struct Party : rungame::NoRun, player::IFeatureManager {
  // Mutable because a const method hands it out as a reference through which it can be changed.
  mutable rungame::RunGameTimerComponent cooldown;
  // Answers for whatever feature is asked about, so a test can open and close the change of a team
  // with one switch.
  bool mayChange = false;

  bool IsFeatureUnlocked(FeatureType) const override { return mayChange; }
  bool IsFeatureUnlockedForceImmediateCheck(FeatureType) const override { return mayChange; }
  const OrderedMap<FeatureType, player::Feature>& GetFeatures() const override {
    throw InvalidOperationError("no list");
  }

  std::vector<int32_t> GetAllEmptySlots() const override {
    std::vector<int32_t> empty{0, 1, 2};
    std::erase_if(empty, [&](int32_t slot) { return slots.Contains(slot); });
    return empty;
  }
  bool IsInRun(uint32_t uid) const override {
    return std::ranges::any_of(slots, [&](const auto& slot) { return slot.value == uid; });
  }
  // TryAdd fails for a slot that is taken. Whoever replaces a hero must therefore remove the old
  // one first, or the test fails here.
  void AddHeroToRun(uint32_t uid, int32_t slot) override { CHECK(slots.TryAdd(slot, uid)); }
  void RemoveHeroFromRun(uint32_t uid) override {
    // Goes through a copy, because removing a slot from the map during the loop would disturb the
    // loop itself.
    for (const auto& [slot, member] : OrderedMap(slots))
      if (member == uid) slots.Remove(slot);
  }
  Ref<rungame::RunGameTimerComponent> GetAbilityCoolDownTimer(uint32_t uid) const override {
    // Heroes outside the team have no timer, so the caller has to cope with null.
    return IsInRun(uid) ? &cooldown : nullptr;
  }
  int32_t segmentPassed() const override { return 2; }
};

}  // namespace

TEST_CASE_FIXTURE(Raids, "a slot of the run game's team can be filled, changed and emptied") {
  Party party;
  party.cooldown.SetTimer("1-taunt", 8, 0);
  party.cooldown.Update(5);
  // Makes a new presenter for each visit, so nothing but the party carries over. The steps must
  // end with the window closed, either by a choice or by the back key.
  auto pick = [&](int32_t slot, std::string_view steps) {
    const auto picker = std::make_shared<RunGameSelectCharacterWindowPresenter>(
        Get<heroes::ICharacterManager>(), dungeons(), Get<IRKCommandDispatcher>(), party, party, party,
        party);
    picker->ShowWindow(slot);
    CAPTURE(steps);
    Play(steps);
    Play("expect no RunGameSelectCharacterWindow");
  };
  // For an empty slot there is nothing to remove, so that card must be missing.
  pick(1,
       "expect \"3-1\" \n expect no \"Digger Graves\" 0 \n expect no removeHeroCard 0 \n tap \"Big Norman\"");
  // The hero already holds slot 1. The tap is answered with a message and the window stays open,
  // which is why the back key is needed.
  pick(0, "tap \"Big Norman\" \n expect \"in the team already\" \n key back");
  // While the feature is locked, the hero in the slot can be neither exchanged nor removed, and
  // slot 1 still holds hero 1 afterwards.
  pick(1, "tap \"Tobin\" \n tap \"Leave it empty\" \n expect \"isn't open to you\" \n key back");
  CHECK(party.slots.At(1) == 1);
  party.mayChange = true;
  // The exchange must leave one taken slot, now with hero 3, and not put both heroes into the
  // team.
  pick(1, "wait 4 \n shot party \n tap \"Tobin\"");
  CHECK(party.slots.size() == 1);
  CHECK(party.slots.At(1) == 3);
  pick(1, "tap \"Leave it empty\"");
  CHECK(party.slots.empty());
}
