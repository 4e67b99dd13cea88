/*
 * Turns the planes of a decoded frame into a 32-bit picture of the same size with libswscale,
 * following the frame's own colour matrix and range. Layouts that have no counterpart here go
 * through Qt's conversion instead. The scaler context is kept from one call to the next, so calls
 * on one converter must not overlap.
 */
#include "mediaengine/FrameConverter.h"

extern "C" {
#include <libswscale/swscale.h>
}

namespace platform {

using Format = QVideoFrameFormat;

static AVPixelFormat layoutOf(const Format &format) {
    switch (format.pixelFormat()) {
    case Format::Format_YUV420P: return AV_PIX_FMT_YUV420P;
    case Format::Format_YUV422P: return AV_PIX_FMT_YUV422P;
    case Format::Format_NV12: return AV_PIX_FMT_NV12;
    case Format::Format_NV21: return AV_PIX_FMT_NV21;
    case Format::Format_UYVY: return AV_PIX_FMT_UYVY422;
    case Format::Format_YUYV: return AV_PIX_FMT_YUYV422;
    case Format::Format_P010: return AV_PIX_FMT_P010;
    default: return AV_PIX_FMT_NONE;
    }
}

static int colorSpaceOf(const Format &format) {
    switch (format.colorSpace()) {
    case Format::ColorSpace_BT709: return SWS_CS_ITU709;
    case Format::ColorSpace_BT2020: return SWS_CS_BT2020;
    default: return SWS_CS_ITU601;
    }
}

FrameConverter::~FrameConverter() { sws_freeContext(m_context); }

QImage FrameConverter::convert(QVideoFrame frame) {
    const Format format = frame.surfaceFormat();
    const AVPixelFormat layout = layoutOf(format);
    if (layout == AV_PIX_FMT_NONE) return frame.toImage();

    const int width = frame.width(), height = frame.height();
    // Gives the same context back while size and layout stay the same; otherwise it frees the old
    // one and makes another.
    m_context = sws_getCachedContext(m_context, width, height, layout, width, height, AV_PIX_FMT_RGB32,
                                     SWS_BILINEAR, nullptr, nullptr, nullptr);
    if (!m_context || !frame.map(QVideoFrame::ReadOnly)) return {};
    constexpr int ONE = 1 << 16; // contrast and saturation stay
    // Set for each frame, because the cached context isn't chosen by colour space or range, which
    // may change while the size stays.
    sws_setColorspaceDetails(m_context, sws_getCoefficients(colorSpaceOf(format)),
                             format.colorRange() == Format::ColorRange_Full,
                             sws_getCoefficients(SWS_CS_DEFAULT), 1, 0, ONE, ONE);

    const uchar *planes[4] = {};
    int strides[4] = {};
    for (int plane = 0; plane < frame.planeCount(); ++plane) {
        planes[plane] = frame.bits(plane);
        strides[plane] = frame.bytesPerLine(plane);
    }
    // Pixels are written in blocks, also past the end of a line.
    constexpr int BLOCK = 16;
    // A width of 1918 is rounded up to 1920, and the two extra columns are cut off at the end.
    QImage picture((width + BLOCK - 1) / BLOCK * BLOCK, height, QImage::Format_RGB32);
    uchar *const target[4] = {picture.bits()};
    const int targetStrides[4] = {static_cast<int>(picture.bytesPerLine())};
    // Without memory for the picture the scaling is skipped, but the frame is still unmapped and a
    // null picture returned.
    if (!picture.isNull()) sws_scale(m_context, planes, strides, 0, height, target, targetStrides);
    frame.unmap();
    return picture.width() > width ? picture.copy(0, 0, width, height) : picture;
}

} // namespace platform
