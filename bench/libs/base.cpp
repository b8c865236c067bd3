// Measures how fast events are raised, and JSON records are read and written, compared with plain RapidJSON.
#include <rapidjson/reader.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <cstdio>

#include "bench/Timing.h"
#include "libs/base/Event.h"
#include "libs/base/Records.h"

using namespace base;

namespace {

ENUM(Rarity, int32_t, common = 1, uncommon = 2, rare = 4)

struct Placement {
  int32_t x = 0, y = 0;
  double angle = 0;
  FIELDS(x, y, angle)
};

// Mixes the kinds of fields a record can have: texts, numbers, an enum, an optional value, a
// nested record, a list and a map. The speeds measured below are therefore for a mixture, not for
// one simple type.
struct Item {
  std::string template_ = "furniture_shelf_wood";
  int64_t uid = 0;
  Rarity rarity = Rarity::rare;
  bool locked = false;
  double price = 0;
  std::optional<int32_t> level;
  Placement placement;
  std::vector<std::string> tags;
  OrderedMap<std::string, int32_t> counts;
  std::string note;
  FIELDS(template_, uid, rarity, locked, price, level, placement, tags, counts, note)
};

struct Shop {
  std::vector<Item> items;
  FIELDS(items)
};

template <class Work>
double SecondsFor(int rounds, Work work) {
  // One round goes unmeasured, so that costs of the first call don't enter the mean.
  work();
  return MeanSeconds(rounds, work);
}

struct Listener : Tracked {
  int64_t sum = 0;
  void Hear(int value) { sum += value; }
};

}  // namespace

int main() {
  Event<int> event;
  // The event is given the listeners' addresses. The vector may move its pointers as it grows, but
  // the listeners themselves stay where they are.
  std::vector<std::unique_ptr<Listener>> listeners;
  for (int i = 0; i < 10; ++i)
    event.Add(listeners.emplace_back(std::make_unique<Listener>()).get(), &Listener::Hear);
  double raise = SecondsFor(1'000'000, [&] { event.Raise(1); });
  // `raise` is the seconds for one call: 50 nanoseconds would give 20 million a second.
  std::printf("events with 10 listeners: %.1f million raised a second\n", 1e-6 / raise);

  Shop shop;
  for (int i = 0; i < 20'000; ++i) {
    Item item;
    // The LL suffix makes this a 64-bit product. It passes the range of 32 bits from i = 3 on.
    item.uid = 1'000'000'007LL * i;
    item.price = i * 0.37;
    // Only odd items have a level, so both states of the optional field occur.
    if (i % 2) item.level = i % 40;
    item.placement = {i % 50, i / 50, i * 0.5};
    item.tags = {"wood", "shelf"};
    item.counts = {{"soft", i}, {"hard", 3}};
    // One note in ten contains quotes and a line break, which must be escaped in JSON. The others
    // are empty.
    item.note = i % 10 ? "" : "a \"quoted\" note\n";
    shop.items.push_back(item);
  }
  std::string text = ToJson(shop);
  double size = text.size() * 1e-6;
  double read = SecondsFor(20, [&] { FromJson<Shop>(text); });
  double write = SecondsFor(20, [&] { ToJson(shop); });
  // The handler ignores all it is told, so this is the time of parsing alone, without building any
  // records.
  double plainRead = SecondsFor(20, [&] {
    rapidjson::StringStream stream(text.c_str());
    rapidjson::BaseReaderHandler<> nobody;
    rapidjson::Reader().Parse(stream, nobody);
  });
  double plainCopy = SecondsFor(20, [&] {
    // Parsing uses up the stream, so each round needs a new one over the same text.
    rapidjson::StringStream stream(text.c_str());
    rapidjson::StringBuffer buffer;
    rapidjson::Writer<rapidjson::StringBuffer> writer(buffer);
    rapidjson::Reader().Parse(stream, writer);
  });
  std::printf("records read:    %4.0f MB/s (RapidJSON's reader, keeping nothing: %.0f MB/s)\n", size / read,
              size / plainRead);
  // The plain copy both parses and writes. Taking away the time of parsing leaves that of writing:
  // 30 ms for the copy and 10 ms for parsing count as 20 ms.
  std::printf("records written: %4.0f MB/s (RapidJSON's writer: %.0f MB/s)\n", size / write,
              size / (plainCopy - plainRead));
}
