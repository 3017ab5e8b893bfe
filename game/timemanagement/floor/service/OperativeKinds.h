#pragma once

namespace TimeManagement {

/// Who works. There is at most one worker of each role; players tap for the main one, and places may name another.
enum class OperativeRole { Main = 0, Helper1 = 1, Helper2 = 2, Helper3 = 3 };

/// What the last work at a place was. Equal ones in a row earn a bonus.
enum class InteractionType { Default = 0, Service = 1, Cleaning = 2, Checkout = 3, NoNo = 4 };

}  // namespace TimeManagement
