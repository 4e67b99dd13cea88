#pragma once

namespace air {

// Begins or ends listening to the pointer's release, wherever that is and before anybody keeps it to himself.
// The end of a touch would not do: it may be another finger's.
inline void followRelease(bool on, const EventHandler &released) {
    const auto stage = MortiseAssetsManager::getInstance().stage();
    for (const bool capture : {true, false}) { // the stage itself may be the target
        if (on)
            stage->addEventListener(MouseEvent::MOUSE_UP, released, capture);
        else
            stage->removeEventListener(MouseEvent::MOUSE_UP, released, capture);
    }
}

} // namespace air
