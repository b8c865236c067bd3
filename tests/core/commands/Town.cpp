// The command layer and the connection, with the fake servers, over real sockets.
#include "demo/FakeServers.h"

#include <doctest/doctest.h>

#include <filesystem>

#include "tests/core/commands/TestConnection.h"
#include "tests/engine/net/Waiting.h"

using namespace commands;

namespace {

// The SyncOrder decides when a sync command is handled, not its place in the answer. The data
// lists heroes, maps, counters, but the test hears "counters maps heroes ".
struct HeroesSync : SyncCommand<"xclient.sync.heroes", SyncOrder::Heroes> {};
struct MapsSync : SyncCommand<"xclient.sync.maps", SyncOrder::General> {};
struct CountersSync : SyncCommand<"xclient.sync.counters", SyncOrder::System> {};
struct BuyCommand : Command<"xserver.buy"> {
  std::string item;
  FIELDS(item)
};
struct SellCommand : Command<"xserver.sell"> {
  std::string item;
  FIELDS(item)
};

std::string heard;

struct IShop {
  virtual ~IShop() = default;
};
// OnBought and OnUnsold aren't bound to commands; Trade passes them as callbacks of its
// transactions.
struct Shop final : IShop, BaseRKCommandSubscriber {
  static void BindHandlers(Handlers& on) {
    on(&Shop::OnHeroes);
    on(&Shop::OnMaps);
    on(&Shop::OnCounters);
  }
  void OnHeroes(const HeroesSync&) { heard += "heroes "; }
  void OnMaps(const MapsSync&) { heard += "maps "; }
  void OnCounters(const CountersSync&) { heard += "counters "; }
  void OnBought(const BuyCommand& command) { heard += "bought:" + command.item + " "; }
  void OnUnsold(const SellCommand& command) { heard += "unsold:" + command.item + " "; }
};

// The process id keeps test runs that happen at the same time out of each other's folder.
const std::string dataFolder =
    std::filesystem::temp_directory_path() / ("shop-town-" + std::to_string(getpid()));
void WriteData() {
  engine::FileRoot files(dataFolder);
  files.Write("login.json",
              R"({"project":{"backends":{"Game":{"id":"game"}}},"social":{"auth":{"request_auth":"me"}}})");
  // A sale is answered with a rollback. There is no entry for xserver.buy, and the test expects
  // that transaction to be committed.
  files.Write("shop/shop.json", R"({
    "sync": { "xclient.sync.heroes": {}, "xclient.sync.maps": {}, "xclient.sync.counters": {},
              "xclient.sync.time": { "srv_time": 5000 } },
    "answers": {
      "xserver.game_start": { "xclient.sync.begin": {}, "sync": "all", "xclient.sync.end": {} },
      "xserver.sell": { "xclient.transaction_rollback": { "type": "shop", "error_msg": "nobody wants it" } }
    }
  })");
}

struct Fixture : TestConnection {
  Fixture() : TestConnection(End::real) {
    heard.clear();
    // Members are built before this body runs, so town gets the path before the files exist. They
    // must be there when it first reads them.
    WriteData();
    town.backEnds().rules = {};  // the fake servers' rules need data that this test lacks
    commandList.Add<HeroesSync>();
    commandList.Add<MapsSync>();
    commandList.Add<CountersSync>();
    commandList.Add<BuyCommand>();
    commandList.Add<SellCommand>();
    AddService<IShop, Shop>();
  }
  ~Fixture() { std::filesystem::remove_all(dataFolder); }

  // The clock is set by hand and doesn't move by itself, so each pass runs a frame that advances
  // it by a millisecond.
  template <class Ready>
  void Wait(Ready ready) {
    RunUntil([&] {
      Frame(0.001);
      return ready();
    });
  }
  void ConnectToTown() {
    network::RKConnectionSettings settings("me", "word");
    settings.Add("game", "ws://" + town.address(), true);
    facade.RegisterServerSettings(settings);
    auto task = facade.Connect();
    Wait([&] { return !task.isPending(); });
    REQUIRE(task.Result().error == "");
    commands().EndSession();
    commands().SetSessionId(8);
    commands().FillBackNames({{"Game", "game"}});
    // Shop has to exist before the game start is sent: its handlers create nothing, so sync
    // commands that arrive earlier would find no receiver.
    dispatcher().CreateAutoSubscribers();
    commands().SendCommandToServer(RKGameStartCommand());
    Wait([this] { return dispatcher().syncComplete(); });
  }
  // Each transaction has just one callback: the purchase reports only a commit, the sale only a
  // rollback. The cast holds because the fixture registers Shop for IShop.
  void Trade(std::string item) {
    auto& shop = static_cast<Shop&>(ioc.Require<IShop>());
    commands().SendTransactionToServer(BuyCommand{.item = item}, {.onCommit = {&shop, &Shop::OnBought}});
    commands().SendTransactionToServer(SellCommand{.item = item}, {.onRollback = {&shop, &Shop::OnUnsold}});
  }
  std::string TakeHeard() { return std::exchange(heard, ""); }

  network::IRKServerFacade& facade = ioc.Require<network::IRKServerFacade>();
  demo::FakeServers town{ioc.Require<core::IHomeThreadHelper>(), {.data = dataFolder}};
};

}  // namespace

TEST_CASE_FIXTURE(Fixture,
                  "transactions end correctly after a broken connection and after a second connect") {
  ConnectToTown();
  CHECK(TakeHeard() == "counters maps heroes ");
  CHECK(ioc.Require<IServerTimeModel>().IsInit());

  // The connection breaks while the answers are on their way.
  town.trouble.delay = 0.05;
  Trade("chair");
  // Twenty frames advance the clock by 0.02 seconds, less than the delay of 0.05. The commands are
  // sent, but the answers aren't back when the lines drop.
  for (int i = 0; i < 20; ++i) Frame(0.001);
  town.DropLines();
  // The sale is sent last, so its rollback shows that both have ended. The check then proves that
  // each callback ran once, in spite of the break.
  Wait([] { return heard.find("unsold") != std::string::npos; });
  CHECK(TakeHeard() == "bought:chair unsold:chair ");

  // The servers don't answer any more. The next connect begins without an open transaction.
  town.trouble = {.silent = true};
  Trade("lamp");
  Frame(0.001);
  facade.Disconnect();
  // Has to come before the connect, because silent servers wouldn't answer the game start and the
  // wait for the sync wouldn't end.
  town.trouble = {};
  ConnectToTown();
  // Neither callback of the lamp has run, so its transactions were dropped without a late commit
  // or rollback.
  CHECK(TakeHeard() == "counters maps heroes ");
  Trade("rug");
  Wait([] { return heard.find("unsold") != std::string::npos; });
  CHECK(TakeHeard() == "bought:rug unsold:rug ");

  commands().EndSession();
  facade.Disconnect();
  // Other complaints about the broken connection are allowed; only those that mention a
  // transaction fail the test.
  CHECK(TakeComplaints().find("transaction") == std::string::npos);
}
