// uses: lattice
// What a frame costs that is full of moving things. The same sprites go through SDL's own renderer, too.
#include "platform/lattice/Bitmap.h"
#include "platform/lattice/ColorFilter.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Layer.h"
#include "platform/lattice/Shape.h"
#include "platform/lattice/TextField.h"
#include "platform/lattice/Texture.h"
#include "platform/runtime/Application.h"

#include <GLES3/gl3.h>
#include <SDL2/SDL.h>
#include <benchmark/benchmark.h>

#include <cmath>

namespace {

using namespace lattice;

// One row of the atlas is 16 * 16 = 256 pixels wide and 16 high.
constexpr int WIDTH = 640, HEIGHT = 1136, PARTS = 16, PART_SIZE = 16;
constexpr int NUM_SPRITES = 10'000;
constexpr double FRAME = 1 / 60.0;

/// Round spots of many colours, side by side.
BitmapPtr drawAtlas() {
    const auto atlas = make<Bitmap>(PARTS * PART_SIZE, PART_SIZE);
    for (int y = 0; y < PART_SIZE; ++y)
        for (int x = 0; x < PARTS * PART_SIZE; ++x) {
            // Distance counts from the middle of the spot's square, and the clamp leaves a soft
            // rim one pixel wide. At x 0, y 7 the distance is 7.52 and the cover 0.48; in the
            // corner it is 10.6, so the cover is 0.
            const double cover = std::clamp(8 - std::hypot(x % PART_SIZE - 7.5, y - 7.5), 0.0, 1.0);
            std::uint8_t* pixel = atlas->pixels() + (y * PARTS * PART_SIZE + x) * 4;
            // Colours are multiplied by the cover, which makes them premultiplied. The second spot
            // gets 1 * 3 * 37 = 111, then 148 and 185; the first is black.
            for (int channel = 0; channel < 3; ++channel)
                pixel[channel] =
                    static_cast<std::uint8_t>(cover * (x / PART_SIZE * (channel + 3) * 37 % 256));
            pixel[3] = static_cast<std::uint8_t>(cover * 255);
        }
    return atlas;
}

/// Where a sprite is and how it stands in a frame. Both renderers ask here.
struct Motion {
    // The large factors scatter the sprites: number 1 belongs at 7919 % 640 = 239 and 10007 % 1136
    // = 919. Around that place it circles with radius 20, and its number shifts the phase. Nothing
    // else counts, so equal arguments give both renderers the same picture.
    Motion(int sprite, int frame)
        : x(sprite * 7919 % WIDTH + 20 * std::sin(frame * 0.05 + sprite)),
          y(sprite * 10007 % HEIGHT + 20 * std::cos(frame * 0.05 + sprite)), rotation(frame * 0.03 + sprite) {
    }
    double x, y, rotation;
};

class LayerBench : public benchmark::Fixture {
public:
    // GL attributes must be set before the window is created. Creating the context also makes it
    // current, so the layer is made with one in place.
    void SetUp(benchmark::State&) override {
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        _window = SDL_CreateWindow("", 0, 0, WIDTH, HEIGHT, SDL_WINDOW_OPENGL);
        _context = SDL_GL_CreateContext(_window);
        layer = make<Layer>(make<runtime::Stage>(WIDTH, HEIGHT, 160));
        layer->start();
    }
    // The counter is read while the layer still lives, and the layer goes before the context does.
    void TearDown(benchmark::State& state) override {
        state.counters["draw calls"] = layer->statistics().drawCalls;
        layer->dispose();
        layer.reset();
        SDL_GL_DeleteContext(_context);
        SDL_DestroyWindow(_window);
    }

protected:
    void drawFrame() {
        // glFinish() waits for the drawing itself; without it the loop could time little more than
        // the handing over of commands.
        glClear(GL_COLOR_BUFFER_BIT);
        layer->nextFrame(FRAME);
        glFinish();
    }
    /// Moves everything a little, so that each frame is taken down anew.
    void shake(int frame) {
        // The pivot swings between 0 and 1, so it changes with each frame and nothing drifts away.
        for (const auto& child : layer->stage()->children())
            child->setPivotX(frame % 2);
    }

