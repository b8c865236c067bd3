/*
 * Notifications are raised by key, and these tests watch how the badges on screen, the saved file
 * and the locks of buttons follow. A command goes through the dispatcher to the notification
 * manager, and a view becomes visible when its pattern matches an active key. A check function
 * attached to a key decides whether it is still actual, which matters when it is added and after a
 * restart. The Badges fixture sends the commands and finds the views by the names given in the
 * scene's JSON; the dungeon and hero test changes the game's models directly and asks the checks
 * again.
 */
#include "core/application/IApplicationStatusService.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/storage/IWritableStorage.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/heroes/ICharacterManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "gui/common/locks/UnlockableFeatureComponents.h"
#include "gui/common/notifications/INotificationManager.h"
#include "gui/common/notifications/NotificationChecks.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/dungeons/DungeonEntrancePresenter.h"
#include "libs/base/Text.h"
#include "tests/support/PlayedGame.h"

namespace gui {
namespace {

using Check = GameNotificationCheckFunc;

struct Badges : demo::PlayedGame {
  template <class Command>
  void Send(Command command) {
    Get<IRKCommandDispatcher>().DispatchCommand(std::move(command));
  }
  // With the default arguments, no check is attached and the notification isn't forced into the
  // active ones.
  void Raise(std::string key, Check check = Check::None, bool forced = false) {
    Send(NewNotificationCommand{.pattern = key, .checkFunc = check, .forceAddingToActive = forced});
  }
  bool Has(std::string_view key) { return Get<INotificationManager>().HasNotification(key); }
  // The default suits badges. Other parts of the same object, such as its Text with the counter,
  // are reached by naming the type.
  template <class Part = NotificationView>
  Ref<Part> Find(const char* name) {
    return SceneObject::FindByName(name)->Get<Part>();
  }
};

TEST_CASE_FIXTURE(Badges, "a badge appears for one notification, or for a whole group of them") {
  // The three views differ in how they listen: to one exact key, to a group with a counter limited
  // by 3, and to a wider group with the "Passive" strategy.
  Play(R"(show {"/one": {"use": "notice", "NotificationView": {"notificationPattern": "hero.1.perk"}},
                "/all": {"use": "countedNotice", "NotificationView": {"notificationPattern": "hero.1.*", "maxCounter": 3}},
                "/slow": {"use": "notice", "NotificationView": {"notificationPattern": "hero.*", "strategy": "Passive"}}})");
  // The dot in "hero.1.*" matters: hero 12 has a key that begins with "hero.1" too, but it doesn't
  // belong to the group of hero 1.
  Raise("hero.12.perk");
  CHECK_FALSE(Find("all")->isVisible());
  Raise("hero.1.perk");
  // Raising an active key again adds nothing. Perk, perk and gear make a count of 2.
  Raise("hero.1.perk");
  Raise("hero.1.gear");
  CHECK(Find("one")->isVisible());
  CHECK(Find<Text>("all")->text() == "2");
  // The group's own name, without a further part, counts as a member. It is the third one, and
  // since that reaches maxCounter, the text becomes "2+" instead of "3".
  Raise("hero.1");
  CHECK(Find<Text>("all")->text() == "2+");
  // The passive view has had matching keys since the first Raise, but it doesn't react to them.
  CHECK_FALSE(Find("slow")->isVisible());

  // Claiming takes one notification away from the three, so the counter falls below its limit and
  // shows a plain "2".
  Find("all")->Claim();
  CHECK(Find<Text>("all")->text() == "2");
  Play("wait 0.1");
  // A visible badge pulses, so its scale differs from 1 after a moment. Hiding it must restore the
  // scale at once, because no time passes before the check below; otherwise the badge would
  // reappear in a wrong size.
  CHECK(Find("one")->transform().localScale().x != 1);
  Send(DisposeNotifsByPatternCommand{.pattern = "hero.1.*"});
  CHECK_FALSE(Find("one")->isVisible());
  CHECK_FALSE(Find("all")->isVisible());
  CHECK(Find("one")->transform().localScale().x == 1);

