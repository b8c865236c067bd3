// Measures reading and linking the fake servers' dictionaries, unchanged and enlarged to 10 MB.

#include <cstdio>

#include "bench/NewDevice.h"
#include "bench/Timing.h"
#include "core/CoreServices.h"
#include "core/container/IoC.h"
#include "core/storage/IWritableStorage.h"
#include "engine/device/FileRoot.h"
#include "game/data/library/AllDictionaries.h"
#include "game/data/library/DataServices.h"
#include "libs/base/Text.h"

using namespace data;

namespace {

// Writes the dictionaries without whitespace, as servers send them. Most dictionaries get `copies` copies of
// each entry, which makes them larger.
size_t WriteDictionaries(IWritableStorage& storage, int copies) {
  size_t bytes = 0;
  // The lambda is called with a dictionary's interface as its template argument and no ordinary
  // argument. The interface itself supplies the file name.
  AllDictionaries::ForEach([&]<class Interface>() {
    std::string name = Format("dict/{0}.json", Interface::dictName);
    const Json original = Json::Parse(FileRoot("demo/files").Read(name).value());
    // The copies go into a second object, because the loop below walks through the members of
    // `original` while `file` grows.
    Json file = original;
    bool namedByEnum =
        std::same_as<Interface, IResourcesLibrary> || std::same_as<Interface, IFeatureUnlockLibrary>;
    // The original entry counts as the first copy: with 28 copies, a key "a" is joined by "a_1" to
    // "a_27". With 1 the loop adds nothing. The two dictionaries named above, and those whose
    // interface has no `Entry`, keep their size.
    if (!namedByEnum && requires { typename Interface::Entry; })
      for (int copy = 1; copy < copies; ++copy)
        for (const auto& [key, record] : original.members())
          file.Member(Format("{0}_{1}", key, copy)) = record;
    std::string text = file.ToText();
    bytes += text.size();
    storage.writeText(name, text);
  });
  return bytes;
}

void Measure(int copies) {
  double best = 1e9;
  size_t bytes = 0;
  // Each round requires the dictionaries from a container of its own. The files are written in
  // round 0 only, before the stopwatch starts, and later rounds read the same ones.
  for (int round = 0; round < 7; ++round) {
    IoC ioc;
    CoreServices().RegisterServices(ioc);
    DataServices().RegisterServices(ioc);
    if (round == 0) bytes = WriteDictionaries(ioc.Require<IWritableStorage>(), copies);
    Stopwatch watch;
    AllDictionaries::ForEach([&]<class Interface>() { ioc.Require<Interface>(); });
    // Keeps the fastest of seven rounds, the one least disturbed by other work on the machine.
    best = std::min(best, watch.milliseconds());
  }
  std::printf("%5.2f MB of dictionaries read and linked: %.1f ms%s\n", double(bytes) / 1e6, best,
              copies > 1 ? " (aim: 10 MB below 100)" : "");
}

}  // namespace

int main() {
  NewDevice device;
  Measure(1);
  // The enlarged files are made from the originals in `demo/files` again, not from what the first
  // call wrote.
  Measure(28);
}
