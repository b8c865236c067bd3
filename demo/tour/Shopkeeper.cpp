/*
 * Chooses the next steps of a player who looks after a shop, judging by what is visible or in
 * reach on the screen at that moment. NextMove asks Choose, which tries urgent buttons first, then
 * handles an open window, then the shop itself; the first match decides. An empty string means
 * that there is nothing to tap, and becomes a short wait. Flags and counters carry over from call
 * to call, since one visit to a customer or a blueprint window takes several moves.
 */
#include "demo/tour/Shopkeeper.h"

#include "demo/tour/Script.h"
#include "demo/tour/Target.h"
#include "engine/scene/SceneObject.h"

namespace demo {
namespace {

std::vector<Ref<SceneObject>> Seen(const std::string& target) {
  Words words(target);
  return Target(words).Find();
}

bool Reaches(const std::string& target) { return FirstInReach(Seen(target)).has_value(); }

}  // namespace

std::vector<std::string> Shopkeeper::NextMove() {
  std::string move = Choose();
  if (move.empty()) return {"wait 2"};
  return {move, "wait 1"};
}

std::string Shopkeeper::Choose() {
  for (const char* urgent : {"commitButton", "CharacterDialogWindow/nextButton", "TutorialMarker/clickButton",
                             "CutsceneWindow/skipButton", "selector near QuestViewItem/claimReward",
                             "ConfirmBuyingCharacterWindow/buyForSoft", "BuyCharacterWindow/buyButton"})
    if (std::string tap = Tap(urgent); !tap.empty()) return tap;
  if (!Seen("Tooltip").empty()) return "tap 270,600";
  if (Reaches("CustomerCounterInteractionWindow/waitButton")) return Serve();
  if (Reaches("BlueprintWindow/closeButton")) return Craft();
  if (!Reaches("designButton")) return Leave();

  // The design button is in reach, so no customer or blueprint window is in progress: both start
  // afresh next time.
  _hasHaggled = false;
  _blueprintsTried = 0;
  if (std::string tap = Tap("shiningRoot near \"Ready\""); !tap.empty()) {
    _movesUntilCraft = 0;
    return tap;
  }
  for (const char* due : {"QuestBubbleWidget/button", "ShopBubbleWidget/button"})
    if (std::string tap = Tap(due); !tap.empty()) return tap;
  // Craft sets this to 8, so the blueprints come up again on the eighth idle move. Collecting a
  // finished item sets it to 0, and they come up on the next one.
  if (--_movesUntilCraft <= 0) return Tap("blueprintButton");
  return _chance.Range(0, 8) == 0 ? LookAround() : "";
}

std::string Shopkeeper::LookAround() {
  constexpr const char* places[] = {"navigationButton", "navigationButton", "designButton", "inventoryButton",
                                    "charactersButton", "bankButton",       "chatButton",   "questsButton",
                                    "questsButton",     "slot5/menu"};
  std::string_view place = places[_chance.Range(0, int32_t(std::size(places)))];
  _setsOut = place == "navigationButton";
  return Tap(std::string(place));
}

std::string Shopkeeper::Serve() {
  bool canSell = Reaches("confirmButtonView/\"Sell\"") && Seen("\"Too few in stock\"").empty();
  // The first call for a customer tries to haggle, the second one sells.
  if (canSell && !std::exchange(_hasHaggled, true)) {
    constexpr const char* ways[] = {"talkButtonView", "discountButtonView", "surchargeButtonView"};
    if (std::string tap = Tap(ways[_chance.Range(0, int32_t(std::size(ways)))]); !tap.empty()) return tap;
  }
  _hasHaggled = false;
  return Tap(canSell ? "confirmButtonView" : "cancelButtonView");
}

std::string Shopkeeper::Craft() {
  int tried = _blueprintsTried++;
  _movesUntilCraft = 8;
  // Sorts first, then taps up to four blueprints, and closes the window from the sixth call on.
  if (tried == 0) return Tap("sortButtonsMainParent/*/background");
  if (std::string tap = tried <= 4 ? Tap("BlueprintItemView") : ""; !tap.empty()) return tap;
  return Tap("closeButton");
}

std::string Shopkeeper::Leave() {
  if (std::exchange(_setsOut, false)) return Tap("areas/*");
  for (const char* way : {"areas/shop", "closeButton", "navigationButton"})
    if (std::string tap = Tap(way); !tap.empty()) return tap;
  return _chance.Range(0, 2) == 0 ? "key back" : "";
}

std::string Shopkeeper::Tap(const std::string& target) {
  std::vector<Ref<SceneObject>> objects = Seen(target);
  // FirstInReach takes the first that fits, so shuffling makes the choice random.
  _chance.Shuffle(std::span(objects));
  std::optional<Reached> reached = FirstInReach(objects);
  return reached ? "tap " + PixelName(reached->point) + "  # " + reached->object->path() : "";
}

}  // namespace demo
