#pragma once

#include <QUrl>

#include "configurator/air/core/messages/PopInEvents.h"

namespace air {

// The standard pop-ins. Where the language bundle lacks a title, fixed English texts stand in.
struct AirPopInHelper {
    // The main button, in the model's colour, and the one beside it.
    static Ref<AirPopInControlsVO> confirmButton(const QString &label, const Callback<> &callback = {});
    static Ref<AirPopInControlsVO> greyButton(const QString &label, const Callback<> &callback = {});

    // Above the first button what is paid now, above the last what would be. Only both together.
    static void addPrices(const std::vector<Ref<AirPopInControlsVO>> &controls, const QString &now,
                          const QString &then);

    static Ref<AirPopInVO> createPopInVo(const QString &title, const QString &message,
                                         const std::vector<Ref<AirPopInControlsVO>> &controls = {});
    static Ref<AirPopInVO> createPopInMessageVo(const QString &title, const QString &message); // with "close"

    static Ref<AirPopInVO> createConnectivityErrorPopInVo(const Callback<> &closed);
    static Ref<AirPopInVO> createServerErrorPopInVo(const Callback<> &confirmed); // to restart
    static Ref<AirPopInVO> createRefusalPopInVo(const Callback<> &closed = {});   // the server said no
    static Ref<AirPopInVO> createCallFailedPopInVo(const Callback<> &again, const Callback<> &back);
    static Ref<AirPopInVO> createUncertainPopInVo(); // what was sent may have arrived
    static Ref<AirPopInVO> createDeadLinkPopInVo();
    // Without a way back, trying again is all that is offered.
    static Ref<AirPopInVO> createStepFailedPopInVo(const Callback<> &again, const Callback<> &back);
    static Ref<AirPopInVO> createConfigErrorPopinVo(bool hasStarted = false); // with older settings
    // Nothing opens an address.
    static Ref<AirPopInVO> createNoProgramPopInVo(const QUrl &address, const QString &toCopy);
    static Ref<AirPopInVO> createCellularConnectionPopInVo(const Callback<> &confirmed);
};

} // namespace air
