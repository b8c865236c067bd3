/*
 * Chooses the next step of an automatic play session by looking for known targets on the screen.
 * NextMove asks Choose, which tests the situations in order of urgency and passes control to
 * Serve, Craft, Adventure, Leave or GoOut. These return one step as text, or an empty text if they
 * find nothing to do. Most steps come from Tap, which picks a target that can be reached. Counters
 * that last from call to call limit repeated taps and decide when the player looks at blueprints
 * or leaves the shop.
 */
#include "demo/tour/AutoPlayer.h"

#include "demo/tour/Script.h"
#include "demo/tour/Target.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Text.h"

namespace demo {
namespace {

constexpr int MaxTries = 4;

std::vector<Ref<SceneObject>> Seen(const std::string& target) {
  StepReader words(target);
  return Target(words).Find();
}

// Seen also finds objects that can't be tapped, which is enough for windows and messages. Buttons
// are tested with Reaches.
bool Reaches(const std::string& target) { return FirstInReach(Seen(target)).has_value(); }

// What the player taps in the food wagon. Food that nobody wants goes into the bin.
constexpr const char* Cooking[] = {
    "bun_dispenser", "hot_dog_bench", "sausage_dispenser", "hot_dog_bench", "lemonade_dispenser",
    "counter*",      "trash_bin_0",   "hot_dog_bench",     "counter*",      "trash_bin_0"};
// What the player taps before a siege. The first tap on a hero describes him, the second one sends him in.
constexpr const char* Defence[] = {"towers/shop",
                                   "slotButtons1/button",
                                   "heroes1/button",
                                   "heroes1/button",
                                   "slotButtons2/button",
                                   "heroes2/button",
                                   "heroes2/button",
                                   "buildings/smithy",
                                   "slotButtons1/button",
                                   "heroes3/button",
                                   "heroes3/button",
                                   "closeBackButton",
                                   "TownDefenceStartGameBubbleWidget/button"};

}  // namespace

// A move is followed by a short wait, so that the game can react before the next choice. An empty
// choice becomes a longer wait.
std::vector<std::string> AutoPlayer::NextMove() {
  std::string move = Choose();
  if (move.empty()) return {"wait 2"};
  return {move, "wait 1"};
}

std::string AutoPlayer::Choose() {
  for (const char* urgent :
       {"commitButton", "CharacterDialogWindow/nextButton", "TutorialMarker/clickButton",
        "CutsceneWindow/skipButton", "selector near QuestViewItem/claimReward", "\"Continue\"", "\"Great!\""})
    if (std::string tap = Tap(urgent); !tap.empty()) return tap;
  if (!Seen("Tooltip").empty()) return "tap 270,600";
  if (Reaches("CustomerCounterInteractionWindow/waitButton")) return Serve();
  if (Reaches("BlueprintWindow/closeButton")) return Craft();
  if (std::string tap = Adventure(); !tap.empty()) return tap;
  if (!Reaches("designButton")) return Leave();

  // Getting here means that no customer window is open, so the player may haggle again with the
  // next customer.
  _hasHaggled = false;
  // Counts only the moves that get this far, not those spent on customers, blueprints or dialogs.
  // The first outing comes on the 60th such move, later ones on the 45th after the last.
  if (--_movesUntilOuting <= 0) return GoOut();
  _blueprintsTried = 0;
  if (std::string tap = Tap("*UpgradeTimerBubble/\"Ready\""); !tap.empty()) return tap;
  // Nothing is collected while the storage is full. Customers make room when they buy.
  std::string collect = Seen("\"Your storage is full\"").empty() ? Tap("shiningRoot near \"Ready\"") : "";
  if (!collect.empty()) {
    // Makes the countdown below run out at once, so the next move that reaches it looks at the
    // blueprints.
    _movesUntilCraft = 0;
    return collect;
  }
  for (const char* due : {"QuestBubbleWidget/button", "ShopBubbleWidget/button"})
    if (std::string tap = Tap(due); !tap.empty()) return tap;
  // After Craft has set 8, seven moves that get here look at the counter and the eighth opens the
  // blueprints. If the button is out of reach, the count stays at or below 0 and the next such
  // move tries again.
  return --_movesUntilCraft <= 0 ? Tap("blueprintButton") : LookAtCounter();
}

// Leaves the shop through the next of these buttons.
std::string AutoPlayer::GoOut() {
  // Places that appear several times are visited more often. After the last one the list starts
  // again.
  constexpr std::string_view places[] = {
      "areas/city",       "questsButton",   "defenceWidget/button", "WagonGameEventWidgetView/clickButton",
      "areas/city",       "areas/runner",   "questsButton",         "designButton",
      "charactersButton", "buySlotsButton", "questsButton",         "UpgradeCompleteArrowIndicator/button*",
      "bankButton"};
  auto next = [&](size_t more) { return places[(_outings + more) % std::size(places)]; };
  const std::string place(next(0));
  _movesUntilOuting = 45;
  _tried.Clear();
  // Entries count the taps already made, so a start of 3 leaves one of the 4 tries, and a start of
  // 4 leaves none until the next outing.
  _tried["ShopItemView near \"Fern\""] = MaxTries - 1;  // one fern is enough
  _turn = 0;
  // The run game needs heroes. If it comes next, the player sends no heroes into a dungeon now.
  if (next(1) == "areas/runner") _tried["CityGuiWindow/dungeonButton"] = MaxTries;
  // Must come after both uses of next: with _outings at 4, next(0) is "areas/city" and next(1) is
  // "areas/runner". It grows even if the button is out of reach, so no place can block the later
  // ones.
  ++_outings;
  // An area takes two moves. This one opens the menu, and _area keeps the name until Leave taps
  // it.
  if (!place.starts_with("areas")) return Tap(place);
  _area = place;
  return Tap("navigationButton");
}

// Taps a button that continues what the player has begun, or else the first one that offers something new.
// Taps each of these only a few times.
std::string AutoPlayer::Adventure() {
  for (const char* next :
       {"startBattleButton", "winButton", "loseButton", "Repair4ItemsWindow/destroyButton",
        "DungeonRunWalkthroughWindow/skipButton", "grabButton", "WagonGameStartWindow/start", "\"Got it\""})
    if (std::string tap = Tap(next); !tap.empty()) return tap;
  if (!Seen("WagonGuiWindow").empty())
    if (std::string tap = InTurn(Cooking); !tap.empty()) return tap;
  if (!Seen("TowerDefenceGuiWindow").empty())
    if (std::string tap = InTurn(Defence); !tap.empty()) return tap;
  // With this button in reach the player is in the shop, so Choose goes on with the work there
  // instead of taking offers.
  if (Reaches("designButton")) return "";
  // The bank's list ends with the offers that cost coins, so the player scrolls down.
  if (!Seen("OffersShowCaseWindow").empty() && !Reaches("tokens/buyButton") &&
      _tried["the bank"]++ < MaxTries)
    return "drag 270,700 up 500";

  // The order is the preference. Buttons that finish a purchase stand before those that begin it:
  // "buyForSoft" comes before "buyButton", and both before "Recruit a hero".
  constexpr const char* offers[] = {"ConfirmBuyingCharacterWindow/buyForSoft",
                                    "BuyCharacterWindow/buyButton",
                                    "\"Try for free\"",
                                    "RunSlotWidget near \"Ready\"",
                                    "CityGuiWindow/dungeonButton",
                                    "DungeonsListWindow/childs*",
                                    "autoselectTeamButton",
                                    "goDungeonButton",
                                    "buildings/*",
                                    "softInvest",
                                    "buyUpgradeButton",
                                    "softBuyButton",
                                    "RunGameGuiWindow/team",
                                    "RunGameTeamWindow/slots1/noHeroSlot",
                                    "RunGameTeamWindow/slots2/noHeroSlot",  // two heroes are enough
                                    "RunGameCharacterCarouselView",
                                    "bossButton/buttonProxy",
                                    "stash/rewards",
                                    "\"Recruit a hero\"",
                                    "HeroCarouselView",
                                    "AddSlotCharacterCarouselView",
                                    "softBuy",
                                    "optimizeButton",
                                    "WagonEndWindow/items*",
                                    "talentCoinsBuy",
                                    "tokens/buyButton",
                                    "treeViews2/button",
                                    "BattlePassMainQuestViewItem",
                                    "BattlePassWindow/normalReward",
                                    "ShopItemsUpgradeWindow/upgrade",
                                    "ShopItemPreviewWindow/upgradeItem",
                                    "ShopItemBuilderWindow/apply",
                                    "ShopItemView near \"Fern\"",  // a quest asks for a fern
                                    "ShopItemsWindow/background",
                                    "ShopItemView",
                                    "expandSoft",
                                    "ExpandBubbleWidget",
                                    "openFurnitureList",
                                    "own/*",
                                    "expandShopPlace"};
  for (const char* offer : offers)
    if (std::string tap = _tried[offer] < MaxTries ? Tap(offer) : ""; !tap.empty()) {
      // Only a real tap uses up a try. An offer that is out of reach keeps all it has left.
      ++_tried[offer];
      return tap;
    }
  return "";
}

// Moves the camera back to the counter, for example after the player has placed furniture.
std::string AutoPlayer::LookAtCounter() {
  constexpr const char* ways[] = {"left", "right", "up", "down"};
  std::optional<Reached> counter = FirstInReach(Seen("own/counter*"));
  if (!counter) return Format("drag 270,480 {0} 200", ways[_chance.Range(0, int32_t(std::size(ways)))]);
  // Only the horizontal position counts: between 140 and 400 the camera stays where it is, and the
  // empty result makes NextMove wait.
  bool isInView = std::abs(counter->point.x - 270) < 130;
  return isInView ? "" : "drag " + PixelName(counter->point) + " to 270,480";
}

std::string AutoPlayer::InTurn(std::span<const char* const> steps) {
  // _turn also moves past steps that are out of reach. In Cooking, with _turn at 8 and no counter
  // in reach, step 9 is tapped and the next call begins at 0. If nothing is in reach, one full
  // round leaves the position unchanged.
  for (size_t missing = 0; missing < steps.size(); ++missing)
    if (std::string tap = Tap(steps[_turn++ % steps.size()]); !tap.empty()) return tap;
  return "";
}

std::string AutoPlayer::Serve() {
  bool canSell = Reaches("confirmButtonView/\"Sell\"") && Seen("\"Too few in stock\"").empty() &&
                 Seen("\"Out of stock\"").empty();
  // The flag is set by the first call that could sell, so the player haggles once and confirms on
  // the next call. If the chosen button is out of reach, he confirms at once.
  if (canSell && !std::exchange(_hasHaggled, true)) {
    constexpr const char* ways[] = {"talkButtonView", "discountButtonView", "surchargeButtonView"};
    if (std::string tap = Tap(ways[_chance.Range(0, int32_t(std::size(ways)))]); !tap.empty()) return tap;
  }
  _hasHaggled = false;
  return Tap(canSell ? "confirmButtonView" : "cancelButtonView");
}

// Each call is one move in the blueprint window, counted since the shop was last in view. Calls 0
// and 1 choose sort buttons, calls 2 to 5 tap blueprints, and from call 6 on the window is closed.
// It is closed earlier if no blueprint is in reach.
std::string AutoPlayer::Craft() {
  int tried = _blueprintsTried++;
  _movesUntilCraft = 8;
  if (tried == 0) return Tap("sortButtonsMainParent/*/background");
  if (tried == 1) return Tap("sortButtonsParent/*/background");
  // The talent is tried at most once between outings, because GoOut clears _tried. The try counts
  // even if the talent isn't there.
  if (tried == 2 && _tried["BlueprintItemTalent"]++ == 0)
    if (std::string tap = Tap("BlueprintItemTalent"); !tap.empty()) return tap;
  if (std::string tap = tried <= 5 ? Tap("BlueprintItemView") : ""; !tap.empty()) return tap;
  return Tap("closeButton");
}

std::string AutoPlayer::Leave() {
  // Finishes an outing that GoOut began. The name is cleared before the tap, so an area that can't
  // be reached isn't tried again and the player can still find a way back.
  if (!_area.empty()) return Tap(std::exchange(_area, ""));
  for (const char* way : {"MessageDialogWindow/\"Leave\"", "areas/shop", "closeButton", "mainPanel/close",
                          "navigationButton", "exitButton"})
    if (std::string tap = Tap(way); !tap.empty()) return tap;
  // Range excludes its upper bound, so this is 0 or 1: about half the time the back key is
  // pressed, otherwise the player waits.
  return _chance.Range(0, 2) == 0 ? "key back" : "";
}

std::string AutoPlayer::Tap(const std::string& target) {
  std::vector<Ref<SceneObject>> objects = Seen(target);
  // FirstInReach takes the first match, so shuffling is what varies the choice among several
  // objects of the same name.
  _chance.Shuffle(std::span(objects));
  std::optional<Reached> reached = FirstInReach(objects);
  return reached ? "tap " + PixelName(reached->point) + "  # " + reached->object->path() : "";
}

}  // namespace demo
