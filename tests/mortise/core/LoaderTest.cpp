/*
 * Loads pictures and language bundles from a temporary application folder and checks what reaches
 * the caller. SetUp() fills the folder, Gallery hands out responders, and its handlers write what
 * they hear into one log: an id for a picture, "!" and the id for a failed one, "queue 1" for a
 * finished queue, "queue!" for a failure told to the queue. Answers arrive while events are
 * processed, so a test starts a load and then lets waitFor() run the event loop until the log
 * shows the expected entry.
 */
#include <gtest/gtest.h>

#include <QBuffer>
#include <QCoreApplication>
#include <QElapsedTimer>
#include <QImageWriter>
#include <QTemporaryDir>

#include "mortise/core/mvc/service/MortiseImagesLoaderServiceAbstract.h"
#include "mortise/core/resources/LocalizationManager.h"
#include "mortise/core/resources/ResourceManager.h"
#include "platform/core/Clock.h"
#include "platform/device/Files.h"

using namespace mortise;

namespace {

// Adds nothing, so the tests see the behaviour of the base class alone.
class ImageLoader : public MortiseImagesLoaderServiceAbstract {};

// Loads from the application folder, and keeps what it is told.
class Gallery : public virtual Object {
public:
    // Makes a new responder on each call, so a test can set place or takesPacked on one without
    // changing another.
    Ref<MortiseResponder> images() {
        return make<MortiseResponder>(Handler{this, &Gallery::loaded}, nullptr,
                                      Handler{this, &Gallery::failed});
    }
    Ref<MortiseResponder> queue() {
        return make<MortiseResponder>(Handler{this, &Gallery::done}, nullptr,
                                      Handler{this, &Gallery::queueFailed});
    }
    void loaded(const Ref<MortiseLoaderResult> &result) {
        log << result->id;
        last = result;
    }
    void failed(const Ref<MortiseLoaderResult> &result) {
        log << "!" + result->id;
        last = result;
    }
    // Takes no result, so the log can count these failures but not tell which picture they belong
    // to.
    void queueFailed() { log << "queue!"; }
    void done(const Ref<MortiseLoaderResult> &result) { log << "queue " + result->id; }

    QStringList log;
    Ref<MortiseLoaderResult> last;
};

class LoaderTest : public testing::Test {
protected:
    void SetUp() override {
        Files::setFolder(Files::Folder::Application, folder.path());
        for (int i = 0; i < 8; ++i) {
            // The width tells the files apart: 3.png is 13 pixels wide.
            QImage image(10 + i, 10, QImage::Format_ARGB32);
            image.fill(0xFF00FF00);
            image.save(folder.filePath(QString::number(i) + ".png"));
        }
        // Exists and can be read, unlike missing.png, but can't be decoded: the two ways to fail
        // are reported differently.
        QFile text(folder.filePath("text.png"));
        ASSERT_TRUE(text.open(QIODevice::WriteOnly));
        text.write("not a picture");
    }
    static bool waitFor(const std::function<bool()> &condition) {
        QElapsedTimer time;
        time.start();
        // A lost answer fails the test after 60 seconds instead of hanging it. The condition is
        // asked once more below, because the last round may have met it.
        while (!condition() && time.elapsed() < 60000)
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents | QEventLoop::AllEvents, 20);
        return condition();
    }
    // Looks at the last entry only. An equal entry left from an earlier load would end the wait at
    // once, so clear the log before waiting for the same id again.
    bool waitForLog(const QString &last) {
        return waitFor([&] { return !gallery->log.isEmpty() && gallery->log.last() == last; });
    }

    QTemporaryDir folder;
    Ref<ImageLoader> loader = make<ImageLoader>();
    // Members are destroyed in reverse order: gallery and loader let go before the folder is
    // deleted.
    Ref<Gallery> gallery = make<Gallery>();
};

} // namespace

TEST_F(LoaderTest, delivers_a_picture) {
    loader->load({"3.png"}, gallery->images(), "car");
    ASSERT_TRUE(waitForLog("car"));
    EXPECT_EQ(gallery->last->content->width(), 13);
    EXPECT_EQ(gallery->last->content->bitmapData()->pixel(5, 5), 0xFF00FF00);
    EXPECT_TRUE(gallery->last->isComplete);
    // A picture loaded outside a queue has no index, which NaN expresses.
    EXPECT_TRUE(std::isnan(gallery->last->indexQueue));
}

