// Checks the fake servers' own files.
#include "demo/FakeServerData.h"

#include <doctest/doctest.h>

#include <set>

#include "core/commands/payloads/AllCommands.h"
#include "demo/DataFile.h"
#include "demo/FakeBackEnds.h"
#include "demo/Texts.h"
#include "engine/device/FileRoot.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"

using namespace demo;

namespace {

// A value in one of the files.
struct Place {
  // Both pointers are borrowed from the loaded files, which must outlive each place and must not
  // be moved.
  const DataFile* file;
  const Json* value;
  // The keys and list indexes that lead from the top of the file to the value, such as "sync",
  // "runs", "0". Describe follows them again to find the line.
  std::vector<std::string> path;

  Place Inner(const std::string& key, const Json& inner) const {
    Place place{file, &inner, path};
    place.path.push_back(key);
    return place;
  }
  // Returns the value's members or items.
  std::vector<Place> Inside() const {
    // An object yields its members with their keys, a list its items with their indexes as text.
    std::vector<Place> all;
    for (const auto& [key, member] : value->members()) all.push_back(Inner(key, member));
    for (size_t i = 0; i < value->items().size(); ++i) all.push_back(Inner(std::to_string(i), (*value)[i]));
    return all;
  }
  // Returns the value itself, or all the choices of its "$oneOf".
  std::vector<Place> Choices() const {
    // Nested choices are flattened: {"$oneOf": [1, {"$oneOf": [2, 3]}]} gives three places. Their
    // paths keep the "$oneOf" steps, so that Describe can still find them in the file.
    if (!(*value)["$oneOf"].isArray()) return {*this};
    std::vector<Place> all;
    for (const Place& choice : Inner("$oneOf", (*value)["$oneOf"]).Inside())
      for (const Place& one : choice.Choices()) all.push_back(one);
    return all;
  }
  // Adds the file and the line to a mistake.
  std::string Describe(const std::string& mistake) const {
    // The parsed values don't carry their lines, so the file is read again and everything before
    // the value is skipped.
    std::string text = *FileRoot(".").Read(file->name);
    JsonReader in(text, JsonReader::relaxed);
    try {
      for (const std::string& step : path) {
        std::string_view key;
        if (in.Peek() == JsonKind::object)
          for (in.BeginObject(); in.NextKey(key) && key != step;) in.Skip();
        else
          for (int left = (in.BeginArray(), std::stoi(step)); in.NextItem() && left-- > 0;) in.Skip();
      }
      in.Peek();
      // Throws an error that holds the reader's position, and the catch below turns it into the
      // returned text.
      in.Fail(mistake);
    } catch (const JsonError& error) {
      return file->name + ", " + error.message();
    }
  }
};

// All data of the fake servers. Find looks up the idents at a path, as tests/demo/idents/README.md describes.
struct World {
  // Sorts the loaded content by the name with which a path can begin: a dictionary by its file
  // name, all "data" sections together, and each message by its own name. The same name may gather
  // places from several files.
  World() {
    for (const DataFile& own : ReadDataFiles("assets/texts"))  // these texts are part of the client
      for (const auto& [key, text] : own.content.members()) allTexts.TryAdd(key, text);
    for (const DataFile& file : dictionaries) {
      // "demo/files/dict/goods.json" becomes "goods".
      std::string name = file.name.substr(file.name.rfind('/') + 1);
      roots[name.substr(0, name.rfind('.'))].push_back({&file, &file.content});
    }
    for (const auto* files : {&town, &saves})
      for (const DataFile& file : *files)
        for (const Place& section : Place{&file, &file.content}.Inside()) {
          if (section.path[0] == "data") roots["data"].push_back(section);
          if (section.path[0] == "sync") AddMessages(section);
          if (section.path[0] != "answers") continue;
          for (const Place& command : section.Inside()) {
            commands.push_back(command);
            // An answer may be one object or a list of them; a single one is treated as a list
            // with one item.
            for (const Place& answer : command.value->isArray() ? command.Inside() : std::vector{command})
              AddMessages(answer);
          }
        }
  }
  void AddMessages(const Place& list) {
    for (const Place& message : list.Inside()) {
      // These two keys are instructions to the fake servers, a delay and a request for the sync,
      // and not messages to the client.
      if (message.path.back() == "after" || message.path.back() == "sync") continue;
      roots[message.path.back()].push_back(message);
      messages.push_back(message);
    }
  }

