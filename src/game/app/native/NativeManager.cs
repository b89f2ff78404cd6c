using Quorix;

namespace Brevant;

/// <summary>Notifications that the system showed for the game go when the player is back; those to come stay.</summary>
public class NativeManager : Singleton<NativeManager>
{
    protected override void Init() => AppEventManager.I.OnResume += OnResume;

    protected override void OnRelease()
    {
        if (AppEventManager.IsValid())
            AppEventManager.I.OnResume -= OnResume;
    }

    void OnResume() => QuorixNative.NativeLocalNotification.ClearShown();
}
