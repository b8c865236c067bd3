#include "core/filesync/DictSyncSystem.h"

#include <doctest/doctest.h>

#include "tests/core/filesync/FakeFileSync.h"
#include "tests/support/ExpectErrors.h"

using namespace core;

namespace {

using Story = std::vector<std::string>;

// A data library that records its calls.
struct Library : Tracked {
  Library(Story& story, std::string name) : story(story), name(std::move(name)) {}
  void Read() { story.push_back("read " + name); }
  void Fail() { throw FormatError("no dictionary"); }
  void Ready() { story.push_back("ready " + name); }
  void ReadyToo() { story.push_back("ready, too"); }
  Story& story;
  std::string name;
};

}  // namespace

TEST_CASE("data libraries read their files again after a sync") {
  ExpectErrors expected("no dictionary");
  Story story;
  FakeFileSync sync;
  DictSyncSystem dictSync(sync);
  Library classes(story, "classes"), broken(story, "broken"), quests(story, "quests");
  dictSync.RegisterForReSync("classes", {&classes, &Library::Read});
  dictSync.RegisterForReSync("broken", {&broken, &Library::Fail});
  dictSync.RegisterForReSync("quests", {&quests, &Library::Read});
  CHECK_THROWS_AS(dictSync.RegisterForReSync("quests", {&classes, &Library::Read}), ArgumentError);

  // Listeners that register after this sync are called at the end of the next one.
  sync.Bring({"quests", "broken", "client.en_US", "classes"});
  CHECK(story == Story{"read quests", "read classes"});
  dictSync.RegisterForAllReSyncReady({&classes, [&] { classes.Ready(); }});
  dictSync.RegisterForAllReSyncReady({&quests, [&] { quests.Ready(); }});
  dictSync.RegisterForAllReSyncReady({&classes, &Library::ReadyToo});
  story.clear();
  sync.Bring({});
  CHECK(story == Story{"ready, too", "ready quests"});

  story.clear();
  sync.Bring({});
  CHECK(story == Story{});
  sync.Bring({"client.en_US"});
  CHECK(story == Story{"ready, too", "ready quests"});

  // A library that can't read the new data fails the sync, and is called again at the next one.
  dictSync.RegisterForAllReSyncReady({&broken, &Library::Fail});
  CHECK_THROWS_AS(sync.Bring({"client.en_US"}), FormatError);
  CHECK_THROWS_AS(sync.Bring({}), FormatError);
}
