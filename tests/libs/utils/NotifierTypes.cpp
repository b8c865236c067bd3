/*
 * Records the events of observable values, lists and dictionaries as short texts in one log, whose
 * order then shows which changes were reported and when. A second case covers a repository that
 * looks items up by their keys.
 */
#include "libs/utils/NotifierTypes.h"

#include <doctest/doctest.h>

#include "libs/utils/BaseRepository.h"

namespace utils {
namespace {

TEST_CASE("values, lists and dictionaries report their changes") {
  std::string log;
  NotifierProperty<int> property(1);
  property.OnValueChangedExtended.Add([&](int old, int now) { log += Format("{0}>{1} ", old, now); }).Keep();
  property.SetValue(1);
  property.SetValue(2);
  // Takes the text out and empties the log for the next part. Setting 1 again has reported
  // nothing.
  CHECK(std::exchange(log, "") == "1>2 ");

  NotifierList<char> list;
  list.OnSort.Add([&](size_t from, size_t to, char item) { log += Format("{0}{1}>{2} ", item, from, to); })
      .Keep();
  list.OnRemoveItem.Add([&](size_t index, char item) { log += Format("-{0}{1} ", item, index); }).Keep();
  list.AddRange({'b', 'a', 'a'});
  list.Sort();
  CHECK(list.Remove('b'));
  CHECK_FALSE(list.Remove('x'));
  // Sorting b, a, a moves "b" from 0 to 2. Both equal items are reported as moved to 0, the first
  // place that holds such a value.
  CHECK(std::exchange(log, "") == "b0>2 a1>0 a2>0 -b2 ");
  CHECK_THROWS_AS(list.RemoveRange(1, 2), OutOfRangeError);

  NotifierDictionary<std::string, int> dictionary;
  auto note = [&](const char* what) {
    return [&log, what](const std::string& key, int value) { log += Format("{0}{1}{2} ", what, key, value); };
  };
  dictionary.OnAddItem.Add(note("+")).Keep();
  dictionary.OnElementChangeOf("a").Add(note("=")).Keep();
  dictionary.OnRemoveItem.Add(note("-")).Keep();
  dictionary.AddLate("a", 1);
  dictionary.RemoveLate("a");
  // The late calls change nothing before Apply(), which then carries out both in their order: "+a1
  // -a1".
  CHECK(dictionary.GetSafe("a") == 0);
  dictionary.Apply();
  // The key is absent again, so this adds it; the same value afterwards is silent, and 3 is a
  // change.
  dictionary.Set("a", 2);
  dictionary.Set("a", 2);
  dictionary.Set("a", 3);
  CHECK(log == "+a1 -a1 +a2 =a3 ");
  CHECK_THROWS_AS(dictionary["b"], KeyNotFoundError);
}

TEST_CASE("a repository refuses a second item with the same key") {
  BaseRepository<int, std::string> repository;
  repository.AddItem(1, "a");
  CHECK_THROWS_WITH_AS(repository.AddItem(2, "a"), "Item for key: a already exist in repo",
                       ItemAlreadyExistException);
  CHECK(repository.GetItem("a") == 1);
  repository.DeleteItem("a");
  CHECK_THROWS_AS(repository.GetItem("a"), ItemNotFoundExcetion);
}

}  // namespace
}  // namespace utils
