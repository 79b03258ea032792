#pragma once

#include "game/gui/lists/ListWithRenderers.h"

/// The rows of cards that several screens have. Their cards are as high as the list.
namespace ListFactory {

using RendererFactory = controls::List::RendererFactory;
using Handler = ListWithRenderers::Handler;

/// A ship's compartments, and what fits into them.
ListWithRenderersPtr createListCompartments(double width, RendererFactory createRenderer,
                                            Handler onTriggered);
/// The team before a battle. A focused card asks to be told about.
ListWithRenderersPtr createListHeroesSelected(RendererFactory createRenderer, Handler onTriggered,
                                              Handler onFocused = {});
/// Those who have lost a battle.
ListWithRenderersPtr createListLoseHeroes(double width, RendererFactory createRenderer,
                                          Handler onTriggered = {});

}
