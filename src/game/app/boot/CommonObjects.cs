using Brevant;
using Quorix;

/// <summary>Marks the screens that all of the game shares.</summary>
public class CommonUI : Component;

/// <summary>The object that carries the common managers, from the boot to the next reboot. The template brings those for sound, input, screens, texts, master data and the user's state.</summary>
public class CommonObjects : Singleton<CommonObjects>
{
    public const string AssetPath = "Common/Common";

    public static CommonObjects Create()
    {
        var common = BuiltIn.Load<CommonObjects>(AssetPath)!.Copy();
        common.Object.KeepAcrossScenes();
        return common;
    }

    /// <summary>The order counts: each may rely on those before it.</summary>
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