  using Visit = std::function<void(const Place& place, const std::string& ident)>;
  // The first step chooses the roots, with "*" for all of them, and Follow takes the remaining
  // steps from each place there.
  void Find(const std::string& path, const Visit& visit) const {
    std::vector<std::string> steps = Split(path, '/');
    for (const auto& [name, places] : roots)
      if (steps[0] == name || steps[0] == "*")
        for (const Place& place : places) Follow(place, std::span(steps).subspan(1), visit);
  }
  // Takes one step of the path at a time and calls `visit` for each ident at its end. A branch
  // that lacks the step ends silently, so only Check notices a path that leads nowhere.
  static void Follow(const Place& from, std::span<const std::string> steps, const Visit& visit) {
    // A choice uses up no step: each possible value is followed as if it stood there alone.
    if ((*from.value)["$oneOf"].isArray()) {
      for (const Place& choice : from.Choices()) Follow(choice, steps, visit);
      return;
    }
    const Json& value = *from.value;
    if (steps.empty()) {
      // Numbers become text, so that 5 can be compared with the key "5". Objects and lists at the
      // end of a path are no idents.
      if (value.isText() || value.isNumber()) visit(from, value.isText() ? value.AsText() : value.ToText());
      return;
    }
    const std::string& step = steps[0];
    // "ident=default" goes on from the same place, but only if its member `ident` has that text.
    if (size_t equals = step.find('='); equals != std::string::npos) {
      if (value[step.substr(0, equals)].AsText() == step.substr(equals + 1))
        Follow(from, steps.subspan(1), visit);
    } else if (step == "#" || step == "*" || step == "**") {
      // "**" stands for any depth. It first tries the rest of the path right here, then enters
      // each inner object or list with "**" still in front.
      if (step == "**") Follow(from, steps.subspan(1), visit);
      for (const Place& inner : from.Inside()) {
        // "#" takes the keys themselves as idents and ends the path there.
        if (step == "#")
          visit(inner, inner.path.back());
        else if (step == "*" || inner.value->isObject() || inner.value->isArray())
          Follow(inner, steps.subspan(step == "*"), visit);
      }
    } else if (!value[step].isNull()) {
      Follow(from.Inner(step, value[step]), steps.subspan(1), visit);
    }
  }

  // Checks that all idents at `path` exist in the places that `where` lists. Returns the mistakes.
  std::vector<std::string> Check(const std::string& path, const Json& where) const {
    std::set<std::string> known;
    std::vector<std::string> textKeys, mistakes;
    for (const Json& one : where.isArray() ? where.items() : Json::Array{where}) {
      const std::string& source = one.AsText();
      // "=x" allows the ident x itself, "@key" asks for a text with the ident put into the key,
      // and anything else is a path to existing idents. A path without a slash means the keys of
      // that root, so "goods" is read as "goods/#".
      if (source.starts_with('='))
        known.insert(source.substr(1));
      else if (source.starts_with('@'))
        textKeys.push_back(source.substr(1));
      else
        Find(source.find('/') == std::string::npos ? source + "/#" : source,
             [&](const Place&, const std::string& ident) { known.insert(ident); });
    }
    size_t found = 0;
    Find(path, [&](const Place& place, const std::string& ident) {
      ++found;
      // An empty ident refers to nothing, and a placeholder gets its value only when the answer is
      // sent, so neither can be looked up.
      if (ident.empty() || Placeholders::IsOne(ident) || known.contains(ident)) return;
      if (textKeys.empty())
        mistakes.push_back(place.Describe(Format("{0} is not in {1}", ident, where.ToText())));
      // An ident that isn't known needs a text for every pattern: "axe" with "goods/{0}" needs the
      // text "goods/axe".
      for (const std::string& key : textKeys)
        if (!allTexts.Contains(FormatLoosely(key, ident)))
          mistakes.push_back(place.Describe("there is no text " + FormatLoosely(key, ident)));
    });
    // Without this a misspelt path would check nothing and pass.
    if (found == 0) mistakes.push_back("Nothing stands at " + path);
    return mistakes;
  }

