/*
 * Adapts rewards from the data files to the player before they are given. Renew walks through the
 * whole JSON tree, multiplies coins by a factor, and swaps items that the player can no longer use
 * for talent coins of a set worth. KeepWorth does this with a factor of 1, and PayByLevel takes
 * the factor from the player's level.
 */
#include "demo/rules/Rewards.h"

#include <algorithm>
#include <cmath>
#include <set>

#include "demo/rules/Rules.h"

namespace demo {
namespace {

// Whether the player can still use a scroll: normal scrolls open new blueprints, golden ones (`better`)
// improve known ones.
bool LacksBlueprints(RuleContext& context, bool better) {
  const Json known = context.Kept("xclient.sync.blueprints")["data"];
  std::set<std::string> first, successors;
  for (const auto& [ident, blueprint] : context.Dictionary("blueprints").members()) {
    first.insert(ident);
    if (!blueprint["upgrade"].isNull()) successors.insert(blueprint["upgrade"]["target"].AsText());
  }
  // Must wait until all upgrades are collected, since a target can be listed before its source.
  // For a chain A, B, C this leaves A in `first`, and B and C in `successors`.
  for (const std::string& ident : successors) first.erase(ident);
  return std::ranges::any_of(better ? successors : first, [&](const std::string& ident) {
    const std::string& status = known[ident]["status"].AsText();
    return status != "purchased" && status != "hidden";
  });
}

// True unless a champion of this class has reached the last rank, so also if the player has none
// of the class.
bool CanRise(RuleContext& context, const std::string& champion) {
  const Json champions = context.Kept("xclient.sync.champions")["data"];
  const int64_t last = std::ssize(context.Dictionary("champions")[champion]["ranks"].members());
  return std::ranges::none_of(champions.members(), [&](const auto& his) {
    return his.value["class"].AsText() == champion && his.value["rank"].AsWhole() >= last;
  });
}

bool HasUse(RuleContext& context, const std::string& item) {
  if (item == "scroll" || item == "golden_scroll") return LacksBlueprints(context, item == "golden_scroll");
  return CanRise(context, item);
}

void Renew(RuleContext& context, Json& written, double coins) {
  if (written.isArray())
    for (Json& item : written.itemsToChange()) Renew(context, item, coins);
  if (!written.isObject()) return;
  // Rewards can be nested at any depth, so the members are treated before the object itself.
  for (auto& [key, member] : written.membersToChange()) Renew(context, member, coins);
  const std::string item = written["item"].AsText();
  if (!written["count"].isNumber()) return;
  const double count = written["count"].AsReal();
  if (item == "soft") written.Member("count") = std::llround(count * coins);
  const Json& tokens = context.Data("worthInTokens")[item];
  // Items without a worth in tokens stay as they are. Otherwise 3 useless items worth 2.5 each
  // become llround(7.5) = 8 coins; the level's factor doesn't apply to them.
  if (tokens.isNull() || HasUse(context, item)) return;
  written.Member("type") = "resource";
  written.Member("item") = "bp_talent_coin";
  written.Member("count") = std::llround(count * tokens.AsReal());
}

}  // namespace

Json KeepWorth(RuleContext& context, Json rewards) {
  Renew(context, rewards, 1);
  return rewards;
}

Json PayByLevel(RuleContext& context, Json rewards) {
  const Json::Array& coins = context.Data("coinsByLevel").items();
  // Levels beyond the list use its last entry: with 30 entries, level 35 reads index 29. The list
  // must not be empty, or the clamp would have no valid range.
  const size_t level = size_t(std::clamp<int64_t>(context.levelOfPlayer(), 1, std::ssize(coins)));
  Renew(context, rewards, coins[level - 1].AsReal());
  return rewards;
}

}  // namespace demo
