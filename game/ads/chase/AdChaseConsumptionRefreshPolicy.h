#pragma once

// How the chase refills what was shown: as ever, or by what the shown ad was paid. Decided once a run, by what was
// fetched in an earlier one; which of the two it was is reported.
class AdChaseConsumptionRefreshPolicy {
public:
    static bool IsEnabled(); // by what was paid
    static void ResolveOnFirstStart();
    static void ReportFirstEvaluation(bool isRV);
    static void Flush(); // sends what waits, once the analytics are ready
};
