// How the client sends commands and handles the answers. The test acts as the server.
#include <doctest/doctest.h>

#include "core/commands/server/ErrorCommands.h"
#include "core/commands/server/RKTransactionManager.h"
#include "tests/core/commands/TestConnection.h"
#include "tests/support/ExpectErrors.h"

using namespace commands;

namespace {

// The order decides when a first sync delivers the message: this one comes after the General ones,
// even if it arrived before them.
struct HeroesSync : SyncCommand<"xclient.sync.heroes", SyncOrder::Heroes> {
  int32_t count = 0;
  FIELDS(count)
};
// The default of 0 is what a list entry gets if it can't be read.
struct Place {
  int32_t x = 0;
  FIELDS(x)
};
struct BagSync : SyncCommand<"xclient.sync.bag", SyncOrder::General> {
  int32_t count = 0;
  OrderedMap<int32_t, SyncOrder> gear;
  std::vector<Place> places;
  FIELDS(count, gear, places)
};
// A message that the game can't do without: reading it throws if none of its entries is readable.
struct MarkersSync : SyncCommand<"xclient.sync.markers", SyncOrder::System> {
  std::vector<Place> data;
  FIELDS(data)
};
struct ResourcesSync : SyncCommand<"xclient.sync.resources", SyncOrder::General> {};
struct MapsSync : SyncCommand<"xclient.sync.maps", SyncOrder::General> {
  int32_t size = 0;
  FIELDS(size)
};
struct BuyCommand : Command<"xserver.buy"> {
  std::string item;
  FIELDS(item)
};
// Stays in the queue until the server time reaches `end`, and holds back the commands queued after
// it.
struct CraftCommand : Command<"xserver.craft"> {
  double end = 0;
  FIELDS(end)
  bool IsReadyToSend(double serverTime) const { return serverTime >= end; }
};
// An invalid command is dropped without a complaint.
struct PaidByNobodyCommand : Command<"xserver.unpaid"> {
  bool IsValid() const { return false; }
};
// Not added to the command list by the fixture, so sending it must be refused with a complaint.
struct UnlistedCommand : Command<"xserver.unlisted"> {};

// The log that handlers append to. Entries from the shop end with a space, so a test can compare
// the calls and their order as one string.
std::string heard;

// A service that records each call, and buys items.
struct IShop {
  virtual ~IShop() = default;
};
struct Shop final : IShop, BaseRKCommandSubscriber {
  explicit Shop(IRKCommandServer& server) : server(server) {}
  // The parameter type of each method tells which message it is for, so a new handler needs a line
  // here and no message name.
  static void BindHandlers(Handlers& on) {
    on(&Shop::OnBegin);
    on(&Shop::OnHeroes);
    on(&Shop::OnResources);
    on(&Shop::OnMaps);
    on(&Shop::OnError);
    on(&Shop::OnFatalError);
  }
  // Called when services reset for a new connection, but not at the first connect. The hook lets a
  // test buy something or throw in the middle of that reset.
  void OnReConnect() override {
    heard += "reconnect ";
    if (atReConnect) atReConnect();
  }
  void OnBegin(const RKSyncReceivedCommand&) { heard += "begin "; }
  void OnHeroes(const HeroesSync& command) {
    // Stands for a handler that fails on a message which was parsed without trouble.
    if (command.count < 0) throw FormatError("no heroes");
    heard += Format("heroes:{0} ", command.count);
  }
  void OnResources(const ResourcesSync&) {
    heard += "resources ";
    // Pauses from within a handler, while further messages may still be waiting to be handled.
    if (pauses) server.Pause();
  }
  void OnMaps(const MapsSync&) { heard += "maps "; }
  void OnError(const RKCommonErrorCommand& error) { heard += "error:" + error.message + " "; }
  void OnFatalError(const RKFatalErrorCommand& error) { heard += "fatal:" + error.message + " "; }

