# Everything we link against comes from Debian packages; tools/setup installs them.
find_package(PkgConfig REQUIRED)
pkg_check_modules(system REQUIRED IMPORTED_TARGET
    sdl2 SDL2_image glesv2 freetype2 harfbuzz fribidi icu-uc icu-i18n openal vorbisfile sqlite3 dbus-1 libcurl libcrypto libwebp pugixml zlib)
pkg_check_modules(imgui REQUIRED IMPORTED_TARGET imgui) # for the windows of our own tools alone
pkg_check_modules(librsvg REQUIRED IMPORTED_TARGET librsvg-2.0) # draws while baking
set_property(TARGET PkgConfig::librsvg PROPERTY INTERFACE_COMPILE_OPTIONS) # its -pthread would not fit a header compiled before
find_package(Boost 1.81 REQUIRED COMPONENTS json)
find_package(GTest REQUIRED)
find_package(benchmark REQUIRED)
find_package(Threads REQUIRED)

add_library(libraries INTERFACE)
target_link_libraries(libraries INTERFACE PkgConfig::system Boost::json Threads::Threads)
