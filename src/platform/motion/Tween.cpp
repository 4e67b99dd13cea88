/*
 * Chained calls on a Tween fill a shared Run, and the destructor, at the end of the statement,
 * hands it to the player. The player steps its runs on the clock's frames: a run waits out its
 * delay, begins by reading the present values and taking properties from earlier runs, then
 * applies eased progress and calls back. Ending a run only marks it; the next frame() drops it
 * from the list. Public calls take seconds, a Run counts in milliseconds.
 */
#include "platform/motion/Tween.h"

namespace platform {

struct Tween::Run {
    struct Property {
        Key key;
        Begin begin;
        // Empty until Run::begin() fills it, so apply() must not come before that.
        Move move;
        bool lost = false; // to a later tween
    };

    void begin();
    void step(double now);
    // Ends without onComplete, which step() calls itself. Letting go of the target here matters
    // because the run may stay in the player's list until the next frame.
    void end() {
        ended = true;
        kept = nullptr;
    }

    Weak<Object> target;
    Ref<Object> kept; // the target, unless the tween is endless
    std::vector<Property> properties;
    double duration = 0, delay = 0, pause = 0; // milliseconds
    // The clock time at which the delay is over, set by the destructor of the Tween.
    double startTime = 0;
    Easing easing = ease::quadOut;
    int plays = 1; // 0: endless
    bool backAndForth = false, isFrom = false;
    bool begun = false, ended = false;
    Callback<> onUpdate, onComplete;

private:
    void loseTo(const Run &later);
    double length() const;
    double progress(double elapsed) const;
    // Where the last play leaves off: back and forth, 2 plays end at 0 and 3 plays at 1.
    double lastProgress() const { return backAndForth && plays % 2 == 0 ? 0 : 1; }
    void apply(double progress);
};

// Plays all tweens, in the order in which they were written, on the frames of the clock.
class TweenPlayer : public Object {
public:
    using Run = Tween::Run;

    static TweenPlayer &instance() {
        static auto *player = new Ref<TweenPlayer>(make<TweenPlayer>()); // outlives every tweened object
        return **player;
    }

    void add(const std::shared_ptr<Run> &run) {
        m_runs.push_back(run);
        if (!m_tick) m_tick = Clock::everyFrame(Handler{this, &TweenPlayer::frame});
    }

    void frame(double now) {
        // Steps a copy, because setters and callbacks may start tweens and so change m_runs. Those
        // are first stepped by the next frame.
        for (const auto &run : std::vector(m_runs)) attempt(*run, [&] { run->step(now); });
        std::erase_if(m_runs, [](const auto &run) { return run->ended; });
        if (m_runs.empty()) m_tick = nullptr;
    }

    // A setter that fails ends its tween: it would fail again on every frame.
    template <class F> static void attempt(Run &run, F &&function) {
        // Stays false when function() leaves by an exception, which is how a failure is noticed
        // after guarded() returns.
        bool done = false;
        guarded("tween", [&] {
            if (!run.ended) function();
            done = true;
        });
        if (!done) run.end();
    }

