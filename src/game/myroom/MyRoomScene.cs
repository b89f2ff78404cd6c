using System.Collections;
using Brevant.Net;
using Quorix;
using Quorix.Plugins;
using Quorix.SimpleEvent;
using Rendering;
using Settings = Rendering.Settings;
using Transition = Brevant.MyRoomState.Transition;

namespace Brevant;

/// <summary>The user's own room, where the game begins: seen from beside the robot it is the home, seen from above it can be furnished. Or another's room, for a visit.</summary>
public partial class MyRoomScene : AppGameScene<MyRoomScene.SceneParam>, ISettingChangeObserver
{
    const string RoomPath = "Prefab/MyRoomManager";
    const float BgmFadeSeconds = 1.8f;

    readonly EventDispatcher<EventHandlerAttribute> m_dispatcher = new();
    readonly MyRoomBootParam m_bootParam = new();

    /// <summary>The owner of the visited room; null in the user's own.</summary>
    string? m_OtherUserId;

    /// <summary>The room itself; null when a visited one could not be loaded.</summary>
    SceneObject? m_manager;
    MyRoomFloorSetting m_setting;
    OverrideSettings m_HomeOverride,
        m_MyRoomOverride;
    MyRoomTopResponse? m_EnterResponse;

    public MyRoomFloorSetting Setting => m_setting;

    /// <summary>What the server calls the room that was open last.</summary>
    static int SavedRoomNumber => Math.Max(SaveData.I.MyRoom.RoomNumber, 1);

    public static Transition GetStartState(SceneParam? param) =>
        param is { ToState: not Transition.None } ? param.ToState : Transition.Entrance;

    public static bool IsHomeState(Transition state) => state is not (Transition.Edit or Transition.Photo);

    public static bool IsEditState(Transition state) => state > Transition.Entrance;

    public bool IsHomeState() => IsHomeState(ActiveState?.State ?? Transition.None);

    public bool IsEditState() => IsEditState(ActiveState?.State ?? Transition.None);

    public static MyRoomFloorSetting CreateFloorSetting() =>
        MyRoomUtility.CreateFloorSetting(MasterDataManager.IsValid() ? MasterDataManager.I.MyRoomSetting : null);

    public override FadeConfig GetFadeConfig() => FadeConfig.NONE;

    public override MultiTouchConfig GetMultiTouchInitConfig() => MultiTouchConfig.Enable;

    protected override string GetRequiredSceneName() => "MyRoom";

    protected override AtlasType[] GetCommonRequiredAtlas() => [];

    protected override SoundId.BGM[] GetBgmId() => [SoundId.BGM.None];

    protected override MainMixer.Snapshot GetSnapshot() => MainMixer.Snapshot.Default;

    protected override AudioSettingMode GetAudioMode() => AudioSettingMode.OutGame;

    public override SceneTransitionConfig? GetSceneTransitionConfig() =>
        CreateTransitionConfig(IsHomeState(GetStartState(Param)), null, null);

    protected override IEnumerator OnPrepareImpl(GameScene? previousScene)
    {
        m_bootParam.ToState = GetStartState(Param);
        m_bootParam.IsHomeState = IsHomeState(m_bootParam.ToState);
        RememberFlags();
        if (Param is { TransitionEvent: not MenuController.ReceiveEvent.None })
            (m_bootParam.TransitionEvent, m_bootParam.TransitionParam) = (Param.TransitionEvent, Param.TransitionParam);
        yield return base.OnPrepareImpl(previousScene);
    }

    protected override IEnumerator OnCreateSceneImpl()
    {
        m_dispatcher.Bind(this);
        MyRoomConstants.AllwaysCategory.Name = MessageDataManager.I.GetMessage(MessageId.CommonData.MyRoomTagAllways);
        m_OtherUserId = Param?.UserId;
        m_HomeOverride = BuiltIn.Load<OverrideSettings>("Settings/HomeOverride")!;
        m_MyRoomOverride = BuiltIn.Load<OverrideSettings>("Settings/MyRoomOverride")!;
        m_setting = CreateFloorSetting();
        MyRoomEffectManager.I.Load();
        yield return MyRoomEffectManager.I.Setup();

        OutGameUIManager.Create(this, m_dispatcher);
        if (m_OtherUserId is null)
        {
            yield return MyRoomAvatarManager.I.Setup();
            yield return SetupRoom(SavedRoomNumber);
        }
        else
            yield return SetupOtherRoom(m_OtherUserId);
        if (m_manager is null)
        {
            Manager.InvokeAfterTransition(LeaveOtherRoom);
            yield break;
        }
        yield return MyRoomUIManager.I.Setup(
            m_dispatcher,
            m_OtherUserId is not null,
            m_EnterResponse?.MapThumbnailList,
            m_EnterResponse?.LiveThumbnail
        );
        yield return SetupTutorial();
        if (m_OtherUserId is null)
            new RoboUsedItemController(this, m_dispatcher).CreateCheck();
        MyRoomCameraManager.I.Setup(m_setting);
        ApplyEntranceSetting(m_bootParam.IsHomeState, isKeepBgm: m_Tutorial != MyRoomTutorial.None);
        Settings.Register(this);
        yield return WaitForBackground();
    }

