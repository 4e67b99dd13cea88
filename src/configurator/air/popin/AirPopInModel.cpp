/*
 * Keeps the list of open frames, each of which is handed out for removal only once, and turns
 * design pixels into whole screen pixels.
 */
#include "configurator/air/popin/AirPopInModel.h"

#include "configurator/air/popin/AirPopInCoreView.h"
#include "mortise/core/resources/MortiseAssetsManager.h"

namespace air {

double AirPopInModel::relativeWidth(double designPixels) { return toInt(byWidth(designPixels)); }

double AirPopInModel::relativeHeight(double designPixels) { return toInt(byHeight(designPixels)); }

Ref<AirPopInCoreView> AirPopInModel::createPopIn(const Ref<ITemplatePopIn> &content,
                                                 const Ref<MediatorMap> &mediatorMap,
                                                 bool backgroundCancelEnabled) {
    const auto frame = make<AirPopInCoreView>(QString::number(m_nextId++));
    // Listed before the template is attached, so that its id can be found from then on.
    m_frames.push_back(frame);
    frame->addTemplate(content, backgroundCancelEnabled);
    if (mediatorMap) mediatorMap->createMediator(content);
    return frame;
}

Ref<AirPopInCoreView> AirPopInModel::removePopIn(const QString &id) {
    for (const auto &frame : std::vector(m_frames))
        if (frame->id() == id) {
            std::erase(m_frames, frame);
            return frame;
        }
    return {};
}

// The list is empty before the caller discards the first frame, so a removal asked for meanwhile
// finds nothing to discard twice.
std::vector<Ref<AirPopInCoreView>> AirPopInModel::removeAllPopins() { return std::exchange(m_frames, {}); }

} // namespace air
