/*
 * Pushes SDL events into the queue, as a keyboard, a touch screen or a window manager would, and
 * checks what the stage's listeners hear of them. key() and finger() merely queue; the application
 * handles the events in its next step. The listeners write each event as a line of text into
 * heard, so one comparison covers both content and order.
 */
#include "tests/platform/runtime/RuntimeTest.h"

#include <SDL2/SDL.h>

using namespace runtime;

namespace {

struct WindowTest : testing::Test {
    std::shared_ptr<Application> application = make<Application>(
        StartOptions{.display = StartOptions::Display::OFFSCREEN, .width = 100, .height = 200});
    Heard heard;

    void SetUp() override {
        const auto& stage = application->stage();
        for (const char* type : {"keyDown", "editKey"})
            stage->addEventListener(type, application.get(), [this, type](Event& event) {
                heard.push_back(type + std::string(" ") + toText(dynamic_cast<KeyEvent&>(event).code));
            });
        stage->addEventListener("textInput", application.get(),
                                [this](Event& event) { heard.push_back(event.data.text()); });
        stage->addEventListener("touchInput", application.get(), [this](Event& event) {
            const auto& touch = dynamic_cast<TouchInput&>(event);
            // In the tests below phase 0 is a finger going down, 2 one lifted and 3 one cancelled.
            heard.push_back(
                format("%d: %d at %d %d", touch.id, int(touch.phase), touch.position.x, touch.position.y));
        });
    }
    void key(SDL_Keycode code, bool isRepeated = false) {
        SDL_Event event{};
        event.type = SDL_KEYDOWN;
        event.key.keysym.sym = code;
        event.key.repeat = isRepeated;
        SDL_PushEvent(&event);
    }
    // SDL gives positions as fractions of the window: 0.5, 0.25 in this one of 100 by 200 becomes
    // 50, 50.
    void finger(SDL_EventType type, int number, float x, float y) {
        SDL_Event event{};
        event.tfinger = {type, 0, 0, number, x, y, 0, 0, 1, 0};
        SDL_PushEvent(&event);
    }
};

}

TEST_F(WindowTest, KeysHaveTheGamesCodes) {
    // Ten keys go in and nine come out, because the print screen key has no code in the game.
    // Letters use the code of their capital: z is 90.
    for (const SDL_Keycode code : {SDLK_ESCAPE, SDLK_TAB, SDLK_LEFT, SDLK_DOWN, SDLK_7, SDLK_z, SDLK_KP_0,
                                   SDLK_KP_9, SDLK_F12, SDLK_PRINTSCREEN})
        key(code);
    // Held keys repeat, and a repeat is no new keyDown.
    key(SDLK_a, true);
    application->step(1);
    EXPECT_EQ(heard, (Heard{"keyDown 16777238", "keyDown 9", "keyDown 37", "keyDown 40", "keyDown 55",
                            "keyDown 90", "keyDown 96", "keyDown 105", "keyDown 123"}));
}

TEST_F(WindowTest, TypingNeverSteersTheGame) {
    application->stage()->setTyping(true);
    // While typing, a repeat does count, so that a held key goes on editing. Escape still reaches
    // the game as keyDown.
    key(SDLK_a, true);
    key(SDLK_ESCAPE);
    SDL_Event typed{};
    typed.text = {SDL_TEXTINPUT, 0, 0, "ñ"};
    SDL_PushEvent(&typed);
    application->step(1);
    EXPECT_EQ(heard, (Heard{"editKey 65", "keyDown 16777238", "ñ"}));
}

TEST_F(WindowTest, FingersAreToldApartAndCancelledInSleep) {
    finger(SDL_FINGERDOWN, 70, 0.5, 0.5);
    finger(SDL_FINGERDOWN, 71, 0.1, 0.1);
    finger(SDL_FINGERUP, 70, 0.5, 0.25);
    // Finger 70 was lifted, so its id 0 is free again and goes to finger 72.
    finger(SDL_FINGERDOWN, 72, 0, 0);
    application->step(1);
    // Cancels the two fingers still down, at their last positions and without waiting for a step.
    application->setActive(false);
    EXPECT_EQ(heard, (Heard{"0: 0 at 50 100", "1: 0 at 10 20", "0: 2 at 50 50", "0: 0 at 0 0",
                            "1: 3 at 10 20", "0: 3 at 0 0"}));
}

TEST_F(WindowTest, AMinimizedGameSleepsUntilItComesBack) {
    for (const auto& [change, isActive] :
         {std::pair(SDL_WINDOWEVENT_MINIMIZED, false), std::pair(SDL_WINDOWEVENT_RESTORED, true)}) {
        SDL_Event event{};
        event.window = {SDL_WINDOWEVENT, 0, 0, Uint8(change), 0, 0, 0, 0, 0};
        SDL_PushEvent(&event);
        application->step(1);
        EXPECT_EQ(application->isActive(), isActive);
    }
}
