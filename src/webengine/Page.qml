import QtQuick
import QtWebEngine

WebEngineView {
    id: view

    required property QtObject page // the EnginePage
    property real zoom: 1
    readonly property string messageMark: "host-message:"

    function open(address) { url = address }
    function openHtml(html, origin) { loadHtml(html, origin) }
    function run(script, id) { runJavaScript(script, result => page.scriptEnded(id, result)) }
    function answer(dialog, accepted) { accepted ? dialog.dialogAccept() : dialog.dialogReject() }

    focus: true
    onZoomChanged: zoomFactor = zoom
    settings.errorPageEnabled: false
    settings.pdfViewerEnabled: false
    settings.playbackRequiresUserGesture: false
    Component.onCompleted: userScripts.collection = [{
        name: "host",
        injectionPoint: WebEngineScript.DocumentCreation,
        worldId: WebEngineScript.MainWorld,
        sourceCode: `window.host = (log => ({
            post: text => log("${messageMark}" + Math.floor(performance.now()) + " " + text)
        }))(console.debug)`
    }]

    onJavaScriptConsoleMessage: (level, message) => {
        if (!message.startsWith(messageMark))
            return
        const said = message.substring(messageMark.length), end = said.indexOf(" ")
        page.messagePosted(Number(said.substring(0, end)), said.substring(end + 1))
    }
    onNavigationRequested: request => page.allows(request.url, request.isMainFrame) ? request.accept() : request.reject()
    onNewWindowRequested: request => {
        if (request.userInitiated)
            page.followLink(request.requestedUrl)
    }
    onUrlChanged: page.addressChanged(url)
    onLoadingChanged: load => {
        zoomFactor = zoom // each site has its own
        const aborted = -3 // by a refused link or a download
        if (load.status === WebEngineView.LoadStartedStatus)
            page.loadStarted()
        else if (load.status === WebEngineView.LoadStoppedStatus || load.errorCode === aborted)
            page.loadStopped()
        else
            page.loadEnded(load.status === WebEngineView.LoadSucceededStatus)
    }
    onRenderProcessTerminated: page.loadEnded(false)

    onJavaScriptDialogRequested: request => {
        request.accepted = true
        if (request.type === JavaScriptDialogRequest.DialogTypeBeforeUnload)
            request.dialogAccept()
        else if (request.type === JavaScriptDialogRequest.DialogTypePrompt)
            request.dialogReject()
        else
            page.dialogAsked(request, request.message, request.type === JavaScriptDialogRequest.DialogTypeConfirm)
    }

    // A page is granted nothing of this machine, and opens no menu or dialog of the engine.
    function refuse(request) {
        request.accepted = true
        request.dialogReject()
    }
    onFeaturePermissionRequested: (origin, feature) => grantFeaturePermission(origin, feature, false)
    onFileDialogRequested: request => refuse(request)
    onColorDialogRequested: request => refuse(request)
    onAuthenticationDialogRequested: request => refuse(request)
    onContextMenuRequested: request => request.accepted = true
    onTooltipRequested: request => request.accepted = true
    onTouchSelectionMenuRequested: request => request.accepted = true

    // Its own, and in memory alone: cookies, storage and what was typed end with the page.
    profile: WebEngineProfile {
        offTheRecord: true
        onDownloadRequested: download => view.page.downloadAsked(download.url)
    }
}
