/*
 * Starts and ends AR, with `m_ARController` as the mark of whether it runs; `Escape` reads it too.
 */
namespace Brevant;

// The room through the device's camera.
public partial class MyRoomScene
{
    const string ARStateKey = "ARState";

    /// <summary>Null unless AR runs.</summary>
    MyRoomARController? m_ARController;

    public void OnChangeOnAREvent()
    {
        if (m_ARController is not null)
            return;
        m_ARController = MyRoomARController.Create(this, m_dispatcher);
        m_ARController.Setup();
        AppCrashlytics.SetCustomKey(ARStateKey, "On");
    }

    public void OnChangeOffAREvent() => EndAR(null);

    void EndAR(Action? onComplete)
    {
        if (m_ARController is not { } controller)
        {
            onComplete?.Invoke();
            return;
        }
        // Cleared before the disposal, which ends in a callback: a second call meanwhile finds
        // null and completes at once instead of disposing twice.
        m_ARController = null;
        controller.Dispose(() =>
        {
            controller.Object.Destroy();
            AppCrashlytics.SetCustomKey(ARStateKey, "");
            onComplete?.Invoke();
        });
    }
}
