#pragma once

#include <string>
#include <vector>

// A test case fails when an exception is logged, unless an ExpectErrors with a part of its text exists:
//
//   ExpectErrors expected("no place in the bag");
class ExpectErrors {
 public:
  explicit ExpectErrors(std::string part) { parts.push_back(std::move(part)); }
  ~ExpectErrors() { parts.pop_back(); }
  ExpectErrors(const ExpectErrors&) = delete;
  ExpectErrors& operator=(const ExpectErrors&) = delete;

  inline static std::vector<std::string> parts;
};