  // All places point into these three lists, so they must not change after the constructor. A
  // copied World would still point into the first one.
  std::vector<DataFile> dictionaries = ReadDataFiles("demo/files/dict"), town = ReadDataFiles("demo/town"),
                        saves = ReadDataFiles("demo/saves");
  Json::Object allTexts = JoinTexts("demo/texts");
  OrderedMap<std::string, std::vector<Place>> roots;
  std::vector<Place> commands, messages;
};

// Declared ahead because the two functions call each other, as records hold codecs and codecs hold
// records.
void CheckKeys(const Place& written, const RecordTable& table);

// Goes down through the codec and the written value together. Records and optionals are unwrapped,
// lists and maps are checked item by item, and other kinds have no keys to check.
void CheckKeys(const Place& written, const Codec& codec) {
  if (codec.kind == Codec::Kind::record) return CheckKeys(written, *codec.record());
  if (codec.kind == Codec::Kind::optional) return CheckKeys(written, *codec.item());
  if (codec.kind != Codec::Kind::list && codec.kind != Codec::Kind::map) return;
  for (const Place& choice : written.Choices())
    for (const Place& inner : choice.Inside()) CheckKeys(inner, *codec.item());
}

void CheckKeys(const Place& written, const RecordTable& table) {
  for (const Place& choice : written.Choices())
    for (const Place& member : choice.Inside()) {
      // An unknown key would otherwise go unnoticed as a misspelt field. FAIL_CHECK doesn't stop
      // the test, so one run shows all mistakes.
      if (const RecordTable::Field* field = table.Find(member.path.back()))
        CheckKeys(member, *field->codec);
      else
        FAIL_CHECK(member.Describe(table.typeName() + " has no such field"));
    }
}

}  // namespace

TEST_CASE("the fake servers' files have no mistakes, and the game can read all of their content") {
  // Any console line fails the test. It listens before World is built, so complaints from loading
  // the files count too.
  Subscription listening = TheConsole().onLine.Add([](const ConsoleLine& line) { FAIL_CHECK(line.text); });
  World world;
  payloads::AllCommands known;
  for (const Place& command : world.commands)
    if (!known.Find(command.path.back())) FAIL_CHECK(command.Describe("the game sends no such command"));
  for (const Place& message : world.messages) {
    const commands::CommandList::Entry* entry = known.Find(message.path.back());
    // These three are passed over before the check for unknown messages and fields.
    if (message.path.back() == "xclient.transaction_rollback" || message.path.back() == "xclient.error" ||
        message.path.back() == "xclient.dev.town_mark")
      continue;
    if (!entry)
      FAIL_CHECK(message.Describe("the game knows no such message"));
    else if (entry->table)
      CheckKeys(message, entry->table());
  }
  // Guards against a run that finds hardly any files and so has nothing to complain about.
  CHECK(world.messages.size() > 5);

  // Also checks that the game can read each message, unless it contains arguments of a command.
  for (const Place& message : world.messages) {
    const commands::CommandList::Entry* entry = known.Find(message.path.back());
    // The placeholders are filled without a command here, so a message that needs its arguments
    // can't be tried.
    if (!entry || !entry->make || message.value->ToText().find("\"$args") != std::string::npos) continue;
    int64_t nextId = 1000;
    // Fills the placeholders as for a real answer, with ids from 1000 on, so the game's own tables
    // read what a client would get.
    std::string text = Placeholders({}, nextId).Fill(*message.value).ToText();
    try {
      JsonReader in(text);
      entry->table().Read(entry->make()->record(), in, GameJson);
    } catch (const Error& error) {
      FAIL_CHECK(message.Describe("the game can't read this: " + error.message()));
    }
  }
  FakeBackEnds backEnds;  // complains about anything that is in two files
}

TEST_CASE("every ident in dictionaries, syncs and answers exists") {
  World world;
  // World is built before this line, so complaints from loading the files fail only the test
  // above.
  Subscription listening = TheConsole().onLine.Add([](const ConsoleLine& line) { FAIL_CHECK(line.text); });
  for (const DataFile& file : ReadDataFiles("tests/demo/idents"))
    for (const auto& [path, where] : file.content.members())
      for (const std::string& mistake : world.Check(path, where))
        FAIL_CHECK(mistake << " (" << file.name << ")");

  // Shows that the check finds mistakes.
  std::vector<std::string> mistakes = world.Check("xclient.sync.rnd_pool/**/ident=default/ident", "=other");
  // The path picks only entries whose ident is "default", while "=other" allows nothing but
  // "other", so exactly one mistake must come out, with its file and line.
  REQUIRE(mistakes.size() == 1);
  CHECK(mistakes[0].starts_with("demo/town/chance/pools.json, line 6"));
  CHECK(world.Check("xclient.sync.rnd_pool/default_pool", "@pool/{0}").size() == 1);
  // A path to nothing is one mistake as well, whatever idents are allowed.
  CHECK(world.Check("xclient.sync.rnd_pool/misspelt", "=default").size() == 1);
}