  // Whether an undo handler is set matters to the outcome of a refusal: if there is one it is
  // called, and if not the error is passed on to the player.
  void Buy(std::string item, bool canUndo = true, IfRefused ifRefused = {}) {
    TransactionHandlers<BuyCommand> handlers{
        .onCommit = {this, &Shop::OnBought}, .onErrorInfo = {this, &Shop::OnRefused}, .ifRefused = ifRefused};
    if (canUndo) handlers.onRollback = {this, &Shop::OnUndo};
    server.SendTransactionToServer(BuyCommand{.item = std::move(item)}, std::move(handlers));
  }
  void OnBought(const BuyCommand& command) { heard += "bought:" + command.item + " "; }
  void OnUndo(const BuyCommand& command) { heard += "undo:" + command.item + " "; }
  // The error is null if the server gave no reason or one that can't be read. The log then says
  // "none".
  void OnRefused(const BuyCommand&, const RKBaseErrorCommand* error) {
    heard += "refused:" + (error ? error->error_msg : "none") + " ";
  }
  IRKCommandServer& server;
  std::function<void()> atReConnect;
  bool pauses = false;
};

// A message must be in the command list to be parsed or sent, and an ignored one raises no
// complaint. Tests that need further messages add them themselves.
struct Fixture : TestConnection {
  Fixture() {
    heard.clear();
    commandList.Add<HeroesSync>();
    commandList.Add<ResourcesSync>();
    commandList.Add<MapsSync>();
    commandList.Add<BuyCommand>();
    commandList.Add<CraftCommand>();
    commandList.Add<PaidByNobodyCommand>();
    commandList.Ignore("xclient.craft_debug");
    AddService<IShop, Shop>();
  }
  std::string TakeHeard() { return std::exchange(heard, ""); }
  // The cast is valid because the fixture registers `Shop` as the implementation of `IShop`.
  Shop& shop() { return static_cast<Shop&>(ioc.Require<IShop>()); }
};

}  // namespace

TEST_CASE_FIXTURE(Fixture,
                  "a session: the first sync, a purchase, a refused purchase and a broken connection") {
  Connect();
  commands().SendCommandToServer(RKGameStartCommand());
  Frame();
  REQUIRE(server->sent.size() == 1);
  CHECK(
      ToJson(*server->sent[0]) ==
      R"({"name":null,"destBackId":"game-1","dispatch_time":0.0,"cmd_id":"xserver.game_start","transaction_id":0,)"
      R"("args":{"some_arg2":0,"some_arg1":0},"session_id":8})");
  server->sent.clear();

  server->Say("xclient.sync.heroes", R"({"count":3})");
  server->Say("xclient.sync.resources");
  server->Say("xclient.sync.begin");
  server->Say("xclient.sync.maps", "{}");
  server->Say("xclient.sync.time", R"({"srv_time":5000.25})");
  // The begin message is passed on at once, although two others arrived before it. Those wait for
  // the end of the sync.
  CHECK(TakeHeard() == "begin ");
  CHECK_FALSE(dispatcher().syncComplete());
  server->Say("xclient.sync.end");
  // The General messages keep the order of their arrival, and the heroes follow them although they
  // came first.
  CHECK(TakeHeard() == "resources maps heroes:3 ");
  CHECK(dispatcher().syncComplete());
  CHECK(ioc.Require<IServerTimeModel>().GetTime() == 5000.25);
  server->Say("xclient.sync.heroes", R"({"count":4})");
  CHECK(TakeHeard() == "heroes:4 ");

  shop().Buy("chair");
  shop().Buy("lamp");
  Frame();
  REQUIRE(server->sent.size() == 2);
  // Transactions are counted from 1. The plain command sent earlier had the number 0.
  CHECK(server->sent[0]->transaction_id == 1);
  // The last two arguments are the transaction and the session. Data that belongs to a purchase is
  // handled at once but doesn't end it; the commit does.
  server->Say("xclient.sync.heroes", R"({"count":5})", 1, 8);
  server->Say("xclient.transaction_commit", "", 1, 8);
  server->Say("xclient.transaction_rollback", R"({"type":"shop","error_msg":"sold out","fatal":0})", 2, 8);
  CHECK(TakeHeard() == "heroes:5 bought:chair refused:sold out undo:lamp ");
  CHECK(TakeComplaints() == "");

  // When the connection breaks, one purchase is on its way and another still waits.
  shop().Buy("shelf");
  Frame();
  shop().Buy("rug");
  server->TakeNames();
  server->Disconnect();
  Connect(9);
  Frame();
  // The rug was still queued when the connection broke, and it must not be sent in the new
  // session.
  CHECK(server->TakeNames() == "");
  server->Say("xclient.sync.resources");
  server->Say("xclient.transaction_commit", "", 3, 8);
  CHECK(
      TakeComplaints() ==
      "Received message xclient.transaction_commit from another session 8, current session is 9, ignoring\n");
  // The session is right this time, but the shelf's transaction ended with the old connection, so
  // its number is unknown.
  server->Say("xclient.transaction_commit", "", 3, 9);
  CHECK(TakeComplaints() ==
        "recieved unregistred or deleted transaction id 3 with message name xclient.transaction_commit\n");
  server->Say("xclient.sync.end");
  // Neither the shelf nor the rug is reported as undone. After a broken connection the services
  // reset their state and read it again from the new sync.
  CHECK(TakeHeard() == "reconnect resources ");

  // The services must take their listeners off the server when they are destroyed, or it would
  // call objects that no longer exist.
  ioc.ClearInstances();
  CHECK(server->onRecieve.empty());
  CHECK(server->onFrontTimeReceived.empty());
}

