/*
 * Keeps the typing flag, and SDL's text events in step once video runs.
 */
#include "platform/runtime/Stage.h"

#include <SDL2/SDL.h>

namespace runtime {

void Stage::setTyping(bool typing) {
    _isTyping = typing;
    if (!SDL_WasInit(SDL_INIT_VIDEO)) return;
    if (typing)
        SDL_StartTextInput();
    else
        SDL_StopTextInput();
}

}
