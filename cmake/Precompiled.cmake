# Library headers that most files include. Our own stay out: editing one must not rebuild everything, and a precompiled
# header knows them by a path at which ninja finds nothing, so that it would compile everything at each build.
set(precompiled
    <algorithm> <any> <array> <atomic> <charconv> <chrono> <cmath> <compare> <coroutine> <cstdint> <cstring>
    <exception> <filesystem> <fstream> <functional> <limits> <list> <map> <memory> <mutex> <optional> <set> <span>
    <sstream> <stdexcept> <string> <string_view> <thread> <tuple> <typeindex> <unordered_map> <utility> <variant>
    <vector>)
