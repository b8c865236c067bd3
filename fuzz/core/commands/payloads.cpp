// Feeds random arguments to the readers of all commands. The arguments are either random bytes, or JSON with
// random values for the command's fields, so that nested fields are reached, too. The reader may refuse them
// with an Error. If it accepts them, it must be possible to write the command as JSON.
#include <fuzzer/FuzzedDataProvider.h>

#include "core/commands/payloads/AllCommands.h"
#include "libs/base/Console.h"

using namespace payloads;

namespace {

// Keys and values that have a meaning in some commands.
constexpr const char* words[] = {"1",
                                 "-7",
                                 "",
                                 "data",
                                 "item",
                                 "filters",
                                 "type",
                                 "title",
                                 "message",
                                 "is_l10n",
                                 "l10n_injections",
                                 "sync.map",
                                 "sync.surface_kits",
                                 "external_items",
                                 "rewards_slots",
                                 "s",
                                 "value",
                                 "delimiter",
                                 "hard",
                                 "energy",
                                 "discount",
                                 "leader",
                                 "melee",
                                 "spawn_buff",
                                 "rarity_up",
                                 "ads_premium",
                                 "free_suggest"};

// Writes random JSON that follows a command's table of fields, but strays from it now and then.
// All choices are drawn from the fuzzer's bytes, so the same input gives the same JSON.
class Nonsense {
 public:
  Nonsense(FuzzedDataProvider& dice, std::string& text) : _dice(dice), _out(text) {}

  void Fields(const RecordTable& table) {
    _out.BeginObject();
    for (const RecordTable::Field& field : table.fields()) {
      // Any field may be missing. Once the input is used up, ConsumeBool returns false, so even
      // records that contain themselves come to an end.
      if (!_dice.ConsumeBool()) continue;
      _out.Key(field.key);
      Value(*field.codec);
    }
    _out.EndObject();
  }

 private:
  // Gives 0 to limit - 1, and 0 when no input is left.
  int Below(int limit) { return _dice.ConsumeIntegralInRange(0, limit - 1); }

  void Value(const Codec& codec) {
    // One of the 16 possible draws ignores the codec, so that the reader also meets values of the
    // wrong type.
    if (Below(16) == 15) return Anything();
    switch (codec.kind) {
      case Codec::Kind::record:
        return Fields(*codec.record());
      case Codec::Kind::optional:
        // An optional value is written like a plain one; it is absent when Fields skips its key.
        return Value(*codec.item());
      case Codec::Kind::list:
        return List(Below(4), [&] { Value(*codec.item()); });
      case Codec::Kind::map:
        return Object([&] { Value(*codec.item()); });
      case Codec::Kind::boolean:
      case Codec::Kind::number:
      case Codec::Kind::enumeration:
        // Booleans and enumerations get numbers from 0 to 19 as well, so values outside their
        // range are tried, too.
        return _out.Whole(Below(20));
      case Codec::Kind::text:
        return _out.Text(_dice.PickValueInArray(words));
      default:
        return Anything();
    }
  }

  void Anything(int depth = 0) {
    // From depth 6 on, only cases 0 to 4 can be drawn. They hold no nested values, which limits
    // the recursion.
    switch (Below(depth < 6 ? 7 : 5)) {
      case 0:
        return _out.Null();
      case 1:
        return _out.Bool(_dice.ConsumeBool());
      case 2:
        return _out.Whole(_dice.ConsumeIntegral<int64_t>() >> Below(64));
      // The random shift spreads the sizes: without it, nearly all numbers would be huge. A shift
      // by 63 leaves just 0 or -1.
      case 3:
        return _out.Real(_dice.ConsumeFloatingPoint<double>());
      case 4:
        return _out.Text(_dice.PickValueInArray(words));
      case 5:
        return List(Below(13), [&] { Anything(depth + 1); });
      default:
        return Object([&] { Anything(depth + 1); });
    }
  }

  void List(int count, auto item) {
    _out.BeginArray();
    while (count--) item();
    _out.EndArray();
  }
  void Object(auto member) {
    _out.BeginObject();
    // The loop's body writes the key and its last clause then writes the value, so each key is
    // followed by one value. There are 0 to 4 members, and a key may occur twice.
    for (int count = Below(5); count--; member()) _out.Key(_dice.PickValueInArray(words));
    _out.EndObject();
  }

  FuzzedDataProvider& _dice;
  JsonWriter _out;
};

const std::vector<const CommandList::Entry*>& Entries() {
  // Static, because the list below keeps pointers to its entries between the runs.
  static const AllCommands commands;
  static const auto entries = [] {
    TheConsole().printing = false;
    std::vector<const CommandList::Entry*> all;
    // Entries without a factory are left out, since the test could not create their command.
    for (const auto& [name, entry] : commands.all())
      if (entry.make) all.push_back(&entry);
    return all;
  }();
  return entries;
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  FuzzedDataProvider dice(data, size);
  const CommandList::Entry& entry = *Entries()[dice.ConsumeIntegralInRange<size_t>(0, Entries().size() - 1)];
  std::string args, written;
  if (dice.ConsumeBool())
    Nonsense(dice, args).Fields(entry.table());
  else
    args = dice.ConsumeRemainingBytesAsString();

  std::shared_ptr<IRKCommand> command = entry.make();
  try {
    // Only Error counts as a refusal. Another exception leaves the function and is reported by the
    // fuzzer as a crash.
    entry.Read(*command, args);
  } catch (const Error&) {
    return 0;
  }
  JsonWriter out(written);
  entry.table().Write(command->record(), out, GameJson);
  // The result is not needed: Parse is called to raise an error, which nothing catches here, if
  // the written text is not valid JSON.
  Json::Parse(written);
  return 0;
}