TEST_CASE_FIXTURE(Fixture, "mistakes in a message are logged, and the next message still works") {
  ExpectErrors expected("in xclient.");
  Connect();
  server->Say("xclient.sync.end");
  // The complaint is just the beginning of the expected text, so the details of a parse error may
  // vary. An empty one means that nothing may be logged.
  struct Row {
    std::string name, args, complaint;
  };
  for (const Row& row : std::initializer_list<Row>{
           {"xclient.strange", "{}", "Parser for message xclient.strange is not found\n"},
           {"xclient.dev.strange", "{}", ""},
           {"xclient.craft_debug", "{}", ""},
           {"", "{}", ""},
           {"xclient.sync.heroes", "[1]", "in xclient.sync.heroes JsonError"},
           {"xclient.sync.heroes", R"({"count":)", "in xclient.sync.heroes JsonError"},
           {"xclient.sync.heroes", R"({"count":-1})", "in xclient.sync.heroes FormatError: no heroes"},
           {"xclient.error", "3", "in xclient.error JsonError"},
       }) {
    CAPTURE(row.args);
    server->Say(row.name, row.args);
    std::string complaints = TakeComplaints();
    CHECK(complaints.substr(0, row.complaint.size()) == row.complaint);
    // An empty beginning matches any text, so rows that expect silence need this second check.
    CHECK(complaints.empty() == row.complaint.empty());
    server->Say("xclient.sync.heroes", R"({"count":1})");
    CHECK(TakeHeard() == "heroes:1 ");
  }
}

TEST_CASE_FIXTURE(Fixture,
                  "a first sync goes on without a message that has an error, unless the game needs it") {
  ExpectErrors expected("a listener");
  int failed = 0, ready = 0;
  std::vector<Subscription> listening;
  // A throwing listener is put on each of these events. The counter for `onSyncReady` is added
  // after it, so it also shows that one failing listener doesn't keep the next from being called.
  for (Event<>* event : {&dispatcher().onPreConnect, &dispatcher().onPreSync, &dispatcher().onSyncReady,
                         &dispatcher().onAfterSync})
    listening.push_back(event->Add([] { throw IoError("a listener"); }));
  listening.push_back(dispatcher().onSyncFailedToParse.Add([&] { ++failed; }));
  listening.push_back(dispatcher().onSyncReady.Add([&] { ++ready; }));
  Connect();
  server->Say("xclient.sync.heroes", R"({"count":-1})");
  server->Say("xclient.sync.heroes", "[1]");
  server->Say("xclient.sync.heroes", R"({"count":2})");
  server->Say("xclient.sync.maps");
  // Even an end message with unreadable arguments ends the sync. Of the three heroes messages, the
  // one that parses and is accepted by its handler is delivered.
  server->Say("xclient.sync.end", "[1]");
  CHECK(TakeHeard() == "maps heroes:2 ");
  CHECK((ready == 1 && failed == 0));

  Connect(9);
  server->Say("xclient.sync.resources");
  server->Say("xclient.sync.maps", "[1]");
  server->Say("xclient.sync.heroes");
  server->Say("xclient.sync.end");
  // This sync fails part of the way: the resources are handled, but no heroes follow, and the sync
  // stays incomplete until a later connect.
  CHECK(TakeHeard() == "reconnect resources ");
  CHECK((ready == 1 && failed == 1));
  CHECK_FALSE(dispatcher().syncComplete());

  Connect(10);
  server->Say("xclient.sync.end");
  CHECK(dispatcher().syncComplete());
}

