// The hero's daily salary.
#pragma once

class Layer;

enum class SalaryOpenedBy { tag, hub };

Layer* openDailyRewardSalaryLayer(SalaryOpenedBy opener);  // null when it did not open