    LayerPtr layer;

private:
    SDL_Window* _window = nullptr;
    SDL_GLContext _context = nullptr;
};

BENCHMARK_F(LayerBench, TenThousandSprites)(benchmark::State& state) {
    const TexturePtr atlas = Texture::fromBitmap(*drawAtlas());
    std::vector<ImagePtr> sprites;
    for (int i = 0; i < NUM_SPRITES; ++i) {
        // Sprite 17 takes part 1, which begins at x 16.
        const Rectangle part{double(i % PARTS * PART_SIZE), 0, PART_SIZE, PART_SIZE};
        const auto& sprite = sprites.emplace_back(make<Image>(make<Texture>(atlas, part)));
        // Position now means the centre, as it does in the corners worked out for SDL.
        sprite->setPivot(PART_SIZE / 2, PART_SIZE / 2);
        sprite->setAlpha(0.5);
        layer->stage()->addChild(sprite);
    }
    int frame = 0;
    for (auto _ : state) {
        ++frame;
        for (int i = 0; i < NUM_SPRITES; ++i) {
            const Motion motion(i, frame);
            sprites[i]->setPosition(motion.x, motion.y);
            sprites[i]->setRotation(motion.rotation);
        }
        drawFrame();
    }
}

void sdlTenThousandSprites(benchmark::State& state) {
    SDL_Window* window = SDL_CreateWindow("", 0, 0, WIDTH, HEIGHT, SDL_WINDOW_OPENGL);
    SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
    if (!renderer) return state.SkipWithError(SDL_GetError());
    const auto atlas = drawAtlas();
    // On a little-endian machine this format lies in memory as red, green, blue, alpha, the order
    // drawAtlas() writes.
    SDL_Texture* texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ABGR8888, SDL_TEXTUREACCESS_STATIC,
                                             atlas->width(), PART_SIZE);
    SDL_UpdateTexture(texture, nullptr, atlas->pixels(), atlas->width() * 4);
    SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);

    std::vector<SDL_Vertex> vertices(NUM_SPRITES * 4);
    std::vector<int> indices;
    // Two triangles for each sprite share a diagonal; sprite 1 uses 4, 5, 6 and 4, 6, 7. The
    // indices hold for all frames, so they are built once, outside the timed loop.
    for (int corner = 0; corner < NUM_SPRITES * 4; corner += 4)
        for (const int i : {0, 1, 2, 0, 2, 3})
            indices.push_back(corner + i);

    int frame = 0;
    for (auto _ : state) {
        ++frame;
        for (int i = 0; i < NUM_SPRITES; ++i) {
            const Motion motion(i, frame);
            // Half the size is worked in here, so the corners need only signs. Without rotation
            // the first one lies 8 left of and 8 above the centre.
            const double cosine = std::cos(motion.rotation) * PART_SIZE / 2;
            const double sine = std::sin(motion.rotation) * PART_SIZE / 2;
            constexpr int X[] = {-1, 1, 1, -1}, Y[] = {-1, -1, 1, 1};
            for (int corner = 0; corner < 4; ++corner) {
                SDL_Vertex& vertex = vertices[i * 4 + corner];
                vertex.position.x = static_cast<float>(motion.x + X[corner] * cosine - Y[corner] * sine);
                vertex.position.y = static_cast<float>(motion.y + X[corner] * sine + Y[corner] * cosine);
                // Sprite 17 reaches from 1/16 to 2/16 of the texture's width.
                vertex.tex_coord.x = static_cast<float>(i % PARTS + (X[corner] > 0)) / PARTS;
                vertex.tex_coord.y = Y[corner] > 0;
                // 128 of 255 matches the alpha of 0.5 in the other benchmark.
                vertex.color = {255, 255, 255, 128};
            }
        }
        SDL_RenderClear(renderer);
        SDL_RenderGeometry(renderer, texture, vertices.data(), static_cast<int>(vertices.size()),
                           indices.data(), static_cast<int>(indices.size()));
        // Batched commands wait in SDL's queue; they must reach GL before glFinish() can wait for
        // them.
        SDL_RenderFlush(renderer);
        glFinish();
    }
    SDL_DestroyRenderer(renderer);
    SDL_DestroyWindow(window);
}
BENCHMARK(sdlTenThousandSprites);

BENCHMARK_F(LayerBench, FourHundredLabels)(benchmark::State& state) {
    for (int i = 0; i < 400; ++i) {
        const auto label =
            make<TextField>(150, 26, "Label " + std::to_string(i), TextFormat{"ExoMedium", 20, 0xFFFFFF});
        // Four columns and a hundred rows. Rows are 11 apart and labels 26 high, so they overlap,
        // yet the last row, at 1089, still fits the window.
        label->setPosition(i % 4 * 160, i / 4 * 11);
        layer->stage()->addChild(label);
    }
    int frame = 0;
    for (auto _ : state) {
        shake(++frame);
        drawFrame();
    }
}

BENCHMARK_F(LayerBench, ThirtyMaskedFilteredCards)(benchmark::State& state) {
    const TexturePtr atlas = Texture::fromBitmap(*drawAtlas());
    for (int i = 0; i < 30; ++i) {
        const auto card = make<Sprite>();
        for (int j = 0; j < 12; ++j) {
            const auto picture = make<Image>(atlas);
            picture->setPosition(0, j * 14);
            picture->setSize(100, 40);
            card->addChild(picture);
        }
        card->setPosition(i % 6 * 105, i / 6 * 200);
        // The last picture ends at 11 * 14 + 40 = 194, so the mask cuts it off at 180.
        card->setMask(polygonMask({{15, 0}, {100, 0}, {100, 165}, {85, 180}, {0, 180}, {0, 15}}));
        const auto filter = make<ColorFilter>();
        // Each card gets a filter of its own; card 15 loses half its saturation. Dividing by 30.0
        // keeps the fraction.
        filter->adjustSaturation(-i / 30.0);
        card->setFilter(filter);
        layer->stage()->addChild(card);
    }
    int frame = 0;
    for (auto _ : state) {
        shake(++frame);
        drawFrame();
    }
}

}

int main(int count, char** arguments) {
    // Hints come before SDL_Init(), because the video driver is chosen there.
    SDL_SetHint(SDL_HINT_OPENGL_ES_DRIVER, "1");
    SDL_SetHint("SDL_VIDEODRIVER", "offscreen");
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    if (SDL_Init(SDL_INIT_VIDEO)) return 1;
    const auto application = make<runtime::Application>( // texts ask it for the player's language
        runtime::StartOptions{.display = runtime::StartOptions::Display::NONE});
    benchmark::Initialize(&count, arguments);
    benchmark::RunSpecifiedBenchmarks();
}