TEST_CASE_FIXTURE(Fixture, "an unreadable entry of a first sync is left out, and the others are read") {
  commandList.Add<BagSync>();
  struct Row {
    std::string args, read;
  };
  // In a map, an entry with an unreadable key or value is left out: "x" is no number and "golden"
  // is no known order, so keys 1 and 3 remain. A wrong plain field, a list in place of a map or
  // broken JSON makes the whole message unreadable.
  for (const Row& row : std::initializer_list<Row>{
           {R"({"count":3,"gear":{"1":"town","x":"town","2":"golden","3":"craft"}})",
            R"({"count":3,"gear":{"1":"town","3":"craft"},"places":[]})"},
           // An unreadable place becomes an empty one, so that the others keep their index.
           {R"({"places":[{"x":1},{"x":"far"},7,{"x":2}],"count":3})",
            R"({"count":3,"gear":{},"places":[{"x":1},{"x":0},{"x":0},{"x":2}]})"},
           {R"({"count":"many"})", ""},
           {R"({"gear":[1]})", ""},
           {R"({"count":3,)", ""},
       }) {
    CAPTURE(row.args);
    // Goes around the server: the list's entry makes an empty command and reads the arguments into
    // it.
    const CommandList::Entry& entry = *commandList.Find(BagSync::COMMAND_NAME);
    std::shared_ptr<IRKCommand> command = entry.make();
    std::string read;
    if (row.read.empty())
      CHECK_THROWS_AS(entry.Read(*command, row.args), Error);
    else
      entry.Read(*command, row.args), read = ToJson(*command->As<BagSync>());
    CHECK(read == row.read);
  }

  // Nobody can play without markers, so at least one entry of this message must be readable.
  commandList.Add<MarkersSync>();
  const CommandList::Entry& vital = *commandList.Find(MarkersSync::COMMAND_NAME);
  CHECK_NOTHROW(vital.Read(*vital.make(), R"({"data":[{"x":1},7]})"));
  CHECK_THROWS_AS(vital.Read(*vital.make(), R"({"data":[7]})"), Error);
}

TEST_CASE_FIXTURE(Fixture,
                  "a transaction ends by a commit, a refusal or a failed send, and calls its handlers") {
  ExpectErrors expected("a rollback's reason");
  Connect();
  server->Say("xclient.sync.end");
  struct Row {
    // With an undo handler a plain refusal is undone. Without one, a readable reason goes to the
    // general error handler instead, as in "refused:bad error:bad ".
    bool canUndo;
    // A reason without a type, or with a field that can't be read, counts as no reason. A fatal
    // one is reported as fatal, and the purchase isn't undone.
    std::string args, heard;
    // With `connectAnew` an error is raised even if the server gave no reason. `connectAnewOnce`
    // does so the first time, and the same refusal is undone after that, so the order of those two
    // rows matters. `playOn` hides a plain error but not a fatal one.
    IfRefused ifRefused = {};
  };
  // Follows the numbers given out by the client: each purchase takes the next one, so this must be
  // raised once for each transaction, whatever its end.
  uint16_t transaction = 0;
  for (const Row& row : std::initializer_list<Row>{
           {true, "", "refused:none undo:x "},
           {false, "", "refused:none "},
           {true, R"({"error_msg":"no type"})", "refused:none undo:x "},
           {true, R"({"type":"a","error_code":"unreadable"})", "refused:none undo:x "},
           {true, R"({"type":"a","error_msg":"bad","fatal":1})", "refused:bad fatal:bad "},
           {false, R"({"type":"a","error_msg":"bad"})", "refused:bad error:bad "},
           {false, R"({"type":"a","error_msg":"bad"})", "refused:bad error:bad ", IfRefused::connectAnew},
           {false, "", "refused:none error:xserver.buy was refused:  ", IfRefused::connectAnew},
           {true, "", "refused:none error:xserver.buy was refused:  ", IfRefused::connectAnewOnce},
           {true, "", "refused:none undo:x ", IfRefused::connectAnewOnce},
           {false, R"({"type":"a","error_msg":"bad"})", "refused:bad ", IfRefused::playOn},
           {false, R"({"type":"a","error_msg":"bad","fatal":1})", "refused:bad fatal:bad ",
            IfRefused::playOn},
       }) {
    CAPTURE(row.args);
    shop().Buy("x", row.canUndo, row.ifRefused);
    Frame();
    server->Say("xclient.transaction_rollback", row.args, ++transaction);
    CHECK(TakeHeard() == row.heard);
  }

  shop().Buy("x");
  Frame();
  server->sent.back()->ShootFailedToSendEvent();
  // A failed send calls the undo handler without `onErrorInfo`, since the server has refused
  // nothing. The late commit below finds no open transaction.
  CHECK(TakeHeard() == "undo:x ");
  server->Say("xclient.transaction_commit", "", ++transaction);
  CHECK(TakeHeard() == "");

  // The owner of the handlers below. They may be called only as long as it lives.
  struct Window : Tracked {};
  auto window = std::make_unique<Window>();
  TransactionHandlers<BuyCommand> handlers{
      .onCommit = {window.get(), [item = std::string("y")](const BuyCommand&) { heard += item; }}};
  commands().SendTransactionToServer(BuyCommand(), handlers);
  // The same handlers serve two transactions, each of which keeps its own copy. The first commit
  // must therefore add a single "y".
  commands().SendTransactionToServer(BuyCommand(), handlers);
  Frame();
  server->Say("xclient.transaction_commit", "", ++transaction);
  CHECK(TakeHeard() == "y");
  commands().SendTransactionToServer(BuyCommand(), {.onRollback = {window.get(), [](const BuyCommand&) {}}});
  Frame();
  // Two transactions are still open here. The commit of the older one finds its owner gone and
  // calls nothing.
  window.reset();
  server->Say("xclient.transaction_commit", "", ++transaction);
  CHECK(TakeHeard() == "");
  // The window that could undo the purchase is gone, so the player must be told of the refusal.
  server->Say("xclient.transaction_rollback", R"({"type":"a","error_msg":"bad"})", ++transaction);
  CHECK(TakeHeard() == "error:bad ");
}