TEST_F(LoaderTest, completes_a_queue_after_its_last_picture_also_when_some_fail) {
    const int queue = loader->createQueue(gallery->queue());
    EXPECT_EQ(queue, 1);
    for (int i = 0; i < 6; ++i) // as many as are loaded at a time: each must make room for another
        loader->append(queue, {"missing.png"}, gallery->images(), "missing");
    for (int i = 0; i < 8; ++i)
        loader->append(queue, {QString::number(i) + ".png"}, gallery->images(), QString::number(i), 500);
    loader->append(queue, {"text.png"}, gallery->images(), "text");
    loader->startQueue(queue);
    ASSERT_TRUE(waitForLog("queue 1")) << "it stands still after " << qPrintable(gallery->log.join(u' '));
    // 8 pictures, 6 "!missing", 6 "queue!", 1 "!text" and 1 "queue 1" make 22. The undecodable
    // text.png is told to its own responder but not to that of the queue.
    EXPECT_EQ(gallery->log.size(), 22);
    for (const auto &[entry, count] :
         {std::pair{"0", 1}, {"7", 1}, {"!text", 1}, {"!missing", 6}, {"queue!", 6}})
        EXPECT_EQ(gallery->log.count(entry), count) << entry;
}

TEST_F(LoaderTest, tries_a_failed_picture_again_until_its_queue_is_disposed) {
    // Comes before the queue is made, so that the pause before a new attempt passes by advance()
    // and not by real waiting.
    Clock::takeOver();
    const int queue = loader->createQueue(gallery->queue());
    for (const char *id : {"first", "second"})
        loader->append(queue, {QString(id) + ".png"}, gallery->images(), id);
    loader->startQueue(queue);
    // The queue counts as finished although both files are missing; it doesn't wait for later
    // attempts.
    ASSERT_TRUE(waitForLog("queue 1"));
    gallery->log.clear();
    ASSERT_TRUE(QFile::copy(folder.filePath("3.png"), folder.filePath("first.png")));
    Clock::advance(4000);
    ASSERT_TRUE(waitForLog("first"));
    EXPECT_TRUE(gallery->last->isComplete && !gallery->last->isError);

    // Now a further attempt at "second" would succeed and show up in the log, if one outlived the
    // queue.
    ASSERT_TRUE(QFile::copy(folder.filePath("3.png"), folder.filePath("second.png")));
    loader->disposeQueue(queue);
    Clock::advance(100000);
    // This load gives a stray answer time to arrive before the log is compared.
    loader->load({"2.png"}, gallery->images(), "2");
    ASSERT_TRUE(waitForLog("2"));
    EXPECT_EQ(gallery->log, QStringList({"first", "2"}));
}

TEST_F(LoaderTest, takes_no_half_picture_for_a_whole_one_and_none_larger_than_a_screen) {
    // ASSERT_TRUE needs a function without a result, and leaves only this lambda when it fails.
    // The file closes on return, so its bytes are there before the load starts.
    const auto write = [&](const QString &name, const QByteArray &bytes) {
        QFile file(folder.filePath(name));
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(bytes);
    };
    QImage image(9000, 300, QImage::Format_RGB32);
    image.fill(Qt::green);
    for (const char *format : {"jpg", "png"}) {
        SCOPED_TRACE(format);
        QBuffer whole;
        ASSERT_TRUE(image.save(&whole, format));
        write("whole", whole.data());
        loader->load({"whole"}, gallery->images(), "whole");
        ASSERT_TRUE(waitForLog("whole"));
        EXPECT_EQ(gallery->last->content->width(), 4096);
        // Bytes after the end of a picture must not make it count as cut off, even if they look
        // like a JPEG marker.
        write("phone's", whole.data() + "a film with \xFF\xDA in it");
        const auto small = gallery->images();
        small->place = {30, 20};
        loader->load({"phone's"}, small, "small");
        ASSERT_TRUE(waitForLog("small"));
        // The place of 30 × 20 asks for at least 60 × 40 pixels. Height decides: 300 shrinks to
        // 40, and 9000 by the same factor to 1200. Fitting the width instead would leave a strip
        // only 2 high.
        EXPECT_EQ(gallery->last->content->bitmapData()->image().size(), QSize(1200, 40))
            << "twice as fine as its place, and that is full";
        const auto packed = gallery->images();
        packed->takesPacked = true;
        loader->load({"whole"}, packed, "packed");
        ASSERT_TRUE(waitForLog("packed"));
        // Packed delivery hands over the bytes of the file unchanged.
        EXPECT_EQ(gallery->last->packed, whole.data());
        for (const double part : {0.1, 0.5, 0.99}) {
            write("part", whole.data().left(qsizetype(double(whole.size()) * part)));
            // Packed bytes have to be checked for completeness as well, though nobody asked for
            // their pixels.
            for (const auto &responder : {gallery->images(), packed}) {
                loader->load({"part"}, responder, "part");
                EXPECT_TRUE(waitForLog("!part")) << part;
                gallery->log.clear();
            }
        }
    }
}

