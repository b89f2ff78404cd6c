using Brevant;
using Quorix;

/// Marks the screens that all of the game shares.
public class CommonUI : Component;

/// The object that carries the common managers, from the boot to the next reboot. The template brings those for sound, input, screens, texts, master data and the user's state.
public class CommonObjects : Singleton<CommonObjects>
{
    public const string AssetPath = "Common/Common";

    public static CommonObjects Create()
    {
        var common = BuiltIn.Load<CommonObjects>(AssetPath)!.Copy();
        common.Object.KeepAcrossScenes();
        return common;
    }

    /// The order counts: each may rely on those before it.
    protected override void Init()
    {
        Object.Add<AppEventManager>();
        Object.Add<NativeManager>();
        Object.Add<SaveData>();
        Object.Add<NetworkManager>();
        Object.Add<ErrorCacheManager>();
        Object.Add<SequenceManager>();
        Object.Add<TimeManager>();
        Object.Add<ResourceManager>();
        Object.Add<EventManager>();
        Object.Add<HeartbeatManager>();
        Object.Add<DeviceSyncManager>();
        Object.Add<TransitionManager>();
        Object.Add<AccountManager>();
        Object.Add<AppExternalMapManager>();
        AppHealthManager.Initialize();
        if (AppHealthManager.IsAvailable)
            Object.Add<MapHealthManager>();
    }

    protected override void OnRelease()
    {
        Object.Destroy();
        Main.SetEnableClearCamera(true);
    }
}
