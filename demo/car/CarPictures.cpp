#include "CarPictures.h"

#include "CabinShader.h"
#include "ExteriorShader.h"
#include "Glyphs.h"

namespace demo::car {
namespace {

// The car with all that stands on its roof or behind it.
Box extentOf(const CarLook &look, const CarModel &model) {
    const BodyProfile &p = model.profile();
    Box all{{-p.length / 2, -p.width / 2, 0}, {p.length / 2, p.width / 2, p.height}};
    for (const Fitting fitting : look.fittings)
        for (const Vertex &vertex : model.fitting(fitting).vertices) {
            all.from.x = std::min(all.from.x, vertex.position.x);
            all.to.z = std::max(all.to.z, vertex.position.z);
        }
    return all;
}

// One size and one height for all views, or the car would jump as it turns.
Camera turntable(const CarLook &look, double azimuth, QSize size) {
    const CarModel &model = CarModel::of(look.shape);
    const BodyProfile &p = model.profile();
    const float distance = 11.0f, raised = 4 * Degree, a = float(azimuth) * Degree;
    // The longest view, the profile, leaves a margin; small cars look smaller, but not by much.
    const float metres = mix(p.length, 4.5f, 0.4f) / 0.82f;
    const float room = std::min(float(size.width()), size.height() * 1.6f);
    const float focal = room * (distance - p.width / 2) / metres, middle = p.height * 0.46f;
    // A long screen cuts the picture above, and a header covers more of it. What is too high or too long for
    // the rest makes the car smaller, on the same ground.
    const Box all = extentOf(look, model);
    const float highest = middle + 0.255f * size.height() * distance / focal, longest = 0.84f * metres;
    const float smaller = std::min({1.0f, highest / all.to.z, longest / (all.to.x - all.from.x)});
    const Vec3 target{(all.from.x + all.to.x) / 2, 0, middle / smaller};
    const Vec3 direction{std::cos(a) * std::cos(raised), std::sin(a) * std::cos(raised), std::sin(raised)};
    return Camera::lookingAt(target + direction * distance, target, focal * smaller, size);
}

std::vector<Placed> partsOf(const CarLook &look) {
    const CarModel &model = CarModel::of(look.shape);
    const BodyProfile &p = model.profile();
    std::vector<Placed> parts{{&model.body(), {}, false}, {&model.cabin(), {}, look.steersRight}};
    for (const float axle : {p.frontAxle(), p.rearAxle()})
        for (const bool right : {false, true})
            parts.push_back({&model.wheel(look.rims),
                             {axle, (right ? -1 : 1) * (p.width / 2 - 0.012f), p.wheelRadius},
                             right});
    for (const Fitting fitting : look.fittings) parts.push_back({&model.fitting(fitting), {}, false});
    return parts;
}

// The turntable's camera, so near that the car fills the picture, below the band that a list may lay over it.
Camera portrait(const CarLook &look, double azimuth, QSize size) {
    Camera camera = turntable(look, azimuth, size);
    const float distance = -dot(camera.eye, camera.forward);
    Vec3 least{100, 100, 0}, most = -least; // what is seen: x to the right, y up, in metres at the car
    for (const Placed &part : partsOf(look))
        for (const Vertex &vertex : part.mesh->vertices) {
            const Vec3 from = part.place(vertex.position) - camera.eye;
            const float scale = distance / dot(from, camera.forward);
            const float x = dot(from, camera.right) * scale, y = dot(from, camera.up) * scale;
            least = {std::min(least.x, x), std::min(least.y, y), 0};
            most = {std::max(most.x, x), std::max(most.y, y), 0};
        }
    const Vec3 car = most - least, middle = (most + least) / 2;
    const float scale = std::min(0.90f * camera.width / car.x, 0.78f * camera.height / car.y);
    camera.focal = scale * distance;
    camera.eye += camera.right * middle.x + camera.up * (middle.y + 0.04f * camera.height / scale);
    return camera;
}

QImage drawOutside(const CarLook &look, const Camera &camera, Background background) {
    const CarModel &model = CarModel::of(look.shape);
    const std::vector<Placed> scene = partsOf(look);
    ExteriorShader shader(look, model, background);
    QImage reflection;
    if (background == Background::Studio) {
        // Seen from under the floor, at half the size: the softness suits it.
        Camera below = camera;
        for (Vec3 *v : {&below.eye, &below.forward, &below.up}) v->z = -v->z;
        below.width = std::ceil(camera.width / 2), below.height = std::ceil(camera.height / 2);
        below.focal = camera.focal / 2;
        reflection = render(scene, below, FloorShader(shader), Viewpoint::Outside)
                         .convertToFormat(QImage::Format_ARGB32);
        shader.setReflection(&reflection);
    }
    return render(scene, camera, shader, Viewpoint::Outside);
}

// A wheel by itself, seen a little from the front: there is more rim in the picture than on a car.
QImage drawWheel(const CarLook &look, QSize size, Background background) {
    const CarModel &model = CarModel::of(look.shape);
    const BodyProfile &p = model.profile();
    const Vec3 place{p.frontAxle(), p.width / 2, p.wheelRadius}, eye = place + Vec3{1.6f, 3.6f, 0.35f};
    const float scale = 0.44f * std::min(size.width(), size.height()) / p.wheelRadius;
    const ExteriorShader shader(look, model, background);
    return render({{&model.wheel(look.rims), place, false}},
                  Camera::lookingAt(eye, place + Vec3{0, -0.08f, 0}, scale * length(eye - place), size),
                  LoneWheelShader(shader, background), Viewpoint::Outside);
}

QImage drawCabin(const CarLook &look, const Camera &camera, const QImage &panorama = {}) {
    const CarModel &model = CarModel::of(look.shape);
    return render({{&model.cabin(), {}, look.steersRight}, {&model.body(), {}, false}}, camera,
                  CabinShader(look, model, panorama), Viewpoint::Cabin);
}

} // namespace

double bookmarkAzimuth(int bookmark) { return (270 + 15 * (25 - bookmark)) % 360; }

QImage drawExterior(const CarLook &look, double azimuth, QSize size, Background background,
                    const QString &label) {
    QImage image = drawOutside(look, turntable(look, azimuth, size), background);
    if (!label.isEmpty()) writeLabel(image, label);
    return image;
}

QImage drawPortrait(const CarLook &look, double azimuth, QSize size, Background background) {
    return drawOutside(look, portrait(look, azimuth, size), background);
}

QImage drawFrom(const CarLook &look, const FreeCamera &from, QSize size, Background background) {
    const BodyProfile &p = profileOf(look.shape);
    const auto place = [&](QVector3D point) {
        return Vec3{p.frontAxle() - point.x(), -point.y(), p.wheelRadius + point.z()};
    };
    const float focal = size.height() / 2.0f / std::tan(from.fieldOfView * Degree / 2);
    Camera camera = Camera::lookingAt(place(from.eye), place(from.target), focal, size);
    camera.up = camera.up * std::cos(from.roll * Degree) + camera.right * std::sin(from.roll * Degree);
    camera.right = cross(camera.forward, camera.up);
    return drawOutside(look, camera, background);
}

QImage drawInteriorFace(const CarLook &look, CubeFace face, int size, const QString &label,
                        const QImage &panorama) {
    // The cube stands so that its front shows the best of the cabin. Where the driver sits on the right, all
    // is mirrored.
    const float side = look.steersRight ? -1 : 1;
    const float s = side * std::sin(CabinPlan::LookAcross), c = std::cos(CabinPlan::LookAcross);
    const Vec3 front{c, s, 0}, right{s, -c, 0}, top{0, 0, 1};
    const Vec3 directions[] = {front, right, -front, -right, top, -top};
    Camera camera;
    camera.eye = CabinPlan(profileOf(look.shape)).eye * Vec3{1, side, 1};
    camera.forward = directions[int(face)];
    // The upper edge of the roof's picture meets the back, that of the floor's the front.
    camera.up = face == CubeFace::Top ? -front : face == CubeFace::Bottom ? front : top;
    camera.right = cross(camera.forward, camera.up);
    camera.focal = size / 2.0f;
    camera.width = camera.height = float(size);
    QImage image = drawCabin(look, camera, panorama);
    if (!label.isEmpty()) writeLabel(image, label);
    return image;
}

QImage drawDetail(const CarLook &look, DetailView view, QSize size, Background background) {
    const BodyProfile &p = profileOf(look.shape);
    const CabinPlan plan(p);
    const float scale = float(std::min(size.width(), size.height()));
    switch (view) {
    case DetailView::Colour: { // wing, door and bonnet, and enough of the roof to tell a second tone
        const Vec3 target{plan.dashboard.x - 0.05f, p.width * 0.36f, p.height * 0.70f};
        const Vec3 eye = target + Vec3{2.2f, 3.0f, 1.25f};
        return drawOutside(look, Camera::lookingAt(eye, target, scale * 4.3f / p.height, size), background);
    }
    case DetailView::Wheel: return drawWheel(look, size, background);
    case DetailView::Seats: {
        // One backrest, near enough for its weave and its seams.
        const Vec3 target = plan.passengerHip + Vec3{-0.17f, 0, 0.40f};
        const Vec3 eye = target + Vec3{0.60f, 0.22f, 0.14f};
        return drawCabin(look, Camera::lookingAt(eye, target, scale * 1.35f, size));
    }
    case DetailView::Dashboard: break;
    }
    const Vec3 eye{plan.hip.x - 0.15f, -0.06f, plan.hip.z + 0.56f};
    return drawCabin(look, Camera::lookingAt(eye, {plan.dashboard.x - 0.3f, 0.02f, plan.dashboard.z - 0.10f},
                                             scale * 0.72f, size));
}

} // namespace demo::car
