#pragma once

#include "game/ads/AdAction.h"

// One action for each reward for a video. To resume a request that is still open, pass it to the constructor.

namespace ads {

// How an action recognises its request when the server answers: by the AdActionType alone (`any`), or also by
// the context, for example the hero's id.
enum class AdMatch { sameContext, any };

// `Context` tells the server where to apply the reward, for example to which hero.
template <AdActionType type, class Context, AdMatch match = AdMatch::sameContext>
class AdActionOf : public AdAction {
 public:
  // If the request has no context, the action's context keeps its default values.
  AdActionOf(const RKAdRequest& request, Callback callback) : AdAction(type, request, std::move(callback)) {
    if (const Context* given = request.context.As<Context>()) _context = *given;
  }

  const Context& context() const { return _context; }
  AnyRecord GetContext() const final { return _context; }
  bool SameRequest(const RKAdRequest& request) const override {
    const Context* given = request.context.As<Context>();
    return request.action_type == type &&
           (match == AdMatch::any || (given && ToJson(*given) == ToJson(_context)));
  }

 protected:
  AdActionOf(Context context, Callback callback)
      : AdAction(type, std::move(callback)), _context(std::move(context)) {}

 private:
  Context _context;
};

// ---- shorter waits

// Whether a video would shorten a wait now, and by how much.
struct AdSkip {
  bool canSkip = false;
  double timeLeft = 0;
  AdPlacementInfo placement;

