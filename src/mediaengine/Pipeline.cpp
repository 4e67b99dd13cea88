/*
 * Reaches into the GStreamer pipeline that Qt's player builds, calling the library by name.
 * findDuring has to come first: it catches the decoder while the film is opened and keeps a
 * reference to it. Until then the readings are 0 and setHeld does nothing. Byte counts are asked
 * of the decoder's source and the length of the decoder itself, while changes of state go to the
 * outermost element around it.
 */
#include "mediaengine/Pipeline.h"

#include <algorithm>

#include <QLibrary>

using namespace Qt::StringLiterals;

namespace platform {

namespace {

constexpr qint64 MOST_PIXELS = 50'000'000; // of a picture; the finest films have 33 million

enum Format { BYTES = 2, NANOSECONDS = 3 };
enum State { STOPPED = 1, PAUSED = 3, PLAYING = 4 };

// By name, in the library that Qt has loaded and in GLib below it: building needs the headers of neither.
QFunctionPointer resolve(const char *name) {
    static QLibrary gstreamer(u"gstreamer-1.0"_s, 0);
    return gstreamer.resolve(name);
}

template <class Result = void, class... Arguments> Result call(const char *name, Arguments... arguments) {
    // The signature is made up from the arguments and the named result, and no compiler checks it
    // against the library. Each argument must therefore have the exact C type, as in 0u for an
    // unsigned parameter.
    return reinterpret_cast<Result (*)(Arguments...)>(resolve(name))(arguments...);
}

void release(void *object) {
    if (object) call("gst_object_unref", object);
}

qint64 ask(void *element, const char *query, Format format) {
    qint64 answer = 0;
    // A missing element, a failed query and a negative answer, which means unknown, all become 0.
    return element && call<int>(query, element, format, &answer) ? std::max<qint64>(answer, 0) : 0;
}

// Asked before a stream is decoded, and again of what has come of it.
int mayDecode(void *, void *, void *kinds, const std::function<void()> *refused) {
    int width = 0, height = 0; // sound has none
    void *const kind = call<void *>("gst_caps_get_structure", kinds, 0u);
    call<int>("gst_structure_get_int", kind, "width", &width);
    call<int>("gst_structure_get_int", kind, "height", &height);
    // Widened before multiplying, since two large int sizes could overflow. 7680 x 4320 gives
    // 33,177,600 and passes.
    if (qint64(width) * height <= MOST_PIXELS) return true;
    (*refused)();
    return false;
}

// The signal by which a decoder announces its source. It exists once a decoder has been made.
uint sourceSetupSignal() {
    static const uint signal = [] {
        release(call<void *>("gst_element_factory_make", "uridecodebin", nullptr));
        return call<uint>("g_signal_lookup", "source-setup",
                          call<size_t>("g_type_from_name", "GstURIDecodeBin"));
    }();
    return signal;
}

} // namespace

bool Pipeline::isInstalled() {
    // The symbol is looked up first, because call() would jump through a null pointer if the
    // library were absent.
    if (!resolve("gst_init_check") || !call<int>("gst_init_check", nullptr, nullptr, nullptr)) return false;
    const auto needed = {"uridecodebin", "videoconvert", "audioconvert", "autoaudiosink", "souphttpsrc"};
    return std::all_of(needed.begin(), needed.end(), [](const char *name) {
        void *factory = call<void *>("gst_element_factory_find", name);
        release(factory);
        return factory != nullptr;
    });
}

Pipeline::~Pipeline() { release(m_decoder); }

void Pipeline::findDuring(const std::function<void()> &opening, const std::function<void()> &refused) {
    m_refused = refused;
    // The hook hears this signal from every such decoder in the process, so only the first one
    // during the opening is taken. As a plain C callback it can't capture, and gets the pipeline
    // as its last argument.
    const auto heard = +[](void *, uint, const void *sender, Pipeline *self) -> int {
        if (self->m_decoder) return true;
        // Takes a reference of its own, which the destructor gives back.
        self->m_decoder = call<void *>("g_value_dup_object", sender);
        // The handler keeps the address of m_refused, so this object must stay where it is while
        // the decoder can still signal.
        call<ulong>("g_signal_connect_data", self->m_decoder, "autoplug-continue", mayDecode,
                    &self->m_refused, nullptr, 0);
        return true; // the hook stays
    };
    const auto hook =
        call<ulong>("g_signal_add_emission_hook", sourceSetupSignal(), 0u, heard, this, nullptr);
    opening();
    // Removed at once, so that decoders made later aren't mistaken for this one.
    call("g_signal_remove_emission_hook", sourceSetupSignal(), hook);
}

qint64 Pipeline::bytesLoaded() const { return askSource("gst_element_query_position"); }
qint64 Pipeline::bytesTotal() const { return askSource("gst_element_query_duration"); }
qint64 Pipeline::duration() const {
    return ask(m_decoder, "gst_element_query_duration", NANOSECONDS) / 1000000;
}

void *Pipeline::whole() const {
    void *element = m_decoder ? call<void *>("gst_object_ref", m_decoder) : nullptr;
    while (element) {
        void *outer = call<void *>("gst_object_get_parent", element);
        if (!outer) break;
        // The parent comes with a new reference, so the child's can go; exactly one is held at
        // each step.
        release(std::exchange(element, outer));
    }
    return element;
}

void Pipeline::setHeld(bool held) {
    void *const pipeline = whole();
    if (pipeline) call<int>("gst_element_set_state", pipeline, held ? PAUSED : PLAYING);
    release(pipeline);
}

void Pipeline::stop(const std::function<void()> &stopped) {
    void *const pipeline = whole();
    // With no pipeline there is nothing to wait for, and the caller is told at once, on its own
    // thread.
    if (!pipeline) return stopped();
    const auto carryOut = +[](void *element, std::function<void()> *told) {
        call<int>("gst_element_set_state", element, STOPPED);
        (*told)();
    };
    const auto forget = +[](std::function<void()> *told) { delete told; };
    // The callback is copied to the heap because it runs after this method has returned; forget
    // deletes the copy afterwards.
    call("gst_element_call_async", pipeline, carryOut, new std::function(stopped), forget);
    release(pipeline);
}

qint64 Pipeline::askSource(const char *query) const {
    if (!m_decoder) return 0;
    void *source = nullptr;
    // g_object_get is variadic, so it needs a variadic type, which call() can't make. The source
    // arrives with a reference, or stays null and reads as 0.
    reinterpret_cast<void (*)(void *, const char *, ...)>(resolve("g_object_get"))(m_decoder, "source",
                                                                                   &source, nullptr);
    const qint64 answer = ask(source, query, BYTES);
    release(source);
    return answer;
}

} // namespace platform
