using Brevant;
using Quorix.SimpleEvent;

/// <summary>The town rests behind menus that fill the screen: a picture of it stands there, taken when they opened.</summary>
public partial class MapUIManager
{
    const float CaptureFadeSeconds = 0.3f;

    /// <summary>Takes the picture of the town. Menus over menus share the first one's.</summary>
    void PushCapture(bool isHide = true)
    {
        if (!UICaptureImage3DScene.IsCreated())
            Push<UICaptureImage3DScene>(
                UICaptureImage3DScene.AssetPathMap,
                new UICaptureImage3DScene.Param(m_Dispatcher, isHide) { SourceCamera = m_Map.MainCamera }
            );
    }

    void PopCapture(Action? onGone = null)
    {
        if (UICaptureImage3DScene.IsCreated())
            m_Dispatcher.Dispatch(
                UICaptureImage3DScene.ReceiveEvent.PopWithCaptureImageOFF,
                new UICaptureImage3DScene.PopParam(null, false, false, CaptureFadeSeconds, onGone)
            );
        else
            onGone?.Invoke();
    }

    [EventHandler(ReceiveEvent.OpenReOpenUI)]
    void OnOpenReOpenUI() => PushCapture();

    // The bag needs a picture of its own when it doesn't lie over the pause menu.

    [EventHandler(MapStateMain.Event.OpenItemList)]
    void OnOpenItemList(bool isOverPause)
    {
        if (!isOverPause)
            PushCapture();
    }

    [EventHandler(MapStateMain.Event.CloseItemList)]
    void OnCloseItemList(bool isOverPause)
    {
        if (!isOverPause)
            PopCapture();
    }

    [EventHandler(MapTreasureBoxManager.Event.OpenUIItemOverflow)]
    [EventHandler(MapFacilityManager.Event.OpenUIItemOverflow)]
    void OnOpenOverflow() => PushCapture();

    [EventHandler(MapTreasureBoxManager.Event.CloseUIItemOverflow)]
    void OnCloseOverflow() => PopCapture();

    [EventHandler(MapFacilityManager.Event.CloseUIItemOverflow)]
    void OnCloseShopOverflow(Action onGone) => PopCapture(onGone);

    // The garage shows the robot in the town itself, without the picture.

    [EventHandler(MapPlayerManager.Event.ShowCustomMenu)]
    void OnShowCustomMenu() =>
        m_Dispatcher.Dispatch(UICaptureImage3DScene.ReceiveEvent.CaptureImageOFF, CaptureFadeSeconds);

    [EventHandler(MapStateMain.Event.CloseCustomUI)]
    void OnCloseCustomUI() =>
        m_Dispatcher.Dispatch(UICaptureImage3DScene.ReceiveEvent.SetCaptureImageCamera, m_Map.MainCamera);
}
