#pragma once

#include "configurator/air/core/layers/IColumnContent.h"
#include "configurator/b2c/simulator/KestraNames.h"
#include "configurator/b2c/simulator/SimulatorNotice.h"
#include "platform/web/WebView.h"

namespace b2c {

// The finance company's page, and the PDF panel over it. It outlives the step that shows it. The web engine
// starts with the first page.
class SimulatorView : public Sprite, public IColumnContent {
public:
    static constexpr double PATIENCE = 15000; // milliseconds for the page to show an offer

    SimulatorView() { setVisible(false); }

    void place(const QRectF &area); // one of a pixel or less is out of sight
    void load(const QString &address);
    bool hasPage() const { return bool(m_page); } // a later load needs no start of the web engine
    void setFrozen(bool frozen) {                 // a picture, while it moves
        if (m_page) m_page->setFrozen(frozen);
    }
    void tellKept(bool isKept);                      // answers keepAsked
    void forgetPage();                               // with its cookies and storage
    bool isExcusing() const { return m_isExcusing; } // the page has failed

    bool isCarDeclined = false; // the company makes no offer for it: no page can show one
    QRgb buttonColor = 0x949494;
    KestraValues translations; // by KestraDictionaryKeys, in place of the bundle's texts

    const Signal<> settled;           // a load has ended, in the page or in an excuse
    const Signal<> retryAsked;        // by the excuse's button
    const Signal<bool> followingLink; // of the page, such as the one to the PDF; false: it is over
    const Signal<const KestraValues &> keepAsked; // with the visitor's choices
    const Signal<> pdfClosed;
    const Signal<const QString &> unopened; // the system has no program for this file

private:
    void layOut();
    void messagePosted(const QString &message);
    void pageShown();
    void pageFailed();
    void showExcuse();
    void retry();
    void showPdfPanel(const QString &address);
    void showMailAlert(const QString &address);
    void mailPdf(const QString &address);
    void showNotice(const Ref<MortiseSprite> &notice);
    QString translated(const QString &key, const QString &bundleKey) const;

    QSizeF m_size{850, 565}; // until it is first placed
    Ref<WebView> m_page;
    Ref<MortiseSprite> m_notice; // an excuse, the PDF panel, or the loader
    bool m_isExcusing = false;
    Clock::CallToken m_patience; // while a page is awaited
};

} // namespace b2c
