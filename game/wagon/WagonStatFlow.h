/*
 * Turns moments of the wagon game into events for the publisher. The inline methods pick a reason
 * text and either pass it straight through Prepare and Send, or hand it to SendItem, SendMove or
 * SendCharges, so that related events share one signature. The round's level, stage and counters
 * are members, and the three non-const methods, GamePrepare, GameStart and CheckStarAquire, are
 * the ones that can change them. Callers reach the shared object through WagonStats.
 */
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/container/LazyInjection.h"
#include "core/statistics/BrambleStatEventWrapper.h"
#include "core/statistics/StatHelper.h"
#include "core/statistics/TavrekStatEvent.h"

namespace payloads {
struct WagonSessionConfig;
}

namespace wagon {

// Declarations are enough here, because this header uses these types by reference, by pointer or
// as a template argument.
class IWagonGameFacade;
struct WagonCustomerModel;
struct WagonGameData;

// Reports to the publisher what happens in the wagon game. For example: WagonStats().GameStart().
class WagonStatFlow final : public BaseStatFlow {
 public:
  using Ident = std::string_view;
  using ProductState = std::vector<bool>;

  TavrekStatEvent statType() const override { return TavrekStatEvent::wagon_game_client_flow; }

  // ---- the round
  void OpenBriefing() const;
  void LoadBegin() const;
  void GamePrepare(const WagonSessionConfig& config, const WagonGameData* wagonData);
  void GameStart();
  // The reason is sent as literal text, so a changed spelling would be a different event to
  // whoever reads the data.
  void GameStop() const { Send(Prepare("game_stop")); }
  void GameFinish() const { Send(Prepare("game_finish")); }
  void GameExtendedTime() const { Send(Prepare("game_extended_time")); }
  void StarAquire() const { Send(Prepare("star_aquire")); }
  void CheckStarAquire();

  // ---- customers
  void CustomerSpawn(uint32_t customerUID) const;
  void CustomerTimerStart(const WagonCustomerModel& model) const;
  // `productState` has one flag per ordered product, in the order of the list: {true, false, true}
  // means that two of three are served. WagonOrderEntity passes `timeRemain` after it has added
  // the bonus time for the product.
  void CustomerOrderProgress(const WagonCustomerModel& model, double timeRemain,
                             const ProductState& productState, Ident ident) const;
  void CustomerOrderComplete(const WagonCustomerModel& model, double timeRemain) const;
  // Takes no remaining time, as the order calls it when the countdown has run out.
  void CustomerTimerExpired(const WagonCustomerModel& model, const ProductState& productState) const;
  // Sent when the place at the counter is freed, which is before the customer has walked to the
  // exit.
  void CustomerLeave(const WagonCustomerModel& model) const;

  // ---- the player
  void PlayerItemTake(Ident item, Ident furniture) const { SendItem("player_item_take", item, furniture); }
  void PlayerItemPlace(Ident item, Ident furniture) const { SendItem("player_item_place", item, furniture); }
  void PlayerMoveOrder(int32_t move, Ident furniture) const {
    SendMove("player_move_order", move, furniture);
  }
  void PlayerMoveStart(int32_t move, Ident furniture) const {
    SendMove("player_move_start", move, furniture);
  }
  void PlayerMoveInterrupt(int32_t move, Ident furniture) const {
    SendMove("player_move_interrupt", move, furniture);
  }
  void PlayerMoveFinish(int32_t move, Ident furniture) const {
    SendMove("player_move_finish", move, furniture);
  }

  // ---- the furniture
  void CraftStart(Ident item, Ident furniture) const { SendItem("craft_start", item, furniture); }
  void CraftFinish(Ident item, Ident furniture) const { SendItem("craft_finish", item, furniture); }
  // `count` and `limit` have the same type, so the compiler won't notice if a caller swaps them.
  void DispenserChargeChange(Ident furniture, int32_t count, int32_t limit) const {
    SendCharges("dispenser_charge_change", furniture, count, limit);
  }
  void DispenserCdStart(Ident furniture, int32_t count, int32_t limit) const {
    SendCharges("dispenser_cd_start", furniture, count, limit);
  }
  void DispenserCdFinish(Ident furniture, int32_t count, int32_t limit) const {
    SendCharges("dispenser_cd_finish", furniture, count, limit);
  }

 private:
  // Static, so it can't read the level or the counters: whatever the report needs must already be
  // in the event.
  static void Send(BrambleStatEventWrapper event);
  BrambleStatEventWrapper Prepare(Ident reason) const;
  // If `productState` is null, the report doesn't say how many products were served.
  BrambleStatEventWrapper PrepareOrder(Ident reason, const WagonCustomerModel& model, double timeRemain,
                                       const ProductState* productState) const;
  void SendItem(Ident reason, Ident item, Ident furniture) const;
  void SendMove(Ident reason, int32_t move, Ident furniture) const;
  void SendCharges(Ident reason, Ident furniture, int32_t count, int32_t limit) const;

  std::string _level, _stage;
  uint32_t _wg_uid = 0;
  double _gameStartedTime = 0;
  int32_t _starsAquired = 0;
  LazyInjection<IWagonGameFacade> _facade;
};

// Use this instead of creating a flow, since another object would have its own level, start time
// and star count.
inline WagonStatFlow& WagonStats() { return StatHelper::GetCustomFlow<WagonStatFlow>(); }

}  // namespace wagon
