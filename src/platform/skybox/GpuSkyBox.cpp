/*
 * Draws a sky box into an image without showing anything on screen. create() starts a Device,
 * which owns an OpenGL context and one cube texture, and gives nothing when a step of that start
 * fails. Both load and draw make the context current first, as OpenGL calls act on whichever
 * context the thread holds. For a drawing, four vertices carry the rays of the picture's corners,
 * the pixel shader looks up the rays between them in the cube, and the result is read back into
 * the image's memory.
 */
#include "platform/skybox/GpuSkyBox.h"

#include <QOffscreenSurface>
#include <QOpenGLContext>
#include <QOpenGLFunctions>

namespace platform {

namespace {

constexpr GLenum SEAMLESS_CUBE_MAPS = 0x884F; // not in the headers of OpenGL ES, where they always are

// The picture's first row lies at the bottom, where reading begins.
constexpr char VERTEX_SHADER[] = R"(
attribute vec2 place;
uniform vec3 corner, right, down;
varying vec3 ray;
void main() {
    ray = corner + place.x * right + place.y * down;
    gl_Position = vec4(place * 2.0 - 1.0, 0.0, 1.0);
})";

// OpenGL ES gives floats in a pixel shader no default precision, so one is declared there. The ray
// needs no normalizing, since a cube lookup uses only its direction.
constexpr char PIXEL_SHADER[] = R"(
#ifdef GL_ES
precision highp float;
#endif
uniform samplerCube diffuseCubeMap;
varying vec3 ray;
void main() { gl_FragColor = textureCube(diffuseCubeMap, ray); })";

constexpr GLfloat WHOLE_PICTURE[] = {0, 0, 1, 0, 0, 1, 1, 1};

// +X, -X, +Y, -Y, +Z, -Z
constexpr SkyBox::Face GPU_ORDER[] = {SkyBox::Right,  SkyBox::Left,  SkyBox::Top,
                                      SkyBox::Bottom, SkyBox::Front, SkyBox::Back};

} // namespace

// The context with all that lives in it, and ends with it. Pixels go in and come out as RGBA whatever their
// real order: nothing in between tells the channels apart, and every OpenGL knows that format.
class GpuSkyBox::Device : private QOpenGLFunctions {
public:
    // The functions can be resolved only while the context is current, and they must be before
    // anything else is asked of OpenGL. The trial picture of 1 × 1 shows early whether this format
    // can be drawn into.
    bool start() {
        if (!m_context.create()) return false;
        m_surface.setFormat(m_context.format());
        m_surface.create();
        if (!enter()) return false;
        initializeOpenGLFunctions();
        if (!hasOpenGLFeature(Shaders) || !hasOpenGLFeature(Framebuffers) || !link()) return false;
        if (!m_context.isOpenGLES()) glEnable(SEAMLESS_CUBE_MAPS);
        glDisable(GL_DITHER);
        // With no buffer bound, OpenGL keeps this address and reads the array at drawing, so the
        // array must outlive the device.
        glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, 0, WHOLE_PICTURE);
        glEnableVertexAttribArray(0);
        glGenFramebuffers(1, &m_framebuffer);
        glGenTextures(1, &m_picture);
        return aimAt({1, 1});
    }

    bool enter() { return m_context.makeCurrent(&m_surface); }

    void load(const Faces &faces) {
        glDeleteTextures(1, &m_cube);
        m_cube = 0;
        const int edge = faces[0].width();
        if (edge == 0) return;
        glGenTextures(1, &m_cube);
        glBindTexture(GL_TEXTURE_CUBE_MAP, m_cube);
        for (int i = 0; i < 6; ++i)
            glTexImage2D(GL_TEXTURE_CUBE_MAP_POSITIVE_X + i, 0, GL_RGBA, edge, edge, 0, GL_RGBA,
                         GL_UNSIGNED_BYTE, faces[GPU_ORDER[i]].constBits());
        // The smaller levels are computed from the six full ones, so this follows the uploads; the
        // minifying filter below needs them.
        glGenerateMipmap(GL_TEXTURE_CUBE_MAP);
        glTexParameteri(GL_TEXTURE_CUBE_MAP, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
        glTexParameteri(GL_TEXTURE_CUBE_MAP, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_CUBE_MAP, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_CUBE_MAP, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    }

    // Rays count in pixels while the shader's place runs from 0 to 1, hence the factors: at a
    // width of 400, place.x = 0.5 means 200 steps to the right.
    void draw(const SkyCamera::Rays &rays, QImage &picture) {
        if (!aimAt(picture.size())) return;
        set("corner", rays.corner);
        set("right", rays.right * picture.width());
        set("down", rays.down * picture.height());
        glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
        glReadPixels(0, 0, picture.width(), picture.height(), GL_RGBA, GL_UNSIGNED_BYTE, picture.bits());
    }

private:
    bool link() {
        m_program = glCreateProgram();
        attach(GL_VERTEX_SHADER, VERTEX_SHADER);
        attach(GL_FRAGMENT_SHADER, PIXEL_SHADER);
        // Takes effect at linking, so it must come before; 0 is the index that start() fills.
        glBindAttribLocation(m_program, 0, "place");
        glLinkProgram(m_program);
        GLint isLinked = GL_FALSE;
        glGetProgramiv(m_program, GL_LINK_STATUS, &isLinked);
        if (isLinked) glUseProgram(m_program);
        return isLinked;
    }

    // A shader that doesn't compile goes unnoticed here but makes the linking fail, which link()
    // reports.
    void attach(GLenum kind, const char *source) {
        const GLuint shader = glCreateShader(kind);
        glShaderSource(shader, 1, &source, nullptr);
        glCompileShader(shader);
        glAttachShader(m_program, shader);
    }

    void set(const char *name, QVector3D value) {
        glUniform3f(glGetUniformLocation(m_program, name), value.x(), value.y(), value.z());
    }

    // Allocates anew only when the size changes, so frames of one size reuse the texture. m_size
    // starts out invalid, so the first call allocates too.
    bool aimAt(QSize size) {
        glBindFramebuffer(GL_FRAMEBUFFER, m_framebuffer);
        if (std::exchange(m_size, size) != size) {
            glBindTexture(GL_TEXTURE_2D, m_picture);
            glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, size.width(), size.height(), 0, GL_RGBA, GL_UNSIGNED_BYTE,
                         nullptr);
            glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, m_picture, 0);
        }
        glViewport(0, 0, size.width(),
                   size.height()); // some platforms reset it whenever the context is entered
        return glCheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE;
    }

    // Members end in reverse order, so the context goes before the surface it was current on.
    QOffscreenSurface m_surface;
    QOpenGLContext m_context;
    GLuint m_program = 0, m_cube = 0, m_framebuffer = 0, m_picture = 0;
    QSize m_size;
};

Ref<GpuSkyBox> GpuSkyBox::create() {
    auto device = std::make_unique<Device>();
    return device->start() ? make<GpuSkyBox>(std::move(device)) : nullptr;
}

GpuSkyBox::GpuSkyBox(std::unique_ptr<Device> device)
    : m_device(std::move(device)) {}

// Stands here because the pointer can delete a Device only where that type is complete.
GpuSkyBox::~GpuSkyBox() = default;

void GpuSkyBox::load(const Faces &faces) {
    if (m_device->enter()) m_device->load(faces);
}

// With a lost context the picture stays as it is.
void GpuSkyBox::draw(const SkyCamera::Rays &rays, QImage &picture) {
    if (m_device->enter()) m_device->draw(rays, picture);
}

} // namespace platform
