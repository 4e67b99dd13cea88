/*
 * Shows a sky box through an engine that draws into one stage-sized bitmap, and turns gestures
 * into camera changes. A drag goes through dragged(), a zoom through setLens(), and both end in
 * frameRender(), which draws only when camera() differs from the one drawn last. The view stays
 * frozen until update() brings at least one face; freeze() empties the engine but leaves the last
 * picture on the bitmap.
 */
#include "configurator/air/internalvisualization/AirAbstractSkyBoxView.h"

#include "configurator/air/component/text/PictureNotice.h"

namespace air {

namespace {

constexpr double ZOOM_SECONDS = 0.3;

} // namespace

AirAbstractSkyBoxView::AirAbstractSkyBoxView(const Ref<SkyBox> &engine, double wideLens, double narrowLens)
    : m_engine(engine)
    , m_wideLens(wideLens)
    , m_narrowLens(narrowLens)
    , m_lens(wideLens) {}

void AirAbstractSkyBoxView::created() {
    AirVisualizationTouchView::created();
    const auto &assets = MortiseAssetsManager::getInstance();
    m_pixels =
        make<BitmapData>(toInt(assets.stageWidth()), toInt(assets.stageHeight()), false, SkyBox::GROUND);
    addChild(make<Bitmap>(m_pixels));
    m_drag = make<DragViewController>(Ref<IDisplayObject>(this), 1, SENSITIVITY);
    setMouseChildren(false);
    setButtonMode(true);
    freeze();
}

double AirAbstractSkyBoxView::screenScale() const {
    return MortiseAssetsManager::getInstance().stageHeight() / MOCKUP_HEIGHT;
}

void AirAbstractSkyBoxView::update(const SkyBox::Faces &faces) {
    const auto isMissing = [](const QImage &face) { return face.isNull(); };
    showNotice(std::any_of(faces.begin(), faces.end(), isMissing));
    // With some faces missing the rest is still drawn, with the notice; with none the former
    // picture stays.
    if (std::all_of(faces.begin(), faces.end(), isMissing)) return;
    m_engine->setFaces(faces);
    m_isFrozen = false;
    // New faces need drawing even from an unmoved camera, which frameRender() would otherwise
    // skip.
    m_drawn.reset();
    frameRender();
}

void AirAbstractSkyBoxView::showNotice(bool shown) {
    if (m_notice) removeChild(std::exchange(m_notice, nullptr));
    if (shown) m_notice = addChild(makePictureNotice(u"nexil.b2c.visualization.interior.missing"_s));
}

void AirAbstractSkyBoxView::freeze() {
    m_isFrozen = true;
    m_engine->setFaces({});
}

void AirAbstractSkyBoxView::frameRender() {
    if (m_isFrozen || m_drawn == camera()) return;
    m_drawn = camera();
    QImage picture = m_pixels->image();
    m_pixels->setImage({}); // or drawing would first copy it
    m_engine->render(*m_drawn, picture);
    m_pixels->setImage(std::move(picture));
}

void AirAbstractSkyBoxView::startMouseDrag() { m_drag->startDrag(); }

bool AirAbstractSkyBoxView::updateDragPosition() {
    // While several fingers are down, the movement belongs to the pinch.
    if (multiTouch()) return false;
    const auto drawn = m_drawn;
    const QPointF before(m_drag->posX(), m_drag->posY());
    m_drag->updateDrag();
    dragged((before - QPointF(m_drag->posX(), m_drag->posY())) / SENSITIVITY);
    frameRender();
    // True only when the view was drawn anew, so a drag that leaves the camera where it was
    // reports false.
    return drawn != m_drawn;
}

void AirAbstractSkyBoxView::zoomIn(double, double) { zoomTo(m_narrowLens); }

void AirAbstractSkyBoxView::zoomOut(const Callback<> &) { zoomTo(m_wideLens); }

void AirAbstractSkyBoxView::zoomTo(double lens) {
    setZoomActive(lens != m_wideLens);
    tween(this, ZOOM_SECONDS)
        .property(&AirAbstractSkyBoxView::lens, &AirAbstractSkyBoxView::setLens, lens)
        .onComplete(Handler{this, [this, lens] {
                                setLens(lens); // to the last digit: the wide end is told by it
                                m_zoom.dispatch(zoomActive());
                            }});
}

void AirAbstractSkyBoxView::setLens(double lens) {
    // Either lens may be the larger number, so the bounds are sorted: between 90 wide and 40
    // narrow, 120 becomes 90; between 20 wide and 50 narrow, 10 becomes 20.
    m_lens = std::clamp(lens, std::min(m_wideLens, m_narrowLens), std::max(m_wideLens, m_narrowLens));
    frameRender();
}

void AirAbstractSkyBoxView::startZoomHandler() {
    m_isPinching = true;
    // A zoom still under way from zoomTo() would go on setting the lens against the fingers.
    Tween::killAll(this);
    stopMouseDrag();
    m_zoom.dispatch(false);
    setZoomActive(true);
}

void AirAbstractSkyBoxView::updateZoomHandler(double factor, double, double) {
    setLens(magnified(factor));
    // The clamp in setLens() gives back the end itself, so an exact comparison can tell the wide
    // end.
    setZoomActive(m_lens != m_wideLens);
}

// Told for each finger that goes; the first one ends it.
void AirAbstractSkyBoxView::endZoomHandler() {
    if (!std::exchange(m_isPinching, false)) return;
    setZoomActive(m_lens != m_wideLens);
    m_zoom.dispatch(true);
}

void AirAbstractSkyBoxView::dispose() {
    if (isRetired()) return;
    m_isFrozen = true;
    // The engine can outlive this view in Air3DCacheVo, which keeps engines without their
    // pictures.
    m_engine->setFaces({});
    m_drag->dispose();
    m_pixels->dispose();
    disposeSignal(m_zoom);
    AirVisualizationTouchView::dispose();
}

} // namespace air