TEST_CASE_FIXTURE(Fixture, "the message with the requested data ends a transaction like a commit") {
  Connect();
  server->Say("xclient.sync.end");
  auto ask = [this](std::string item) {
    commands().SendTransactionToServer(BuyCommand{.item = std::move(item)},
                                       {.onCommit = {&shop(), &Shop::OnBought},
                                        .onRollback = {&shop(), &Shop::OnUndo},
                                        .result = ResourcesSync::COMMAND_NAME});
    // Lets a second pass, so that the waiting time would not be 0 if the transaction were still
    // open.
    Frame(1);
  };
  ask("a");
  server->Say("xclient.sync.resources");
  CHECK(TakeHeard() == "resources bought:a ");
  CHECK(commands().waitingTime() == 0);
  // The commit arrives after the data has already ended the transaction, and must not report the
  // purchase again.
  server->Say("xclient.transaction_commit", "", 1);

  ask("b");
  server->Say("xclient.transaction_commit", "", 2);
  ask("c");
  server->Say("xclient.sync.resources");  // the answer to b
  // The commit ended b before its data came. That data is still owed to b, so c stays open when it
  // arrives.
  CHECK(TakeHeard() == "bought:b resources ");
  server->Say("xclient.sync.resources");  // taken for the answer to c, but then c is refused
  server->Say("xclient.transaction_rollback", "", 3);
  // The guess was wrong for c, so a refusal must still be able to undo a purchase that was already
  // reported as bought.
  CHECK(TakeHeard() == "resources bought:c undo:c ");
}

