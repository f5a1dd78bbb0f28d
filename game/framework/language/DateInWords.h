#pragma once

#include "engine/core/DateTime.h"

#include <functional>
#include <string>

// Dates as the player's language writes them, with the days of our calendar and the digits of the interface.
std::string ShortDate(DateTime date);    // "3/9/26", "09.03.26"
std::string MonthAndDay(DateTime date);  // "March 9", "9. März"
std::string MonthAndYear(DateTime date); // "March 2026", "2026年3月"

// The first date of a language takes some milliseconds: this writes one on any thread.
std::function<void()> FirstDateInWords();
