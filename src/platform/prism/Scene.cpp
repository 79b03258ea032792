/*
 * Moves the 3D scene on and draws it at the stage's frames, and turns touches into taps on meshes.
 * Drawing, snapshots and the search for a touched mesh take one path: view() makes a matrix of the
 * camera, _order collects what is seen through it, and the renderer or the search reads that
 * order. They share _order, so each collects anew before it reads. Without graphics the scene
 * still advances and answers touches.
 */
#include "platform/prism/Scene.h"

#include "platform/lattice/Graphics.h"
#include "platform/lattice/Layer.h"
#include "platform/lattice/TouchProcessor.h"
#include "platform/prism/Renderer.h"
#include "platform/runtime/Application.h"

namespace prism {

using runtime::Application;

namespace {

/// The picture's height tells where OpenGL has its lowest row; the scene's viewport begins at its x and y.
Rectangle placeOn(const Rectangle& picture, const Rectangle& area) {
    // In a picture 600 high, an area of height 200 at the very top gets 600 - 0 - 0 - 200 = 400 as
    // its lower edge.
    return {picture.x + area.x, picture.height - picture.y - area.y - area.height, area.width, area.height};
}

}

Scene::Scene(std::shared_ptr<GraphicsContext> context) : Node("scene"), _context(std::move(context)) {}

Scene::~Scene() = default;

void Scene::init() {
    Node::init();
    const auto& stage = Application::current().stage();
    viewport = {0, 0, double(stage->fullScreenWidth()), double(stage->fullScreenHeight())};
    stage->addEventListener("renderFrame", this, &Scene::onRenderFrame);
    stage->addEventListener("touchInput", this, &Scene::onTouchInput);
    // Posted work runs in a later serve() of the application, so listeners added right after the
    // construction still hear this.
    Application::current().post(guard(this, [this] { dispatchEvent("contextCreated"); }));
}

void Scene::onDispose() {
    const auto& stage = Application::current().stage();
    stage->removeEventListener("renderFrame", this, &Scene::onRenderFrame);
    stage->removeEventListener("touchInput", this, &Scene::onTouchInput);
    freeMemory();
    _renderer.reset(); // while its graphics context is there: whoever holds the scene may outlive that
    Node::onDispose();
}

// Suspending holds back the whole frame of the application, "stepFrame" too, so advance() isn't
// reached either. run() keeps measuring meanwhile, and the first frame afterwards brings no long
// jump.
void Scene::setDrawing(bool drawing) {
    _isDrawing = drawing;
    Application::current().suspendFrames(!drawing);
}

Renderer* Scene::renderer() {
    if (!_renderer && Application::current().hasGraphics()) _renderer = std::make_unique<Renderer>();
    return _renderer.get();
}

void Scene::forgetGraphics() {
    _renderer.reset();
}

void Scene::onRenderFrame(runtime::FrameEvent& frame) {
    if (updating) advance(frame.seconds);
    if (renderer()) renderer()->clear(backgroundColor);
    Event render("render", false, frame.seconds);
    dispatchContained(render);
    if (!render.isDefaultPrevented()) draw();
}

// All playheads move before the first script runs, so a script finds the other playing nodes at
// their new frames too. The list is made beforehand and holds its nodes, because scripts may
// change the tree. With a frameRate of 36, half a second moves a timeline by 18 frames, while
// simulate() goes by seconds and walks the tree as the scripts left it.
void Scene::advance(double seconds) {
    std::vector<NodePtr> playing;
    walk([&](Node& node) {
        if (node._playhead.isRunning()) playing.push_back(node.shared(&node));
    });
    for (const NodePtr& node : playing)
        node->advance(seconds * frameRate);
    for (const NodePtr& node : playing)
        node->runFrameScripts();
    for (const NodePtr& node : playing)
        node->reportEnd();
    walk([&](Node& node) { node.simulate(seconds); });
}

void Scene::draw() {
    const std::optional<View> seen = view();
    if (!lattice::Graphics::isWatched() || !seen || !renderer()) return;
    const auto& stage = Application::current().stage();
    const int width = stage->fullScreenWidth(), height = stage->fullScreenHeight();
    _order.collect(*this, *seen);
    // The height is the window's, not the viewport's, because placeOn() counts from the window's
    // bottom edge: a viewport 500 high at y 50 in a window of 600 gives 600 - 50 - 0 - 500 = 50.
    const Rectangle window{viewport.x, viewport.y, viewport.width, double(height)};
    renderer()->show(_order, placeOn(window, cameraArea()), width, height);
}

std::shared_ptr<lattice::RenderTexture> Scene::snapshot() {
    const double scale = lattice::Layer::current()->contentScaleFactor();
    auto picture = make<lattice::RenderTexture>(viewport.width / scale, viewport.height / scale, scale);
    renew(picture);
    return picture;
}

void Scene::renew(const std::shared_ptr<lattice::RenderTexture>& snapshot) {
    const std::optional<View> seen = view();
    if (!seen || !renderer()) return;
    _order.collect(*this, *seen);
    renderer()->renew(snapshot, _order, placeOn({0, 0, viewport.width, viewport.height}, cameraArea()));
}

// Relative to the viewport. The camera isn't checked here, so callers must have a result of view()
// first.
Rectangle Scene::cameraArea() const {
    return camera->viewport.value_or(Rectangle{0, 0, viewport.width, viewport.height});
}

std::optional<View> Scene::view() const {
    if (!camera || camera->disposed()) return std::nullopt;
    const Rectangle area = cameraArea();
    const glm::mat4 place = camera->worldMatrix();
    return View{camera->projection(area.width, area.height) * glm::inverse(place),
                glm::normalize(glm::vec3(place[0])), glm::normalize(glm::vec3(place[1]))};
}

// Projects the node's origin, the last column of its matrix. After the division by w both axes run
// from -1 to 1 across the area: 0.5 on both, in an area of 800 by 600 at (0, 0), gives x 600 and y
// 150, as y is turned to count downwards.
std::optional<Point> Scene::screenPoint(const Node& node) const {
    const std::optional<View> seen = view();
    if (!seen || !node.attached()) return std::nullopt;
    const glm::vec4 place = seen->matrix * node.worldMatrix()[3];
    if (place.w <= 0) return std::nullopt;
    const Rectangle area = cameraArea();
    return Point{area.x + (1 + place.x / place.w) / 2 * area.width,
                 area.y + (1 - place.y / place.w) / 2 * area.height};
}

SceneLoaderPtr Scene::load(const std::string& path, Callback<> onDone, Callback<std::string> onError) {
    const auto onRead = guard(this, [this, onDone = std::move(onDone)](SceneFile& file) {
        take(file);
        onDone();
    });
    return make<SceneLoader>(path, onRead, std::move(onError));
}

SceneLoaderPtr Scene::loadAnimation(const std::string& path, Callback<AnimationPtr> onDone,
                                    Callback<std::string> onError) {
    const auto onRead = [onDone = std::move(onDone)](SceneFile& file) { onDone(file.animation); };
    return make<SceneLoader>(path, onRead, std::move(onError));
}

// Puts the textures into their places before the nodes join the scene. The pointers in uses lead
// into materials and emitters, so the file must still hold those here.
void Scene::take(SceneFile& file) {
    for (const SceneFile::Picture& picture : file.pictures) {
        TexturePtr texture = lattice::Texture::fromBitmap(*picture.bitmap);
        for (TexturePtr* use : picture.uses)
            *use = texture;
        _textures[picture.name] = std::move(texture);
    }
    _materials.insert(_materials.end(), file.materials.begin(), file.materials.end());
    for (const NodePtr& node : file.nodes)
        addChild(node);
}

std::vector<MaterialPtr> Scene::materials() {
    std::erase_if(_materials, [](const MaterialPtr& material) { return material->disposed(); });
    return _materials;
}

TexturePtr Scene::texture(std::string_view textureName) const {
    const auto found = _textures.find(textureName);
    return found == _textures.end() ? nullptr : found->second;
}

void Scene::freeMemory() {
    for (const auto& [textureName, texture] : std::exchange(_textures, {}))
        texture->dispose();
}

// A tap is a press and a release over the same mesh, wherever the finger went between them. A
// touch that ends otherwise just clears the press. The weak pointer keeps no mesh alive, so one
// that is gone by then gets no tap.
void Scene::onTouchInput(runtime::TouchInput& input) {
    using Phase = runtime::TouchInput::Phase;
    if (input.phase == Phase::MOVED) return;
    if (input.phase == Phase::BEGAN) {
        _pressed[input.id] = meshAt(input.position);
        return;
    }
    const NodePtr pressed = std::exchange(_pressed[input.id], {}).lock();
    if (!pressed || input.phase != Phase::ENDED || meshAt(input.position) != pressed) return;
    Event tap("tap");
    pressed->dispatchContained(tap);
}

// The reverse of screenPoint(): x 600 in an area 800 wide becomes 2 * 600 / 800 - 1 = 0.5. Nodes
// may have moved since the last drawing, hence the new collecting.
NodePtr Scene::meshAt(Point position) {
    const std::optional<View> seen = view();
    if (!seen || isCovered(position)) return nullptr;
    const Rectangle area = cameraArea();
    const double x = position.x - viewport.x - area.x, y = position.y - viewport.y - area.y;
    _order.collect(*this, *seen);
    Node* mesh = _order.meshAt({2 * x / area.width - 1, 1 - 2 * y / area.height});
    return mesh ? mesh->shared(mesh) : nullptr;
}

/// True where something of the 2D layer takes the touch.
bool Scene::isCovered(Point position) const {
    const lattice::LayerPtr layer = lattice::Layer::current();
    if (!layer) return false;
    const double scale = layer->contentScaleFactor();
    const lattice::DisplayObjectPtr hit =
        lattice::TouchProcessor::objectAt(*layer->stage(), {(position.x - layer->viewport().x) / scale,
                                                            (position.y - layer->viewport().y) / scale});
    return hit && hit != layer->stage();
}

}
