// The standard library, compiled once for all files. Files still include what they use.
#include <algorithm>
#include <array>
#include <atomic>
#include <bit>
#include <cerrno>
#include <charconv>
#include <chrono>
#include <climits>
#include <cmath>
#include <concepts>
#include <condition_variable>
#include <coroutine>
#include <cstddef>
#include <cstdint>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <deque>
#include <exception>
#include <filesystem>
#include <fstream>
#include <functional>
#include <future>
#include <initializer_list>
#include <iterator>
#include <limits>
#include <list>
#include <map>
#include <memory>
#include <mutex>
#include <numbers>
#include <numeric>
#include <optional>
#include <ranges>
#include <set>
#include <source_location>
#include <span>
#include <string>
#include <string_view>
#include <thread>
#include <tuple>
#include <type_traits>
#include <typeindex>
#include <typeinfo>
#include <unordered_map>
#include <unordered_set>
#include <utility>
#include <variant>
#include <vector>

// Never called. The templates that this function uses are instantiated once, here, instead of in every file.
inline void InstantiateCommonTemplates(std::string text, std::string_view view,
                                       std::vector<std::string> texts, std::vector<int32_t> numbers,
                                       std::function<void()> work) {
  // Adds strings, literals and single characters, since operator+ has a separate overload for each
  // mix. The two calls of to_string differ as well: one takes an int, the other an int64_t.
  text = std::string(view) + text + "a" + 'a' + std::string("a") + std::to_string(1) +
         std::to_string(int64_t(1));
  // Here the operands also stand in other places: a literal before a temporary, two temporaries,
  // and two named strings.
  text = "a" + (text + "a") + ("a" + text) + (text + text) + text.substr(1) + std::string(1, 'a');
  ((text += text) += view) += "a";
  (text += 'a') = view;
  (text = "a") = texts[0];
  text.clear();
  (void)(text == texts.back() || text == "a" || text == view || view == "a" || text < texts.front() ||
         text.empty());
  (void)(view.substr(view.find('a'), view.find(view)).starts_with("a") || view.ends_with(view));
  // A generic lambda is compiled anew for each type that it is called with, so one more call of
  // use() covers the same operations for another type of element.
  auto use = [](auto list) {
    auto copy = list;
    list = copy;
    list = {copy[0]};
    // Named elements take the copying overload of push_back, moved ones the other.
    list.push_back(copy[0]);
    list.push_back(std::move(copy[0]));
    list.emplace_back();
    list.erase(std::find(list.begin(), list.end(), copy.back()));
    // as_const makes the loop use the const iterators; erase above uses the plain ones.
    for (const auto& item : std::as_const(list)) copy.push_back(item);
    list.clear();
    // Covers both the move constructor and the move assignment.
    if (list.empty()) copy = decltype(list)(std::move(list));
    std::optional one = copy[0], other = one;
    one = other;
    one = std::move(other);
    if (one) list.resize(list.size(), *one);
  };
  use(texts);
  use(numbers);
  // Only the type matters here, so an empty temporary is enough.
  use(std::vector<uint32_t>());
  use(std::vector<int64_t>());
  use(std::vector<float>());
  use(std::vector<double>());
  (void)std::span<const std::string>(texts);
  // These lines need different members of std::function: copying, assigning, moving, the test and
  // the call.
  auto other = work;
  work = other;
  other = std::move(work);
  if (other) other();
  // The conversion from a shared_ptr of bool to one of void is a template too.
  std::shared_ptr<void> shared = std::make_shared<bool>(), second = shared;
  std::weak_ptr<void> weak = shared;
  shared = weak.lock();
  std::map<std::string, std::string>()[text] = std::unordered_map<std::string, std::string>()[text];
}
