// Measures a first sync of 20 MB in 5,000 messages, which are read from their packages, logged, put in order
// and given to the handlers. For comparison, a bare JSON reader parses the same text.
#include <rapidjson/reader.h>

#include <algorithm>
#include <cstdio>

#include "bench/Timing.h"
#include "libs/logging/CustomLog.h"
#include "libs/wprotocol/messages/RawDataMessage.h"
#include "tests/core/commands/TestConnection.h"

using namespace commands;

namespace {

ENUM(Rarity, int32_t, common = 1, uncommon = 2, rare = 4)

struct Item {
  std::string ident, owner;
  int64_t uid = 0;
  Rarity rarity = Rarity::rare;
  bool locked = false;
  double price = 0;
  std::optional<int32_t> level;
  std::vector<std::string> tags;
  OrderedMap<std::string, int32_t> counts;
  FIELDS(ident, owner, uid, rarity, locked, price, level, tags, counts)
};
// Here the items are keyed by text, while HeroesSync has a plain list, so the benchmark reads both
// forms.
struct ItemsSync : SyncCommand<"xclient.sync.inventory_items", SyncOrder::General> {
  OrderedMap<std::string, Item> data;
  FIELDS(data)
};
struct HeroesSync : SyncCommand<"xclient.sync.heroes", SyncOrder::Heroes> {
  std::vector<Item> gear;
  FIELDS(gear)
};

struct IInventory {
  virtual ~IInventory() = default;
};
// The handlers only add up sizes, so that nearly all of the measured time goes into reading and
// passing on the messages.
struct Inventory final : IInventory, BaseRKCommandSubscriber {
  static void BindHandlers(Handlers& on) {
    on(&Inventory::OnItems);
    on(&Inventory::OnHeroes);
  }
  void OnItems(const ItemsSync& command) { items += command.data.size(); }
  void OnHeroes(const HeroesSync& command) { items += command.gear.size(); }
  size_t items = 0;
};

// The fields vary with the number, so that the reader meets different cases. Number 3 has an owner
// with quotes, which JSON must escape, the level 3 and the price 1.11. Number 4 has an empty owner
// and no level. From number 5 on, `uid` needs more than 32 bits.
Item MakeItem(int number) {
  Item item{.ident = "sword_of_the_old_town", .owner = number % 3 ? "" : "a \"hero\""};
  item.uid = 1'000'000'007LL * number;
  item.price = number * 0.37;
  if (number % 2) item.level = number % 40;
  item.tags = {"steel", "two handed"};
  item.counts = {{"sold", number}, {"broken", 3}};
  return item;
}

// Builds each message in two layers: the command becomes JSON first, then the message around it.
// Odd messages carry items and even ones heroes, so 5,000 messages hold 2,500 of each.
std::vector<std::string> Messages(int count) {
  std::vector<std::string> texts;
  for (int i = 0; i < count; ++i) {
    network::RKMessage message;
    message.session_id = -1;
    ItemsSync items;
    HeroesSync heroes;
    for (int n = 0; n < 19; ++n) {
      // As `n` stays below 100, no key occurs twice, not even in different messages: message 2 has
      // the keys 200 to 218.
      items.data.Set(std::to_string(i * 100 + n), MakeItem(i + n));
      heroes.gear.push_back(MakeItem(i + n));
    }
    message.cmd_id = i % 2 ? items.COMMAND_NAME : heroes.COMMAND_NAME;
    message.args.text = i % 2 ? ToJson(items) : ToJson(heroes);
    texts.push_back(ToJson(message));
  }
  return texts;
}

// Returns how many seconds the fastest round takes. Other programs may slow down the other rounds.
template <class Work>
double SecondsFor(int rounds, Work work) {
  // The times are sorted, so the first is the shortest. They are in milliseconds, hence the
  // division.
  return SortedTimes(rounds, [&](int) { work(); }).front() / 1e3;
}

}  // namespace

int main() {
  TestConnection connection;
  connection.commandList.Add<ItemsSync>();
  connection.commandList.Add<HeroesSync>();
  connection.AddService<IInventory, Inventory>();
  std::vector<std::string> texts = Messages(5'000);
  double size = 0;
  for (const std::string& text : texts) size += double(text.size()) * 1e-6;

  logging::CustomLog::Init();
  wprotocol::MessageToPackageMapper mapper;
  network::AddGameCommandsForClient(mapper);
  std::vector<wprotocol::WPackage> packages;
  // Packing is done before the clock starts, so only unpacking is measured. The brackets make each
  // message a list of one, which is read back as a sequence.
  for (const std::string& text : texts)
    packages.push_back(mapper.Serialize(wprotocol::RawDataMessage("xserver.response", "[" + text + "]")));

  // One whole round: connects anew, unpacks and raises every message, and then announces the end
  // of the sync.
  auto firstSync = [&] {
    connection.Connect();
    for (const wprotocol::WPackage& package : packages) {
      // This cast isn't checked at run time. It relies on every package having been made above
      // from an `xserver.response` with a list.
      auto sequence = std::static_pointer_cast<network::RKMessageSequance>(mapper.Deserialize(package));
      for (const auto& message : sequence->messages) connection.server->onRecieve.Raise(message);
    }
    connection.server->Say("xclient.sync.end");
  };
  double sync = SecondsFor(20, firstSync);
  // From here on the console prints. What it holds back is taken at the end of each round, within
  // the measured time.
  TheConsole().printing = true;
  TheConsole().HoldBack();
  double shown = SecondsFor(3, [&] { firstSync(), TheConsole().TakeHeldBack(); });
  // This handler ignores whatever the reader finds, so the time is that of parsing alone, without
  // storing any values.
  double bare = SecondsFor(20, [&] {
    for (const std::string& text : texts) {
      rapidjson::StringStream stream(text.c_str());
      rapidjson::BaseReaderHandler<> nobody;
      rapidjson::Reader().Parse(stream, nobody);
    }
  });
  std::printf(
      "first sync of %.1f MB in %zu messages: %.0f MB/s, with the log shown %.0f MB/s; a bare JSON reader: "
      "%.0f MB/s\n",
      size, texts.size(), size / sync, size / shown, size / bare);
  // Fails if the last round didn't complete the sync, since the speeds would then mean little.
  return connection.dispatcher().syncComplete() ? 0 : 1;
}
