#pragma once

#include "platform/lattice/Sprite.h"
#include "platform/timeline/Timeline.h"

namespace timeline {

/// Shows a timeline on the stage, and advances there by itself, also while it is hidden.
/// Events: those of the timeline's frames, by their names, when the frame is entered while playing; and
/// SEQUENCE_END when the last frame of the sequence has had its time, after all events of its frames. When a
/// listener moves the clip to another frame, the present step ends there.
class TimelineClip : public lattice::Sprite {
public:
    static constexpr const char* SEQUENCE_END = "typeSequenceEnd";

    /// Stands on the first frame. Without a timeline it is empty, and every sequence ends at once.
    explicit TimelineClip(TimelinePtr timeline, std::optional<double> fps = {});

    double fps = 60;
    bool loop = true; // else the clip stays on the sequence's last frame

    int frame() const { return _frame; }
    int frames() const { return _timeline ? _timeline->frames() : 0; }
    bool isPlaying() const { return _isPlaying; }

    /// Goes to the first frame of the sequence. An unknown one shows nothing new and ends in the next step.
    void gotoAndPlay(std::string_view sequence);
    void gotoAndStop(std::string_view sequence);
    /// Stays in its sequence when the frame lies in it, else the whole timeline is played.
    void gotoAndPlay(int frame);
    void gotoAndStop(int frame);
    void play() { _isPlaying = true; }
    void stop() { _isPlaying = false; }

    /// One of the timeline's objects, or null. Its x and y are added to the places that the timeline gives
    /// it.
    lattice::DisplayObjectPtr object(std::string_view id) const;

    lattice::Rectangle contentBounds() override;

protected:
    void init() override;

private:
    void addObjects();
    lattice::DisplayObjectPtr createPicture(const DrawnObject& drawn) const;
    void onEnterFrame(Event& event);
    void advance(double frames);
    void moveTo(int frame);
    void show();
    /// Tells the events of the present frame. Both give false when a listener has moved, stopped or ended the
    /// clip.
    bool reportFrame();
    bool report(const std::string& type);

    TimelinePtr _timeline;
    std::vector<lattice::DisplayObjectPtr> _objects; // in the timeline's order
    Sequence _sequence;                              // an unknown one has no frames
    int _frame = 1;
    double _passed = 0;       // frames, since the present one was entered
    bool _isReported = false; // whether the present frame's events were told
    bool _isPlaying = false;
    int _moves = 0; // counts the calls that chose a frame
};

}
