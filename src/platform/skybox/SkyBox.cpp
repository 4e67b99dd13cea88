/*
 * Turns a camera into rays and a mixed set of pictures into a uniform cube, so that a subclass
 * meets plain input. setFaces() notes whether there was any picture at all. render() calls draw
 * only if there was, and otherwise paints the ground itself.
 */
#include "platform/skybox/SkyBox.h"

namespace platform {

SkyCamera::Rays SkyCamera::rays(QSize picture) const {
    const float sinYaw = std::sin(yaw), cosYaw = std::cos(yaw);
    const float sinPitch = std::sin(pitch), cosPitch = std::cos(pitch);
    const QVector3D forward(sinYaw * cosPitch, sinPitch, cosYaw * cosPitch);
    const QVector3D right = QVector3D(cosYaw, 0, -sinYaw) / focal;
    const QVector3D down = QVector3D(sinYaw * sinPitch, -cosPitch, cosYaw * sinPitch) / focal;
    // From the middle, half a picture back and up to the outer corner of the first pixel. With no
    // turn, focal 100 and 200 × 100 pixels: right (0.01, 0, 0), down (0, -0.01, 0), corner (-1,
    // 0.5, 1).
    return {forward - right * picture.width() / 2 - down * picture.height() / 2, right, down};
}

void SkyBox::setFaces(Faces faces) {
    int edge = 0;
    // The widest picture sets the edge for all, so none loses width: 256, 512 and four empty ones
    // become six squares of 512.
    for (const QImage &face : faces) edge = std::max(edge, face.width());
    m_hasFaces = edge > 0;
    if (!m_hasFaces) return load({});

    const QSize size(edge, edge);
    QImage ground;
    for (QImage &face : faces) {
        if (face.isNull() && ground.isNull()) {
            ground = QImage(size, QImage::Format_RGB32);
            ground.fill(GROUND);
        }
        if (face.isNull()) face = ground;
        if (face.size() != size) face = face.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
        face = face.convertToFormat(QImage::Format_RGB32);
    }
    load(faces);
}

void SkyBox::render(const SkyCamera &camera, QImage &picture) {
    SkyCamera fine = camera;
    // The focal length counts in units of the picture, the rays in its pixels. At a ratio of 2,
    // focal 100 becomes 200 and the view stays equally wide.
    fine.focal *= picture.devicePixelRatio();
    if (m_hasFaces)
        draw(fine.rays(picture.size()), picture);
    else
        picture.fill(GROUND);
}

} // namespace platform
