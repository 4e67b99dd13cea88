#pragma once

#include <QImage>
#include <QVideoFrame>

struct SwsContext;

namespace platform {

// Turns decoded frames into pictures. QVideoFrame::toImage() takes ten times as long, and overlooks the
// frame's colour space and range.
class FrameConverter {
public:
    FrameConverter() = default;
    FrameConverter(const FrameConverter &) = delete;
    ~FrameConverter();

    QImage convert(QVideoFrame frame); // null when there is nothing to see

private:
    SwsContext *m_context = nullptr;
};

} // namespace platform