TEST_CASE_FIXTURE(Fixture,
                  "a transaction without an answer is given up after a minute, and the game goes on") {
  Connect();
  server->Say("xclient.sync.end");
  int disconnected = 0;
  Subscription listener = server->onDisconnected.AddListener([&] { ++disconnected; });
  // Passes the time in frames of one second, because a single long frame is treated as time in the
  // background.
  auto play = [this](int seconds) {
    while (seconds-- > 0) Frame(1);
  };
  server->Say("xclient.sync.time", R"({"srv_time":5000})");
  shop().Buy("note");
  play(30);
  commands().SendCommandToServer(CraftCommand{.end = 5650});  // sent at 5650; the next purchases wait for it
  shop().Buy("chair");
  commands().SendTransactionToServer(BuyCommand{.item = "done"}, {.onRollback = {&shop(), &Shop::OnUndo}});
  shop().Buy("news", false);
  Frame(600);  // the app was in the background
  // The server time is 5630 here. The craft command leaves at 5650, after 20 of these seconds, and
  // the chair right behind it has then waited about 58 seconds, not yet a minute.
  play(78);
  CHECK(disconnected == 0);
  CHECK(TakeComplaints().starts_with("xserver.buy was never answered\n"));
  CHECK(TakeHeard() == "undo:note ");
  play(3);
  CHECK(TakeHeard() == "undo:chair ");  // "done" isn't undone yet
  CHECK(disconnected == 0);
  // Giving up the chair starts the waiting time anew, so the transactions behind it aren't given
  // up along with it.
  CHECK(commands().waitingTime() == 0);
  // The numbers follow the order of the purchases: note 1, chair 2, "done" 3 and "news" 4. The
  // last two are still open and can be answered.
  server->Say("xclient.transaction_rollback", "", 3);  // now the server refuses to sell "done"
  server->Say("xclient.transaction_commit", "", 4);
  CHECK(TakeHeard() == "undo:done bought:news ");
}

TEST_CASE_FIXTURE(Fixture, "a new connect ends the transactions of the connection before") {
  Connect();
  shop().Buy("old");
  Frame(5);
  CHECK(commands().waitingTime() == 5);
  server->Disconnect();
  CHECK(commands().waitingTime() == 0);
  // Buys during the reset itself. Ending the old transactions must not take this new one with
  // them.
  shop().atReConnect = [this] { shop().Buy("new"); };
  dispatcher().CreateAutoSubscribers();
  Frame();
  // Number 1 is the old purchase and is ignored. The count goes on over the reset, so the new
  // purchase has number 2.
  server->Say("xclient.transaction_commit", "", 1);
  server->Say("xclient.transaction_commit", "", 2);
  CHECK(TakeHeard() == "reconnect bought:new ");
}

TEST_CASE_FIXTURE(Fixture, "if a service fails at a connect, the connect fails") {
  // Declared but never registered, so the container can't supply it to `Needy`.
  struct INever;
  struct Broken {
    Broken() { throw FormatError("broken"); }
  };
  struct Needy {
    explicit Needy(INever&) {}
  };
  SUBCASE("when it resets its state") {
    // The first connect must succeed, because services are told to reset only at a later one.
    Connect();
    shop().atReConnect = [] { throw FormatError("broken"); };
  }
  SUBCASE("in its constructor") {
    ioc.Register<Broken, Broken>();
    // Has the service made at the connect. Otherwise nothing here would ask for it, and its
    // constructor wouldn't run.
    subscriberList.AtStart<Broken>();
  }
  SUBCASE("because it needs a service that is missing") {
    ioc.Register<Needy, Needy>();
    subscriberList.AtStart<Needy>();
  }
  CHECK_THROWS_AS(Connect(), Error);
}