  // How many seconds of the wait a video skips: a percentage of `timeLeft`, but at least the server's
  // minimum. If less than this minimum is left, returns `lastSeconds`. Returns 0 if `canSkip` is false.
  double Seconds(double lastSeconds) const;
  // Passes `timeLeft`, rounded up, as `lastSeconds`.
  double Seconds() const;
};

class AdActionSkipUpgradeMapItemTime final
    : public AdActionOf<AdActionType::skip_map_item_upgrade, RKAdRequest::AdSkipUpgradeTimeContext> {
 public:
  using AdActionOf::AdActionOf;
  AdActionSkipUpgradeMapItemTime(std::string itemId, Callback callback)
      : AdActionOf(RKAdRequest::AdSkipUpgradeTimeContext{std::move(itemId)}, std::move(callback)) {}
  AdSkip CanSkip() const;
  double CalculateSkipTime() const { return CanSkip().Seconds(); }
};

class AdActionSkipExtentTime final
    : public AdActionOf<AdActionType::skip_map_extend_upgrade, RKAdRequest::AdSkipExtendTimeContext> {
 public:
  using AdActionOf::AdActionOf;
  AdActionSkipExtentTime(std::string mapId, int32_t sector, Callback callback)
      : AdActionOf(RKAdRequest::AdSkipExtendTimeContext{std::move(mapId), sector}, std::move(callback)) {}
  AdSkip CanSkip() const;  // the wait for the shop's current extension
  double CalculateSkipTime() const { return CanSkip().Seconds(); }
};

class AdActionSkipRestTime final
    : public AdActionOf<AdActionType::skip_character_recovery, RKAdRequest::AdSkipRestContext> {
 public:
  using AdActionOf::AdActionOf;
  AdActionSkipRestTime(uint32_t id, CharacterType characterType, Callback callback)
      : AdActionOf(RKAdRequest::AdSkipRestContext{id, characterType}, std::move(callback)) {}
  AdSkip CanSkip() const;
  double CalculateRestTime() const { return CanSkip().Seconds(); }
};

class AdActionDungeonRunTime final
    : public AdActionOf<AdActionType::skip_dungeon_run_duration, RKAdRequest::AdSkipRunDurationContext> {
 public:
  using AdActionOf::AdActionOf;
  AdActionDungeonRunTime(uint32_t runId, Callback callback)
      : AdActionOf(RKAdRequest::AdSkipRunDurationContext{runId}, std::move(callback)) {}
  AdSkip CanSkip() const;
  double CalculateSkipTime() const { return CanSkip().Seconds(); }
};

// Shortens the wait of a guild mate. `hkey` is the key of his GuildHelpRequest.
class AdActionGuildHelpRequest final
    : public AdActionOf<AdActionType::guild_help, RKAdRequest::AdGuildHelpContext> {
 public:
  using AdActionOf::AdActionOf;
  AdActionGuildHelpRequest(std::string hkey, Callback callback)
      : AdActionOf(RKAdRequest::AdGuildHelpContext(), std::move(callback)), _hkey(std::move(hkey)) {}
  bool SameRequest(const RKAdRequest& request) const override {
    return request.action_type == adActionType() && !request.context.As<RKAdRequest::AdGuildHelpContext>();
  }
  AdSkip CanSkip() const;
  double CalculateSkipTime() const;

 private:
  std::string _hkey;
};

// ---- other rewards

// The player gets what an outpost produces in OutpostTemplate::reward_hours. To offer a new video, pass a
// request that has the outpost's context but no id.
class AdActionSkipTimeOutpost final
    : public AdActionOf<AdActionType::outpost_skip, RKAdRequest::AdSkipOutpostContext, AdMatch::any> {
 public:
  using Rewards = std::vector<std::pair<std::string, int64_t>>;  // names and amounts of resources
  using AdActionOf::AdActionOf;
  const std::string& outpostId() const { return context().outpost_id; }
  const Rewards& rewards() const { return _rewards; }
  void SetReward(Rewards rewards) { _rewards = std::move(rewards); }

 private:
  Rewards _rewards;
};

class AdActionUpgradeRarity final
    : public AdActionOf<AdActionType::rarity_up, RKAdRequest::AdCraftUpgradeContext> {
 public:
  using AdActionOf::AdActionOf;
  AdActionUpgradeRarity(uint32_t slotId, Callback callback)
      : AdActionOf(RKAdRequest::AdCraftUpgradeContext{slotId}, std::move(callback)) {}
};

class AdActionRepairItem final
    : public AdActionOf<AdActionType::free_repair, RKAdRequest::AdRepairItemContext> {
 public:
  using AdActionOf::AdActionOf;
  AdActionRepairItem(uint32_t runId, Callback callback)
      : AdActionOf(RKAdRequest::AdRepairItemContext{runId}, std::move(callback)) {}
  bool CanCalculateRepairs() const { return GetPlacementInfo().value > 0; }
  int32_t CalculateRepairCount() const { return CanCalculateRepairs() ? GetPlacementInfo().value / 10 : 0; }
};

class AdActionPlayerLevelUp final
    : public AdActionOf<AdActionType::up_level_up_reward, RKAdRequest::AdPlayerLevelUpContext> {
 public:
  using AdActionOf::AdActionOf;
  AdActionPlayerLevelUp(uint32_t level, Callback callback)
      : AdActionOf(RKAdRequest::AdPlayerLevelUpContext{level}, std::move(callback)) {}
};

class AdActionIncreaseRunGameReward final
    : public AdActionOf<AdActionType::increase_run_game_offline_reward,
                        RKAdRequest::AdIncreaseRunGameOfflineRewardContext> {
 public:
  using AdActionOf::AdActionOf;
  // `id` must be a new GUID, by which the server's answer is matched to this action.
  AdActionIncreaseRunGameReward(std::string id, Callback callback)
      : AdActionOf(RKAdRequest::AdIncreaseRunGameOfflineRewardContext{std::move(id)}, std::move(callback)) {}
};

// An offer in the store whose price is watching a video.
class AdRewardAction final
    : public AdActionOf<AdActionType::home_screen, RKAdRequest::AdRewardContext, AdMatch::any> {
 public:
  using AdActionOf::AdActionOf;
  AdRewardAction(std::string offerIdent, Callback callback)
      : AdActionOf(RKAdRequest::AdRewardContext{std::move(offerIdent)}, std::move(callback)) {}
};

// A video without a reward. No button offers it, but the server may send requests for it after a connect.
using AdActionEmptyMock =
    AdActionOf<AdActionType::mock_empty_action, RKAdRequest::AdMockContext, AdMatch::any>;

}  // namespace ads
