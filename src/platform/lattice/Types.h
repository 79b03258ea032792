#pragma once

#include "platform/core/Core.h"
#include "platform/lattice/Matrix.h"

namespace lattice {

class Animation;
class Bitmap;
class DisplayObject;
class Filter;
class Image;
class Juggler;
class Layer;
class Painter;
class Shape;
class Sprite;
class Stage2D;
class Texture;
class TextureAtlas;

using AnimationPtr = std::shared_ptr<Animation>;
using BitmapPtr = std::shared_ptr<Bitmap>;
using DisplayObjectPtr = std::shared_ptr<DisplayObject>;
using FilterPtr = std::shared_ptr<Filter>;
using ImagePtr = std::shared_ptr<Image>;
using LayerPtr = std::shared_ptr<Layer>;
using ShapePtr = std::shared_ptr<Shape>;
using SpritePtr = std::shared_ptr<Sprite>;
using TexturePtr = std::shared_ptr<Texture>;
using TextureAtlasPtr = std::shared_ptr<TextureAtlas>;

/// 0xRRGGBB
using Color = std::uint32_t;

/// How a texture's pixels are seen when they don't match the screen's: as squares, blended, or blended with
/// smaller copies for pictures that are shrunk a lot.
enum class Smoothing { NONE, LINEAR, TRILINEAR };

enum class BlendMode { NORMAL, ADD, MULTIPLY, SCREEN, NONE };

}