    protected override void OnCompleteCreateSceneImpl() => HeartbeatManager.I.GeneralNotice.Start();

    protected override void OnDestroyed() => Settings.Unregister(this);

    protected override IEnumerator OnDestroySceneImpl()
    {
        yield return WaitFor.Callback(EndAR);
    }

    protected override void OnCompleteDestroySceneImpl()
    {
        if (OutGameUIManager.IsValid())
            OutGameUIManager.I.DestroyOutGameUIManager();
        Settings.Pop();
        m_dispatcher.Unbind(this);
    }

    IEnumerator SetupRoom(int number)
    {
        var api = new MyRoomTopApi { Param = { RoomNumber = (ushort)number } };
        // Starts from the player's last location, so that he needn't wait for a new one.
        if (UserPermissionUtility.HasPermission(UserAuthType.Location))
            (api.Param.UserLatitude, api.Param.UserLongitude) = (Location.Last.Latitude, Location.Last.Longitude);
        yield return MapHealthManager.TakeSteps(steps => api.Param.Steps = steps);
        MyRoomTopResponse? response = null;
        var isRefused = false;
        var context = api.ToApiContext();
        context.OnSuccess += answer => response = answer;
        // The room that was open last may belong to another account of this device.
        context.HandleError = args =>
        {
            isRefused = number != 1 && args.Error.Type == (int)ErrorType.Notification;
            if (isRefused)
                args.DequeueRequest();
            return isRefused;
        };
        context.OnContinuableError += _ => NetworkManager.I.BackToTitle();
        context.OnEmergencyNotification += NetworkManager.I.BackToTitle;
        context.Send();
        yield return WaitFor.Until(() => response is not null || isRefused);
        if (isRefused)
        {
            yield return SetupRoom(1);
            yield break;
        }
        SaveData.I.MyRoom.SetRoomNumber(number);
        if (response!.LiveList is not null)
            MasterDataManager.I.UpdateLive(response.LiveList, MasterDataManager.I.TopLiveId);
        yield return CreateRoom(room => room.Setup(response));
        m_EnterResponse = response;
        m_bootParam.LiveRewards = response.LiveRewards;
        if (response.LiveRewards.Length > 0 && m_bootParam.TransitionEvent != MenuController.ReceiveEvent.ShowNoticeUI)
            m_bootParam.TransitionEvent = MenuController.ReceiveEvent.None;
    }

    IEnumerator SetupOtherRoom(string userId)
    {
        var api = new MyRoomEnterAnotherUserMyRoomApi { Param = { TargetUserId = userId, RoomNumber = 1 } };
        MyRoomEnterAnotherUserMyRoomResponse? response = null;
        api.OnSuccess = answer => response = answer;
        yield return NetworkManager.I.RequestWait(api, isBlockUI: true);
        if (response is null)
            yield break;
        yield return CreateRoom(room => room.Setup(response));
        yield return MyRoomAvatarManager.I.Setup(response.UserCharacter, response.UserEquipmentSetList);
    }

    IEnumerator CreateRoom(Func<MyRoomManager, IEnumerator> setup)
    {
        m_manager = BuiltIn.Load<SceneObject>(RoomPath)!.Copy();
        MyRoomManager.I.Initialize(m_setting);
        yield return setup(MyRoomManager.I);
        MyRoomObjectManager.I.ObjectCallBack(instance =>
        {
            if (instance.Info.MyRoomObject.IsActor)
                MyRoomAvatarManager.I.SetParentObject(instance.Instance!.Transform);
        });
    }

