#pragma once

#include "platform/core/Clock.h"
#include "platform/display/IDisplayObject.h"

namespace platform {

using Easing = double (*)(double progress);

namespace ease {
double linear(double t);
double sineOut(double t), sineInOut(double t);
double quadOut(double t);
double quartInOut(double t);
double quintIn(double t), quintOut(double t);
double expoOut(double t), expoInOut(double t);
} // namespace ease

// A change over time of one object's properties, written as one statement:
//
//     tween(view, 0.5).x(100).alpha(0).delay(0.2).ease(ease::quintOut).onComplete(Handler{this,
//     &Home::shown});
//
// It starts where the statement ends, from the values of the moment the delay is over. Of two tweens of one
// property the later wins. Length 0 without delay ends inside the statement. A killed tween never completes,
// nor does one whose target is disposed. A tween keeps its target until it ends; an endless one does not.
class Tween {
    struct Run;

public:
    // Knows one running tween.
    class Handle {
    public:
        void kill();
        bool isRunning() const;

    private:
        friend class Tween;
        std::weak_ptr<Run> m_run;
    };

    Tween(const Ref<Object> &target, double seconds);
    ~Tween();
    Tween(const Tween &) = delete;

    Tween &x(double to);
    Tween &y(double to);
    Tween &width(double to);
    Tween &height(double to);
    Tween &scaleX(double to);
    Tween &scaleY(double to);
    Tween &rotation(double to);
    Tween &alpha(double to);
    Tween &autoAlpha(double to); // also visible at once above 0, and invisible when it ends at 0
    Tween &tint(QRgb color, double amount = 1); // keeps the alpha
    Tween &colorTransform(const ColorTransform &to);
    Tween &scrollRect(const QRectF &to);

    // Any other number: a getter and a setter of the target's class.
    template <class T, class G, class S> Tween &property(G (T::*get)() const, void (T::*set)(S), double to) {
        auto *object = &dynamic_cast<T &>(*m_target);
        return number(
            keyOf(set), [=] { return static_cast<double>((object->*get)()); },
            [=](double value) { (object->*set)(static_cast<S>(value)); }, to);
    }

    Tween &from(); // from the given values, set at once, to the present ones
    Tween &delay(double seconds);
    Tween &ease(Easing easing); // quadOut when not set
    // Plays again so many times, -1 for ever. Every second time runs backwards when told so. The pause comes
    // before each repetition; back and forth, only before the way back.
    Tween &repeat(int times, bool backAndForth = false, double pauseSeconds = 0);
    Tween &onUpdate(const Callback<> &callback); // after each step
    Tween &onComplete(const Callback<> &callback);

    Handle handle() const;

    static void killAll(const Ref<Object> &target);
    static void complete(const Ref<Object> &target); // jumps to the end, with its callbacks
    static bool isRunning(const Ref<Object> &target);

private:
    friend class TweenPlayer;
    using Key = QByteArray; // tells one property from another
    template <class M> static Key keyOf(M member) {
        return typeid(M).name() + QByteArray(reinterpret_cast<const char *>(&member), sizeof member);
    }

    // Reads the present value and returns what moves it: 0 is the present value, 1 the wanted one.
    using Move = std::function<void(double progress)>;
    using Begin = std::function<Move()>;
    Tween &add(const Key &key, Begin begin);
    Tween &number(const Key &key, std::function<double()> get, std::function<void(double)> set, double to);
    Tween &display(const char *key, double (IDisplayObject::*get)() const,
                   void (IDisplayObject::*set)(double), double to);

    Ref<Object> m_target;
    std::shared_ptr<Run> m_run;
    int m_exceptions;
};

template <class T> Tween tween(const Ref<T> &target, double seconds) { return Tween(target, seconds); }
inline Tween tween(Object *target, double seconds) { return Tween(Ref<Object>(target), seconds); }

// Runs a callback later, unless it is cancelled. The same callback again replaces the pending one.
void delayedCall(double seconds, const Callback<> &callback);
void cancelDelayedCall(const Callback<> &callback);

} // namespace platform