TEST_F(LoaderTest, shows_a_photo_as_the_phone_was_held) {
    QImage asTheSensorLay(400, 200, QImage::Format_RGB32);
    asTheSensorLay.fill(Qt::white);
    // One black column marks the left edge. Turned clockwise by 90 degrees, it becomes the top
    // row.
    for (int y = 0; y < 200; ++y) asTheSensorLay.setPixel(0, y, 0xFF000000);
    QImageWriter writer(folder.filePath("photo"), "jpg");
    writer.setTransformation(QImageIOHandler::TransformationRotate90);
    ASSERT_TRUE(writer.write(asTheSensorLay));
    for (const QSizeF place : {QSizeF(), QSizeF(50, 100)}) {
        const auto responder = gallery->images();
        responder->place = place;
        loader->load({"photo"}, responder, "photo");
        ASSERT_TRUE(waitForLog("photo"));
        gallery->log.clear();
        const QImage photo = gallery->last->content->bitmapData()->image();
        EXPECT_EQ(photo.size(), place.isEmpty() ? QSize(200, 400) : QSize(100, 200));
        // Compares brightness and not exact colours, since JPEG and scaling both smear a line one
        // pixel wide.
        EXPECT_LT(qGray(photo.pixel(50, 0)), qGray(photo.pixel(0, 50))) << "its left edge is the top";
    }
}

TEST_F(LoaderTest, is_silent_about_a_disposed_queue) {
    const int queue = loader->createQueue(gallery->queue());
    loader->append(queue, {"1.png"}, gallery->images(), "1");
    loader->startQueue(queue);
    loader->disposeQueue(queue);
    // Disposing twice is allowed, while starting or extending a disposed queue throws.
    loader->disposeQueue(queue);
    EXPECT_THROW(loader->startQueue(queue), Error);
    EXPECT_THROW(loader->append(queue, {"1.png"}), Error);
    loader->load({"2.png"}, gallery->images(), "2");
    ASSERT_TRUE(waitForLog("2"));
    EXPECT_EQ(gallery->log, QStringList("2"));
}

TEST_F(LoaderTest, keeps_no_picture_that_it_has_delivered) {
    loader->load({"3.png"}, gallery->images(), "car");
    ASSERT_TRUE(waitForLog("car"));
    // A weak reference doesn't keep the picture alive, so it expires only if gallery->last was the
    // last owner.
    const Weak<Bitmap> picture = gallery->last->content;
    gallery->last = nullptr;
    EXPECT_TRUE(picture.expired());
}

TEST_F(LoaderTest, fetches_language_bundles) {
    QFile file(folder.filePath("texts.properties"));
    ASSERT_TRUE(file.open(QIODevice::WriteOnly));
    file.write("hello=Grüße");
    file.close();
    auto manager = LocalizationManager::getInstance();
    manager->setNewLanguage("de_DE");
    QStringList heard;
    const EventHandler hear = Handler{gallery, [&](Event &event) { heard << event.type(); }};
    manager->addEventListener("textsBundleLoaded", hear);
    manager->addEventListener("othersBundleLoadError", hear);
    manager->loadPropertiesFile("texts", "texts.properties");
    manager->loadPropertiesFile("others", "missing.properties");
    // Waits for the number of events, so the two bundles may answer in either order.
    ASSERT_TRUE(waitFor([&] { return heard.size() == 2; }));
    EXPECT_EQ(ResourceManager::getInstance().getString("texts", "hello"), "Grüße");
}
