using Quorix;

namespace Brevant;

/// <summary>
/// The nine records of settings and progress marks. They are loaded at the start and stored whenever the program is suspended or ends;
/// a change that must not get lost is followed by `Save`.
/// </summary>
public class SaveData : Singleton<SaveData>
{
    readonly List<PrefsData> m_DataList = [];

    public OptionSaveData Option { get; private set; }
    public MapSaveData Map { get; private set; }
    public MyRoomSaveData MyRoom { get; private set; }
    public LiveSaveData Live { get; private set; }
    public LiveArchiveSaveData LiveArchive { get; private set; }
    public TutorialSaveData Tutorial { get; private set; }
    public MilestoneSaveData Milestone { get; private set; }
    public PermissionSaveData Permission { get; private set; }
    public SystemSaveData System { get; private set; }

    protected override void Init()
    {
        AppCryptoPrefs.Initialize();
        AppEventManager.I.OnSuspend += OnPause;
        Load();
    }

    public void Load()
    {
        m_DataList.Clear();
        Option = Load<OptionSaveData>();
        Map = Load<MapSaveData>();
        MyRoom = Load<MyRoomSaveData>();
        Live = Load<LiveSaveData>();
        LiveArchive = Load<LiveArchiveSaveData>();
        Tutorial = Load<TutorialSaveData>();
        Milestone = Load<MilestoneSaveData>();
        Permission = Load<PermissionSaveData>();
        System = Load<SystemSaveData>();
    }

    /// <summary>Stores all nine; they are on the disk when this returns.</summary>
    public void Save()
    {
        foreach (var data in m_DataList)
            data.SetDirty(false);
        AppCryptoPrefs.Save();
    }

    T Load<T>()
        where T : PrefsData, new()
    {
        AppCryptoPrefs.TryGetData<T>(out var data);
        m_DataList.Add(data);
        return data;
    }

    void OnPause()
    {
        foreach (var data in m_DataList)
            data.OnPause();
        Save();
    }

    public override void OnQuitting()
    {
        Save();
        base.OnQuitting();
    }

    protected override void OnRelease()
    {
        if (AppEventManager.IsValid())
            AppEventManager.I.OnSuspend -= OnPause;
        // A second `SaveData`, which never loaded, has nothing to save.
        if (m_DataList.Count > 0)
            Save();
    }
}
