// Precompiled: headers from outside that nearly every source file needs and that take long to read.
#pragma once

#include <algorithm>
#include <array>
#include <coroutine>
#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include <fmt/core.h>
#include <nlohmann/json.hpp>
