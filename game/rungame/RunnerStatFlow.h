/*
 * Offers one method for each event of the run game, so that callers needn't know the event names
 * and keys. Simple events are sent inline with a fixed reason and at most one extra field, while
 * hero and battle events pass through helpers that collect more. The battle events depend on the
 * state given to GamePrepare, and RunnerStats gives access to the shared flow object.
 */
#pragma once

#include "core/statistics/StatHelper.h"
#include "libs/base/Ref.h"

namespace heroes {
class Hero;
}

namespace rungame {

struct RunGameState;

// Sends the run game's events to the publisher's statistics. Example: RunnerStats().RunnerStart().
class RunnerStatFlow final : public BaseStatFlow {
 public:
  TavrekStatEvent statType() const override { return TavrekStatEvent::runner_game_client_flow; }
  // Call this before the first battle. It stores a reference to the state and copies nothing, so
  // later events show the state as it is when they are sent.
  void GamePrepare(const RunGameState& state);

  void RunnerUnlocked() const { Send("runner_unlock"); }
  void RunnerStart() const { Send("runner_start"); }
  void RunnerPause() const { Send("runner_pause"); }

  void RunnerAddHero(const heroes::Hero& hero) const { SendHero("runner_add_hero", hero); }
  void RunnerRemoveHero(const heroes::Hero& hero) const { SendHero("runner_remove_hero", hero); }
  void RunnerEditHero(const heroes::Hero& hero) const { SendHero("runner_edit_hero", hero); }

  void StartBattle() const;
  void FinishBattle(bool isVictory) const;
  void UseAbility(std::string_view abilityId) const { Send("ability_use", "ability_id", abilityId); }
  void SpeedUpUse(std::string_view source) const { Send("speedup_use", "pay_source", source); }
  void SpeedUpEnd(std::string_view source) const { Send("speedup_end", "speedup_end_source", source); }

  void RewardClaim(bool fromStart) const {
    Send("reward_claim", "reward_source", fromStart ? "at_start" : "in_game");
  }
  void RewardAdStart() const { Send("reward_ad_start"); }
  void RewardAdAdd() const { Send("reward_ad_add"); }

 private:
  using Fields = std::function<void(BrambleStatEventWrapper&)>;
  // An empty addFields is allowed and adds nothing to the common fields.
  void Send(std::string_view reason, const Fields& addFields = {}) const;
  void Send(std::string_view reason, std::string_view key, std::string_view value) const;
  void SendHero(std::string_view reason, const heroes::Hero& hero) const;
  void AddBattleParams(BrambleStatEventWrapper& event, bool includeSkipBattle) const;

  Ref<const RunGameState> _runGameState;
};

inline RunnerStatFlow& RunnerStats() { return StatHelper::GetCustomFlow<RunnerStatFlow>(); }

}  // namespace rungame
