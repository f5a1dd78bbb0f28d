#pragma once

#include <cstdint>
#include <memory>
#include <string>

struct AdLoadContext;
using AdLoadContextRef = std::shared_ptr<const AdLoadContext>; // null: nobody wants to know

// One request for an ad, as it is reported. What was left empty gets the word for "unknown" that belongs there.
struct AdLoadContext {
    std::string LoadId;
    std::string Stack;  // which road: adchase, custom_kv, native, crossfill
    std::string Source; // which network: admob, cloudx, native_admob
    std::string Stage;  // of the chase: root, stage1 …, or native_int, native_rv
    int RoundId = 0;
    std::string AdUnitId;
    int64_t CreatedAtMs = 0;
    std::string AdType; // int, rv

    static AdLoadContextRef Create(AdLoadContext context); // with an id of its own
};
