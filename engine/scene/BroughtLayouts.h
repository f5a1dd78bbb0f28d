#pragma once

#include "engine/scene/Layout.h"
#include "engine/scene/LayoutNode.h"

#include <algorithm>
#include <iterator>

// A component that puts further layouts into its own says which: their pictures are then made ready with its own.
//
//     const Registration cards = BringsLayouts<GiveUpForm>("Cards", [] { return CardsThatAreDue(); });
template <class T> Registration BringsLayouts(std::string name, std::function<std::vector<std::string>()> layouts)
{
    return LayoutNode::MorePictures.Add(0, std::move(name),
                                        [layouts = std::move(layouts)](const LayoutNode::Part& part) {
                                            std::vector<std::string> pictures;
                                            if (part.type->info().IsA(&TagOf<T>))
                                                for (const std::string& layout : layouts())
                                                    std::ranges::move(PicturesOf(layout), std::back_inserter(pictures));
                                            return pictures;
                                        });
}