  // The key of hero 12 has survived the disposal of "hero.1.*". Setting a pattern makes even a
  // passive view look for matches immediately.
  Find("slow")->SetPattern("hero.12.perk");
  CHECK(Find("slow")->isVisible());
}

TEST_CASE_FIXTURE(Badges, "if several badges share a place, only the first active one is visible") {
  Play(R"(show {"NotificationsViewPriorityController": {"orderedNotifications": ["red", "green"]},
                "/red": {"use": "notice", "NotificationView": {"notificationPattern": "red"}},
                "/green": {"use": "notice", "text": "7", "NotificationView": {"notificationPattern": "green"}}})");
  Ref<NotificationView> green = Find("green");
  // Green is raised first and still has to give way, since the order in orderedNotifications
  // decides and not the order of the raises.
  Raise("green");
  Raise("red");
  CHECK_FALSE(green->isWorking());
  // When red goes, green takes the place without being raised again.
  Send(DisposeNotificationCommand{.pattern = "red"});
  CHECK(green->isWorking());
}

TEST_CASE_FIXTURE(Badges, "badges survive a restart if they are still needed") {
  Raise("lamp.");
  // The check finds no such blueprint, so the notification is dropped on arrival.
  Raise("bp.a.b.no_such_thing", Check::Blueprint);
  // This one is held for the current run but left out of the saved file, so it is gone after the
  // restart.
  Raise("once", Check::DontLocalSave, true);
  Send(UpdateNotificationCommand{.pattern = "slots.free", .checkFunc = Check::CraftSlot});
  // Forcing doesn't help here: with checkActuality set, the check is made all the same, and news
  // that doesn't exist is rejected.
  Send(NewNotificationCommand{.pattern = "news.77",
                              .checkFunc = Check::NewsFeed,
                              .forceAddingToActive = true,
                              .checkActuality = true});
  for (const char* notActual : {"bp.a.b.no_such_thing", "news.77"}) CHECK_FALSE(Has(notActual));
  CHECK(Has("once"));

  // Raising the event by hand makes the game write its file now, so that its content can be read
  // before the restart uses it.
  Get<IApplicationStatusService>().OnApplicationSaveTempDataEvent.Raise();
  CHECK(Get<IWritableStorage>()
            .readText("notifications/notifications.json")
            ->find(R"({"checkFunc":"craftSlot","pattern":"slots.free"})") != std::string::npos);
  Play("restart");
  CHECK(Has("lamp."));
  CHECK(Has("slots.free"));
  CHECK_FALSE(Has("once"));
}

TEST_CASE_FIXTURE(Badges, "a button is locked together with its feature, also after a reconnect") {
  Play(
      R"(show {"/decorate": {"use": "button", "ButtonProxy": {}, "UnlockableFeatureProxyButton": {"featureType": "decor"}},
                "/lamp": {"use": "button", "UnlockableFeatureButtonInteractive": {}}}
          wait 0.1)");
  // "decorate" has its feature named in the scene, while "lamp" has none at first and counts as
  // unlocked until SetFeature gives it one.
  auto button = Find<ButtonProxy>("decorate");
  auto lamp = Find<UnlockableFeatureButtonInteractive>("lamp");
  CHECK(button->lockReason() == ButtonLockReasons::decor_lock_until);
  CHECK_FALSE(lamp->locked());
  lamp->SetFeature(FeatureType::city);
  CHECK(lamp->locked());

  // The buttons live on through the reconnect, and must neither forget their lock nor miss the
  // later unlocking.
  Play("trouble {\"silent\": true} \n until no ready 2m \n trouble {} \n until ready 2m");
  CHECK_FALSE(button->interactable());
  // The 500 points are enough to open both features, and the buttons notice it without being set
  // up again.
  Send(PlayerAddExpTrigger{.exp = 500});
  Play("wait 3");
  CHECK(button->interactable());
  CHECK_FALSE(lamp->locked());
}

