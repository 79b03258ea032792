#pragma once

#include "platform/lattice/RenderTexture.h"
#include "platform/prism/Camera.h"
#include "platform/prism/DrawOrder.h"
#include "platform/prism/GraphicsContext.h"
#include "platform/prism/SceneLoader.h"
#include "platform/runtime/Stage.h"

namespace prism {

class Renderer;

/// The 3D scene. It lives as long as the program and drives every frame: it moves on what it holds, clears
/// the screen and raises "render", in which the 2D layer draws itself too. A listener that prevents the
/// event's default has drawn the scene by itself, or left it out. Events: "contextCreated" once, later than
/// the construction; "render" for each frame that is drawn (data: the seconds that have passed).
class Scene : public Node {
public:
    explicit Scene(std::shared_ptr<GraphicsContext> context);
    ~Scene() override;

    const std::shared_ptr<GraphicsContext>& context() const { return _context; }

    /// Frames of the files' timelines that pass in a second, apart from the stage's frame rate.
    double frameRate = 36;
    lattice::Color backgroundColor = 0xFFFFFF;
    /// In device pixels; at first the whole window.
    Rectangle viewport;
    /// Without one nothing is drawn.
    CameraPtr camera;

    /// While this is off, everything stands still. That time doesn't count.
    bool updating = true;
    bool drawing() const { return _isDrawing; }
    /// While this is off, the window keeps its last picture.
    void setDrawing(bool drawing);
    /// The graphics context was lost, with all that was made in it.
    void forgetGraphics();

    /// Over what is there.
    void draw();
    /// The scene as it stands, on a transparent ground. Shown at (0, 0) it covers the stage exactly.
    std::shared_ptr<lattice::RenderTexture> snapshot();
    /// The same as it stands now; costs next to nothing while it is as before.
    void renew(const std::shared_ptr<lattice::RenderTexture>& snapshot);
    /// Moves on what the scene holds, without drawing.
    void advance(double seconds);

    /// The file's nodes become children of the scene.
    SceneLoaderPtr load(const std::string& path, Callback<> onDone, Callback<std::string> onError);
    /// Only the file's timeline, for Node::append.
    SceneLoaderPtr loadAnimation(const std::string& path, Callback<AnimationPtr> onDone,
                                 Callback<std::string> onError);

    /// Those of the loaded files, shown by a mesh or not, until they are disposed.
    std::vector<MaterialPtr> materials() override;
    TexturePtr texture(std::string_view textureName) const;
    /// Also takes away the textures of the loaded files.
    void freeMemory();

    /// The node's place in pixels of the viewport. Nothing without a camera, behind it, or off the scene.
    std::optional<Point> screenPoint(const Node& node) const;

protected:
    void init() override;
    void onDispose() override;
    bool isScene() const override { return true; }

private:
    /// Made when it is first needed. Null without graphics.
    Renderer* renderer();
    void onRenderFrame(runtime::FrameEvent& frame);
    void onTouchInput(runtime::TouchInput& input);
    void take(SceneFile& file);
    NodePtr meshAt(Point position);
    bool isCovered(Point position) const;

    std::optional<View> view() const;
    Rectangle cameraArea() const;

    std::shared_ptr<GraphicsContext> _context;
    std::vector<MaterialPtr> _materials;
    std::map<std::string, TexturePtr, std::less<>> _textures;
    std::map<int, std::weak_ptr<Node>> _pressed; // by the finger's id
    DrawOrder _order;
    std::unique_ptr<Renderer> _renderer; // see renderer()
    bool _isDrawing = true;
};

}
