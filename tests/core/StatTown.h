/*
 * One object plays ten interfaces of the game, so that the code under test can run without the
 * real services. The public fields are the answers that a test can change at any time, because the
 * methods read them anew at each call; the other answers are fixed. In creates the object,
 * registers it in a container under all ten interfaces and returns it to the test.
 */
#pragma once

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/IoC.h"
#include "core/platform/IGDPRService.h"
#include "core/start/IGameController.h"
#include "core/statistics/IStatSources.h"

// Stands in for everything that statistics and remote logs read from the game.
struct StatTown final : core::IStatSettings,
                        core::IGDPRService,
                        core::IStatAccount,
                        core::IGameController,
                        commands::IRKCommandDispatcher,
                        core::IStatPlayer,
                        core::IStatResources,
                        core::IStatBlueprints,
                        core::IStatHeroes,
                        core::IStatAdapters {
  std::string project = "shop";
  bool synced = true, hasAgreed = true;
  double sessionTime = 1500.7;
  std::string advertiserId = "0000-00";
  std::vector<int32_t> tiers;

  std::string statProjectName() const override { return project; }
  bool useProdStatAndRovlogs() const override { return true; }
  std::string clientVersion() const override { return "1.0"; }
  std::string clientVersionCode() const override { return "7"; }
  // `hasAgreed` drives all three answers: while it is false, the question is needed, showing it
  // returns a refusal and the check fails. Showing it doesn't change the field.
  tasks::IBrambleTask<bool> NeedToAskGDPR() override { co_return !hasAgreed; }
  tasks::IBrambleTask<core::GDPRResult> ShowGDPRCompliance() override {
    co_return core::GDPRResult{hasAgreed};
  }
  bool CheckGDPRAgreed() const override { return hasAgreed; }
  std::string stringUserId() const override { return "42"; }
  uint32_t sessionId() const override { return 9; }
  // Stays at login_success whatever `synced` says. Only syncComplete follows that field.
  core::GameState lastGameState() const override { return core::GameState::login_success; }
  bool inGame() const override { return true; }
  void StartGame() override {}
  // The default of 1500.7 has a fraction, so callers that want whole milliseconds must convert it.
  double sessionTimeMs() const override { return sessionTime; }
  bool syncComplete() const override { return synced; }
  int32_t level() const override { return 12; }
  int32_t prestige() const override { return 1; }
  int64_t soft() const override { return 100; }
  int64_t hard() const override { return 5; }
  // Lies far above energyLimit, so callers can't take the limit for a maximum.
  int64_t energy() const override { return 40000; }
  int64_t energyLimit() const override { return 50; }
  std::vector<int32_t> unlockedTiers() const override { return tiers; }
  core::HeroStatistics Refresh() override { return {.hero_slots = 3}; }
  std::string GetAdvertiserId() const override { return advertiserId; }
  std::string adJustId() const override { return ""; }

  // Tests of statistics need no commands.
  void Deliver(const std::shared_ptr<commands::IRKCommand>&) override {}
  void AddSubscriber(commands::BaseRKCommandSubscriber&) override {}
  void RemoveSubscriber(commands::BaseRKCommandSubscriber&) override {}
  void OnPreLogin() override {}
  void CreateAutoSubscribers() override {}
  // The handler is dropped, so it never runs.
  void AddHandler(std::string_view, base::AliveFlag, std::function<void(commands::IRKCommand&)>) override {}
  void RemoveHandler(std::string_view) override {}

  static std::shared_ptr<StatTown> In(core::IIoC& ioc) {
    auto town = std::make_shared<StatTown>();
    Offer<core::IStatSettings, core::IGDPRService, core::IStatAccount, core::IGameController,
          commands::IRKCommandDispatcher, core::IStatPlayer, core::IStatResources, core::IStatBlueprints,
          core::IStatHeroes, core::IStatAdapters>(ioc, town);
    return town;
  }

 private:
  // Registers one factory per interface. Each captures `town` and returns the same object as its
  // own interface, with shared ownership, so a change that the test makes is seen through all of
  // them.
  template <class... Interfaces>
  static void Offer(core::IIoC& ioc, const std::shared_ptr<StatTown>& town) {
    (ioc.Register<Interfaces>([town] { return std::shared_ptr<Interfaces>(town); }), ...);
  }
};