TEST_CASE_FIXTURE(Fixture,
                  "after the largest transaction number, the numbers of ended transactions are used again") {
  RKTransactionManager transactions(dispatcher());
  auto open = [&] {
    return transactions.Open(
        std::make_unique<RKTransaction<BuyCommand>>(Pack(BuyCommand()), TransactionHandlers<BuyCommand>()),
        "");
  };
  network::RKMessage message;
  // This transaction is left open on purpose, so its number must not be given out again. The loop
  // below ends each one it opens, except the last.
  CHECK(open() == 1);
  while ((message.transaction_id = open()) < 65'535) transactions.FailedToSendTransaction(message);
  // 65,535 is the largest number that 16 bits can hold. After it, 0 is passed over because it
  // marks messages without a transaction, and 1 is still in use, so 2 is the first free number.
  CHECK(open() == 2);
}

TEST_CASE_FIXTURE(Fixture, "the player sees an error of the server, even if it belongs to another session") {
  Connect();
  server->Say("xclient.error", R"({"type":"a","error_msg":"one","fatal":0})", 0, 3);
  server->Say("xclient.error", R"({"type":"timer","error_msg":"two","fatal":2})");
  server->Say("xclient.error", R"({"error_msg":"three"})");
  // Session 3 isn't the current one, yet its error is shown. A `fatal` of 2 counts as fatal just
  // like 1, and the error without a type isn't shown.
  CHECK(TakeHeard() == "error:one fatal:two ");
}

TEST_CASE_FIXTURE(Fixture, "requests are sent in order, with the next frame, and only during a session") {
  commands().SendCommandToServer(BuyCommand());
  CHECK(TakeComplaints() ==
        "No session started, but someone trying to send message xserver.buy to server! Ignoring this one\n");
  Connect();
  dispatcher().DispatchCommand(RKSyncEndCommand());
  server->Say("xclient.sync.time", R"({"srv_time":5000})");

  commands().SendCommandToServer(PaidByNobodyCommand());
  commands().SendCommandToServer(UnlistedCommand());
  // The invalid command before it left no complaint, so this text is the whole log.
  CHECK(TakeComplaints() == "Parser for command xserver.unlisted is not found\n");

  commands().SendCommandToServer(BuyCommand(), BackName::Clan);
  commands().SendCommandToServer(CraftCommand{.end = 5003});
  commands().SendCommandToServer(BuyCommand());
  CHECK(server->TakeNames() == "");
  Frame();
  REQUIRE(server->sent.size() == 1);
  CHECK(server->sent[0]->destBackId == "clan-1");
  server->sent.clear();
  // Brings the server time to 5002 at most, one second too early for the craft command. The
  // purchase behind it could be sent but has to keep its place.
  Frame(2);
  CHECK(server->sent.empty());
  commands().SendCommandToServer(RKGameGetSyncTimeCommand());  // overtakes commands that can't be sent yet
  Frame();
  CHECK(server->TakeNames() == "xserver.sync_time ");
  Frame(1);
  REQUIRE(server->sent.size() >= 2);
  CHECK(server->sent[0]->dispatch_time == 5003);
  // Both leave in the same frame and in their order, but only the command that had to wait for its
  // time carries a dispatch time.
  CHECK(server->sent[1]->dispatch_time == 0);
}

TEST_CASE_FIXTURE(Fixture, "if the connection breaks while sending, nothing more is sent") {
  Connect();
  struct Breaking : Tracked {
    // Breaks the connection in the middle of sending the first command. That one still goes out,
    // while the second must be sent neither in this frame nor in the next.
    void OnSending(const std::string&) { server->Disconnect(); }
    FakeServer* server;
  } breaking;
  breaking.server = server.get();
  commands().onSendingMessage.Add(&breaking, &Breaking::OnSending);
  commands().SendCommandToServer(BuyCommand());
  commands().SendCommandToServer(BuyCommand());
  Frame();
  Frame();
  CHECK(server->TakeNames() == "xserver.buy ");
}

TEST_CASE_FIXTURE(Fixture, "losing a back end ends the connection only while a request to it is open") {
  Connect();
  int disconnected = 0;
  Subscription listener = server->onDisconnected.AddListener([&] { ++disconnected; });
  commands().SendCommandToServer(BuyCommand(), BackName::Clan);
  commands().SendTransactionToServer(BuyCommand(), {});
  Frame();
  server->onBackClosed.Raise("clan-1");
  // The request to the clan back end was a plain command, which nobody waits for, and the open
  // transaction belongs to another back end.
  CHECK(disconnected == 0);
  commands().SendTransactionToServer(BuyCommand(), {}, BackName::Clan);
  Frame();
  server->onBackClosed.Raise("clan-1");
  CHECK(disconnected == 1);
}

TEST_CASE_FIXTURE(Fixture, "messages wait while the server is paused, and a handler may pause it again") {
  Connect();
  server->Say("xclient.sync.end");
  commands().Pause();
  server->Say("xclient.sync.resources");
  server->Say("xclient.sync.maps");
  commands().SendCommandToServer(BuyCommand());
  Frame();
  CHECK(TakeHeard() == "");
  CHECK(server->TakeNames() == "");
  shop().pauses = true;
  commands().Activate();
  // The handler of the first message pauses the server again, so the second message and the
  // purchase must stay in their queues and not be lost.
  CHECK(TakeHeard() == "resources ");
  commands().Activate();
  Frame();
  // The handler of this message doesn't pause, so the server stays active and the next frame sends
  // the purchase.
  CHECK(TakeHeard() == "maps ");
  CHECK(server->TakeNames() == "xserver.buy ");
}