    /// <summary>The look and the music of the home, or of the room that is being furnished.</summary>
    public void ApplyEntranceSetting(bool isEntrance, bool isKeepBgm)
    {
        Settings.Pop();
        Settings.Push(isEntrance ? m_HomeOverride : m_MyRoomOverride, isReferenceCurrent: true);
        // While the player furnishes, the light leaves all colours as they are.
        MyRoomCameraManager.I.MainCamera.Daytime = isEntrance ? HomeLight : null;
        if (m_OtherUserId is null)
            MyRoomUIManager.I.ChangeBG(isEntrance ? MyRoomUIManager.BGType.BG_00 : MyRoomUIManager.BGType.BG_01);
        if (!isKeepBgm)
            PlayMusic(isEntrance);
    }

    /// <summary>After sunset a lamp burns. Before he has a room the last light stays on the square, where one would hardly see him at night.</summary>
    static Daytime? HomeLight =>
        TimeManager.I.CurrentTime.Hour switch
        {
            17 or 18 => Daytime.Sunset,
            >= 19 or < 5 => IsRoomEntered ? Daytime.Show : Daytime.Sunset,
            _ => null,
        };

    static void PlayMusic(bool isEntrance) =>
        SoundManager.I.PlayBgm(isEntrance ? SoundId.BGM.Home : SoundId.BGM.MyRoom, fadeTime: BgmFadeSeconds);

    /// <summary>Home and room have music of their own, and none that the scene could name.</summary>
    protected override void OnStartResumeSceneImpl() => PlayMusic(IsHomeState());

    /// <summary>Shows the room for furnishing, and tells the server that the user has entered it.</summary>
    public void ToEditState()
    {
        NetworkManager.I.Request(new MyRoomEnterApi { Param = { RoomNumber = (ushort)SavedRoomNumber } });
        MyRoomObjectManager.I.DisableHideArea();
        ApplyEntranceSetting(isEntrance: false, isKeepBgm: false);
    }

    /// <summary>The home leads into the room, if it is open.</summary>
    public void GoToEdit() => ActiveState?.DispatchState(Transition.Edit);

    public void ChangeRoom(int number, Action? onComplete) => Run(ChangeRoomRoutine(number, onComplete));

    IEnumerator ChangeRoomRoutine(int number, Action? onComplete)
    {
        var gate = CreateTransition(null, null);
        yield return gate.RequestOut();
        MyRoomAvatarManager.I.DetachParentObject();
        m_manager!.Destroy();
        // The new managers can only take the old ones' places once those are gone.
        yield return null;
        yield return SetupRoom(number);
        MyRoomCameraManager.I.RoomCtrl.ShowRoom(MyRoomCameraRoomCtrl.Param.WholeRoom);
        ApplyEntranceSetting(isEntrance: false, isKeepBgm: false);
        yield return gate.RequestIn();
        onComplete?.Invoke();
    }

    public void ReloadScene() => Change<MyRoomReloadScene>();

    // The gate that closes over a change in the room.

    public TransitionController CreateTransition(Action? onOut, Action? onIn) =>
        TransitionController.Create(CreateTransitionConfig(isHome: false, onOut, onIn));

    internal static SceneTransitionConfig CreateTransitionConfig(bool isHome, Action? onOut, Action? onIn)
    {
        var gate = isHome
            ? TransitionManager.Transition_Name_PellGatePink
            : TransitionManager.Transition_Name_PellGateBlue;
        return new()
        {
            AssetPath = TransitionManager.Trainsition_Path + gate,
            AssetName = gate,
            Parent = UIManager.I.Transform,
            OnCompleteOut = onOut,
            OnCompleteIn = onIn,
            TipTransitionCategory = isHome ? TipTransitionCategory.Home : TipTransitionCategory.Room,
        };
    }

    /// <summary>The process runs while the gate is closed.</summary>
    public void PlayTransition(IEnumerator process) => Run(PassGate(CreateTransition(null, null), process));

    public void StartOutInTransition(Action onOut) => Run(PassGate(CreateTransition(onOut, null), null));

    static IEnumerator PassGate(TransitionController gate, IEnumerator? process)
    {
        yield return gate.RequestOut();
        yield return process;
        yield return WaitForBackground();
        yield return gate.RequestIn();
    }

    /// <summary>What lies behind the room is loaded when the view changes.</summary>
    static IWait WaitForBackground() => WaitFor.While(() => MyRoomUIManager.I.UIBack.IsLoading);
}