TEST_CASE("a feature that isn't in the data locks no button") {
  // With an empty list of unlock conditions no feature can be looked up, and the chat button has
  // to work regardless.
  demo::PlayedGame game(R"(given {"web": {"/dict/feature_unlock.json": {}}})");
  game.Play("tap chatButton \n expect ChatWindow");
}

TEST_CASE("badges of dungeons, heroes and buildings disappear when there is nothing to do") {
  demo::PlayedGame game("as veteran");
  game.Play("wait 1");
  dungeons::DungeonPtr mall = game.Get<dungeons::IDungeonManager>().GetDungeon("mall");
  dungeons::DungeonRoom& room = *mall->rooms().begin()->value;
  // The two keys order their parts differently: a room's key has the dungeon before the group, a
  // group's key has the group before the dungeon.
  const std::string roomKey = Format("city.dungeon.mall.{0}.{1}", room.group(), room.ident()),
                    groupKey = Format("city.dungeon.{0}.mall", room.group());
  heroes::Hero& hero = *game.Get<heroes::ICharacterManager>().heroes().front();
  const std::string perkKey = Format("characters.Character.{0}.perk", hero.uid());
  // A slot without a perk in it is what makes the perk key actual.
  hero.SetPerks({{.slot = 0}});
  const std::string capKey = NotificationHelper::GetNameForLevelCapHero(hero.uid());

  // The false rows include keys that lack a part, a hero id "x" that is no number, and ids such as
  // 987 that belong to nothing. The checks must answer false for them instead of failing.
  const std::tuple<Check, std::string, bool> cases[] = {
      {Check::DungeonRoom, roomKey, true},
      {Check::DungeonRoom, "city.dungeon.mall." + room.ident(), false},
      {Check::Dungeon, groupKey, true},
      {Check::Dungeon, "city.dungeon." + room.group(), false},
      {Check::Run, "city.run.987", false},
      {Check::CanMakeRunNow, "general.ready_for_run", true},
      {Check::CanAnyCharacterMakeRunNow, "general.characters_ready_for_run", true},
      {Check::HasFreePerkSlot, perkKey, true},
      {Check::HasFreePerkSlot, "characters.Character.x.perk", false},
      {Check::HasFreePerkSlot, "characters.Character.987.perk", false},
      {Check::Characters, capKey, false},
      {Check::Building, "bubble_city.building.castle", false}};
  for (const auto& [check, key, isActual] : cases)
    CHECK_MESSAGE(NotificationChecks().IsActual({check, key}) == isActual, key);

  INotificationManager& badges = game.Get<INotificationManager>();
  // The badge is put in place first, so that its disappearance after the tap on the dungeon's
  // entry proves that the visit has removed it.
  badges.ShootNotification({Check::Dungeon, groupKey}, false);
  CHECK(badges.HasNotification(groupKey));
  NewPresenter<dungeons_gui::DungeonEntrancePresenter>()->OpenDungeons();
  game.Play("tap DungeonItemView#1");
  CHECK_FALSE(badges.HasNotification(groupKey));

  // Closing every room of the dungeon takes the ground from the room's key and the group's key
  // alike. A hero without any slot likewise has no free one.
  for (const auto& [name, each] : mall->rooms()) each->SetStatus(LockStatus::closed);
  hero.SetPerks({});
  CHECK_FALSE(NotificationChecks().IsActual({Check::DungeonRoom, roomKey}));
  CHECK_FALSE(NotificationChecks().IsActual({Check::Dungeon, groupKey}));
  CHECK_FALSE(NotificationChecks().IsActual({Check::HasFreePerkSlot, perkKey}));

  // The key for the level cap was not actual in the table. At the highest level, gaining more
  // experience has to raise it.
  hero.SetLevel(game.Get<player::IPlayerManager>().GetPlayer().GetMaxCharacterLevel());
  game.Get<heroes::ICharacterManager>().AddExperience(hero.uid(), hero.characterType(), 1'000'000, true);
  CHECK(badges.HasNotification(capKey));
}

}  // namespace
}  // namespace gui
