#pragma once

#include <string>
#include <vector>

// A state of the game that is worth a look, and the script that leads there from the start of a new player. A file like
// tests/sheets/shop.txt holds those of a feature:
//
//     cheat Level 40
//     until MapTopPanelManager
//
//     shop: open ShopMenuManager
//     shop for the rich: cheat Coins; open ShopMenuManager
//         tap More_Btn
//
// A line that begins with a name and a colon begins a state; indented lines go on with its steps. What stands before
// the first name is done for each. "#" starts a remark. The picture is taken when everything has unfolded, or, when the
// last step is a wait, right after it. When only waits follow the last "open", its form must then be the uppermost; a
// state that shows what comes over it says so: "until MidSummerGuideMenu".
struct SheetState {
    std::string feature; // the file's name
    std::string name;
    std::string way;   // the steps that all states of the file have in common
    std::string steps; // and those of this one

    std::string FullName() const { return feature + "/" + name; }
    bool EndsWithWait() const;
    std::string OpenedAtEnd() const; // the form that the picture must show; empty when other steps follow it

    // Of all files in the folder, those whose full names hold the word. Throws when there are none.
    static std::vector<SheetState> ReadAll(const std::string& folder, const std::string& word);
};
