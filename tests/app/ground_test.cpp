/*
 * Looks for a file by a relative path, which other tests use, too.
 */
#include <doctest/doctest.h>

#include <filesystem>

TEST_CASE("tests run in the repository's root") { CHECK(std::filesystem::exists("cmake/layers.txt")); }