    // Keeps the order of the list, oldest first, on which begin() relies. The result is a copy
    // that shares the runs, so callers may end them or start others while walking it.
    std::vector<std::shared_ptr<Run>> runsOf(const Object *target) const {
        std::vector<std::shared_ptr<Run>> found;
        for (const auto &run : m_runs)
            if (!run->ended && run->target.lock().get() == target) found.push_back(run);
        return found;
    }

private:
    std::vector<std::shared_ptr<Run>> m_runs;
    Clock::Token m_tick;
};

// The run must already be in the player's list, since its place there tells earlier runs from
// later ones. A delayed run takes properties over only here, so an earlier tween goes on moving
// them during the delay.
void Tween::Run::begin() {
    begun = true;
    for (const auto &run : TweenPlayer::instance().runsOf(target.lock().get())) {
        if (run.get() == this) break; // those after it are later
        run->loseTo(*this);
    }
    for (Property &property : properties) property.move = property.begin();
    // Shows the given values at once: apply(0) turns into move(1) for a from-tween, even while its
    // delay still runs.
    if (isFrom) apply(0);
}

// A lost property stays lost, even if the later tween is killed. The run ends when nothing is left
// to move; one that never had properties, used just for its callbacks, goes on.
void Tween::Run::loseTo(const Run &later) {
    bool isLeft = properties.empty();
    for (Property &mine : properties) {
        for (const Property &other : later.properties) mine.lost = mine.lost || other.key == mine.key;
        isLeft = isLeft || !mine.lost;
    }
    if (!isLeft) end();
}

// With 3 plays of 100 and a pause of 50 this is 300 + 2 * 50 = 400, or 300 + 1 * 50 = 350 back and
// forth, where only the way back has a pause. An endless tween of no duration does not get an
// infinite length, so it ends on its first step.
double Tween::Run::length() const {
    if (plays == 0 && duration > 0) return std::numeric_limits<double>::infinity();
    return plays * duration + (backAndForth ? plays / 2 : plays - 1) * pause;
}

// With a duration of 100 and a pause of 50, 125 gives min(1, 1.25) = 1, so the pause holds the end
// position. Back and forth a cycle lasts 250, and 200 gives 1 - 50 / 100 = 0.5 on the way back.
double Tween::Run::progress(double elapsed) const {
    const double there = duration + pause;
    if (!backAndForth) return std::min(1.0, std::fmod(elapsed, there) / duration);
    const double into = std::fmod(elapsed, there + duration);
    return into < there ? std::min(1.0, into / duration) : 1 - (into - there) / duration;
}

void Tween::Run::apply(double progress) {
    // The ends bypass the curve, so the tween lands exactly on its values whatever the easing
    // returns there.
    const double eased = progress <= 0 ? 0 : progress >= 1 ? 1 : easing(progress);
    for (const Property &property : properties) {
        if (ended) return; // a setter can do that
        if (!property.lost) property.move(isFrom ? 1 - eased : eased);
    }
}

void Tween::Run::step(double now) {
    // Holds the target for the whole step, as end() lets go of the run's own reference before
    // onComplete() runs.
    const Ref<Object> object = target.lock();
    if (!object || object->isRetired()) return end();
    constexpr double rounding = 1e-6; // frames add up with errors
    const double elapsed = now - startTime;
    if (elapsed < -rounding) return;
    // Never true for an endless run, whose length is infinite. For the others the tolerance saves
    // an extra frame when the sum of frame times falls just short.
    const bool isLast = elapsed >= length() - rounding;

    if (!begun) begin();
    apply(isLast ? lastProgress() : progress(elapsed));
    if (!ended) onUpdate();
    if (ended || !isLast) return;
    // Ended before telling, so inside the callback this run no longer counts as running. A run
    // killed by a setter or by onUpdate has already returned above.
    end();
    onComplete();
}

// Negative lengths count as 0. The number of exceptions in flight is noted so that the destructor
// can tell one thrown within this statement from one that was already unwinding, as when a tween
// is written in a destructor.
Tween::Tween(const Ref<Object> &target, double seconds)
    : m_target(&*target)
    , m_run(std::make_shared<Run>())
    , m_exceptions(std::uncaught_exceptions()) {
    m_run->target = target;
    m_run->duration = std::max(0.0, seconds * 1000);
}

Tween::~Tween() {
    if (std::uncaught_exceptions() > m_exceptions) return; // the statement was not finished
    const double now = Clock::now();
    m_run->startTime = now + m_run->delay;
    // The Tween's own reference goes with the statement; from then on this one keeps the target of
    // a finite run alive.
    if (m_run->plays != 0) m_run->kept = m_target;
    // Added before it begins, because begin() looks for the run in this list.
    TweenPlayer::instance().add(m_run);
    TweenPlayer::attempt(*m_run, [&] {
        const bool atOnce = m_run->delay <= 0;
        // A plain delayed tween begins in step() instead, when its delay is over.
        if (atOnce || m_run->isFrom) m_run->begin();
        if (atOnce && m_run->duration <= 0) m_run->step(now);
    });
}

Tween &Tween::add(const Key &key, Begin begin) {
    m_run->properties.push_back({key, std::move(begin), {}});
    return *this;
}

// The getter is called when the run begins, not when the statement is written, so a delayed tween
// starts from the value of that later moment.
Tween &Tween::number(const Key &key, std::function<double()> get, std::function<void(double)> set,
                     double to) {
    return add(key, [=] {
        const double from = get();
        return [=](double progress) { set(std::lerp(from, to, progress)); };
    });
}

// A target that is no display object throws std::bad_cast here, and the destructor then starts
// nothing. The plain pointer in the lambdas does not keep the target alive; step() holds it while
// they run.
Tween &Tween::display(const char *key, double (IDisplayObject::*get)() const,
                      void (IDisplayObject::*set)(double), double to) {
    auto *object = &dynamic_cast<IDisplayObject &>(*m_target);
    return number(
        key, [=] { return (object->*get)(); }, [=](double value) { (object->*set)(value); }, to);
}

Tween &Tween::x(double to) { return display("x", &IDisplayObject::x, &IDisplayObject::setX, to); }
Tween &Tween::y(double to) { return display("y", &IDisplayObject::y, &IDisplayObject::setY, to); }
Tween &Tween::width(double to) {
    return display("width", &IDisplayObject::width, &IDisplayObject::setWidth, to);
}
Tween &Tween::height(double to) {
    return display("height", &IDisplayObject::height, &IDisplayObject::setHeight, to);
}
Tween &Tween::scaleX(double to) {
    return display("scaleX", &IDisplayObject::scaleX, &IDisplayObject::setScaleX, to);
}
Tween &Tween::scaleY(double to) {
    return display("scaleY", &IDisplayObject::scaleY, &IDisplayObject::setScaleY, to);
}
Tween &Tween::rotation(double to) {
    return display("rotation", &IDisplayObject::rotation, &IDisplayObject::setRotation, to);
}
Tween &Tween::alpha(double to) {
    return display("alpha", &IDisplayObject::alpha, &IDisplayObject::setAlpha, to);
}

// Shares the key of alpha(), so the later of the two takes over from the other.
Tween &Tween::autoAlpha(double to) {
    auto *object = &dynamic_cast<IDisplayObject &>(*m_target);
    return number(
        "alpha",
        [=] {
            // The getter runs once, at the beginning, which makes it the place to show the object
            // before it fades in.
            if (to > 0) object->setVisible(true);
            return object->alpha();
        },
        [=](double alpha) {
            object->setAlpha(alpha);
            object->setVisible(alpha != 0);
        },
        to);
}

static ColorTransform between(const ColorTransform &a, const ColorTransform &b, double progress) {
    const auto mix = [=](double from, double to) { return std::lerp(from, to, progress); };
    return {mix(a.red, b.red),
            mix(a.green, b.green),
            mix(a.blue, b.blue),
            mix(a.alpha, b.alpha),
            mix(a.redOffset, b.redOffset),
            mix(a.greenOffset, b.greenOffset),
            mix(a.blueOffset, b.blueOffset),
            mix(a.alphaOffset, b.alphaOffset)};
}

Tween &Tween::tint(QRgb color, double amount) {
    auto *object = &dynamic_cast<IDisplayObject &>(*m_target);
    const ColorTransform to = ColorTransform::tint(color, amount);
    // tint() and colorTransform() share this key, so they replace each other.
    return add("color", [=] {
        const ColorTransform from = object->colorTransform();
        return [=](double progress) {
            ColorTransform now = between(from, to, progress);
            now.alpha = object->alpha(); // which another tween may be moving
            now.alphaOffset = from.alphaOffset;
            object->setColorTransform(now);
        };
    });
}

Tween &Tween::colorTransform(const ColorTransform &to) {
    auto *object = &dynamic_cast<IDisplayObject &>(*m_target);
    return add("color", [=] {
        const ColorTransform from = object->colorTransform();
        return [=](double progress) { object->setColorTransform(between(from, to, progress)); };
    });
}

Tween &Tween::scrollRect(const QRectF &to) {
    auto *object = &dynamic_cast<IDisplayObject &>(*m_target);
    return add("scrollRect", [=] {
        // An object without a scroll rectangle starts from its bounds.
        const QRectF from = object->scrollRect().value_or(object->getBounds());
        return [=](double progress) {
            const auto mix = [=](double a, double b) { return std::lerp(a, b, progress); };
            object->setScrollRect(QRectF(mix(from.x(), to.x()), mix(from.y(), to.y()),
                                         mix(from.width(), to.width()), mix(from.height(), to.height())));
        };
    });
}

Tween &Tween::from() {
    m_run->isFrom = true;
    return *this;
}
Tween &Tween::delay(double seconds) {
    m_run->delay = std::max(0.0, seconds * 1000);
    return *this;
}
Tween &Tween::ease(Easing easing) {
    m_run->easing = easing;
    return *this;
}
Tween &Tween::repeat(int times, bool backAndForth, double pauseSeconds) {
    // Times counts the repetitions, plays the whole: 2 becomes 3, 0 becomes 1, and a negative
    // number becomes 0 for endless.
    m_run->plays = times < 0 ? 0 : times + 1;
    m_run->backAndForth = backAndForth;
    m_run->pause = pauseSeconds * 1000;
    return *this;
}
Tween &Tween::onUpdate(const Callback<> &callback) {
    m_run->onUpdate = callback;
    return *this;
}
Tween &Tween::onComplete(const Callback<> &callback) {
    m_run->onComplete = callback;
    return *this;
}

// Refers to the run weakly: once the run is gone, kill() does nothing and isRunning() is false.
Tween::Handle Tween::handle() const {
    Handle handle;
    handle.m_run = m_run;
    return handle;
}

void Tween::Handle::kill() {
    if (const auto run = m_run.lock()) run->end();
}

bool Tween::Handle::isRunning() const {
    const auto run = m_run.lock();
    return run && !run->ended;
}

void Tween::killAll(const Ref<Object> &target) {
    for (const auto &run : TweenPlayer::instance().runsOf(target.get())) run->end();
}

// The greatest time puts a run past its delay and its length, so step() begins it if needed,
// applies the last position and calls both callbacks. Endless runs are left alone, having no last
// position. attempt() skips a run that an earlier callback in this loop has ended.
void Tween::complete(const Ref<Object> &target) {
    for (const auto &run : TweenPlayer::instance().runsOf(target.get()))
        if (run->plays != 0)
            TweenPlayer::attempt(*run, [&] { run->step(std::numeric_limits<double>::max()); });
}

bool Tween::isRunning(const Ref<Object> &target) {
    return !TweenPlayer::instance().runsOf(target.get()).empty();
}

} // namespace platform
