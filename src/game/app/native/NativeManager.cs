using Quorix;

namespace Brevant;

/// <summary>Removes the game's shown notifications when the player comes back. Scheduled ones stay.</summary>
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
