/*
 * Builds the playing field around a connection and takes it down again. OnPreConnect makes the
 * empty roots, OnPostConnect fills them with camera, screens and the player's controller,
 * OnPostJoinGame binds the shared objects, and OnDispose destroys the roots and gives back voice
 * and settings. The parts talk through the scene's dispatcher, so each is set up with it before
 * events are sent to it.
 */
using System.Collections;
using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Live.Service.FieldBattle;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.Sync;
using Quorix.UGUIExtension;

namespace Brevant.Realtime.FieldBattle;

/// <summary>The snowball fight, for those who are in it.</summary>
public sealed class SyncScene : RealtimeGameScene<SyncScene.Parameter>
{
    /// <summary>
    /// Applied as the last step of OnPostConnect and taken back as the last step of OnDispose.
    /// </summary>
    readonly Rendering.OwnSettings m_Settings = new("Settings/FieldBattleOverride");
    SceneObject? LocalRoot2D,
        LocalRoot3D;
    UIStacker? m_UIStacker;
    UILiveStacker? m_UILiveStacker;
    /// <summary>
    /// Closes the open option screen and returns true if it did; null while none is registered.
    /// </summary>
    Func<bool>? m_CloseOption;

    public enum Event
    {
        GetPoint = 0,
    }

    public class Parameter : IRealtimeGameParam
    {
        public Type SceneType => typeof(SyncScene);
        public int LiveId { get; init; }
        public bool CanTalk { get; init; }
        public bool CanHear { get; init; }
        public IRealtimeGameService Service { get; init; }
        public CutInBannerSetting? CutInBannerSetting { get; init; }
        public FieldBattleServiceInfo Info { get; init; }
        public bool IsActor { get; init; }
    }

    public SceneObject? LocalRoot { get; private set; }
    public FieldBattleRealtimeCameraManager? CameraManager { get; private set; }
    public UIFieldBattle_InGame? UiInGame { get; private set; }
    public UIStacker? Stacker => m_UIStacker;

    protected override SoundId.BGM[] GetBgmId() => [SoundId.BGM.Shooting];

    /// <summary>
    /// Everything made later hangs under LocalRoot, so destroying that one object in OnDispose
    /// removes it all.
    /// </summary>
    protected override IEnumerator OnPreConnect()
    {
        LocalRoot = new SceneObject("LocalRoot", Object);
        LocalRoot2D = new SceneObject("2D", LocalRoot, withBox: true);
        LocalRoot3D = new SceneObject("3D", LocalRoot);
        yield break;
    }

    protected override IEnumerator OnPostConnect()
    {
        // Building goes on only after the voice chat request is over.
        yield return JoinVoiceChat(Param!.CanTalk, changeSnapshot: false).WaitForCompletion();
        CameraManager = Make(FieldBattleDefine.PATH_REALTIME_CAMERA_MANAGER, LocalRoot!)
            .Get<FieldBattleRealtimeCameraManager>();
        m_UIStacker = new SceneObject("UIStacker", LocalRoot2D, withBox: true).Add<AppGameUIStacker>();
        // The screen has to exist before the live screens, which are put into its front layer.
        UiInGame = Make(UIFieldBattle_InGame.AssetPath, LocalRoot2D!).Get<UIFieldBattle_InGame>()!;
        yield return CreateLiveScreens(UiInGame.LayerFront.Transform, Param.LiveId);
        // This comes before CreatePlayer, which sends the finished controller to the screen
        // through the dispatcher. It also needs m_UIStacker, made above.
        SetupScreen(UiInGame, Param.Info);
        CreatePlayer(Param.Info);
        m_Settings.Apply();
    }

    /// <summary>Settings and profiles open over the field as they do over the live. A performer also reads what her viewers write and give.</summary>
    IEnumerator CreateLiveScreens(Transform layer, int liveId)
    {
        if (Param!.IsActor)
        {
            var panel = UILiveChatAndGift.Create(LocalRoot2D!.Transform, Dispatcher, liveId, Param.CutInBannerSetting);
            yield return panel.WaitForCompletion();
            panel.Value.ApplySetting(UILiveChatAndGift.TranslateType.FieldBattle);
        }
        yield return UILiveOption.Create(layer, Dispatcher, liveId, isRealtime: false).WaitForCompletion();
        var stacker = UILiveStacker.Create(LocalRoot2D!.Transform, Dispatcher, null);
        yield return stacker.WaitForCompletion();
        m_UILiveStacker = stacker.Value;
    }

    /// <summary>
    /// The option screen hands over its closing function when it registers. When it signs off, null
    /// takes its place, so Escape no longer calls into it.
    /// </summary>
    [EventHandler(LiveUIController.ReceiveEvent.EscapeRegist_LiveUI)]
    void OnEscapeRegist(LiveUIController.EscapeParam param) => m_CloseOption = param.isRegist ? param.func : null;

    /// <summary>
    /// The first that returns true uses up the key: first the option screen, then the live stacker.
    /// The base gets it only if neither had anything to close.
    /// </summary>
    protected override bool Escape() =>
        m_CloseOption?.Invoke() == true || m_UILiveStacker?.Escape() == true || base.Escape();

    /// <summary>
    /// Copies a built-in object under the given parent. The path must exist, as a failed load isn't
    /// handled here.
    /// </summary>
    static SceneObject Make(string path, SceneObject under) => BuiltIn.Load<SceneObject>(path)!.Copy(under);

    void SetupScreen(UIFieldBattle_InGame screen, FieldBattleServiceInfo info)
    {
        screen.Setup(Dispatcher, isRealtime: true, info);
        screen.SetUIStacker(m_UIStacker);
        // The three values are sent once from the info at hand, so listeners start with them and
        // needn't wait for the next change of state.
        Dispatcher.Dispatch(SyncMain.Event.ChangeStatusMissionType, info.InGameMissionType);
        Dispatcher.Dispatch(SyncMain.Event.ChangeStatusRelationshipType, info.InGameRelationshipType);
        Dispatcher.Dispatch(SyncMain.Event.ChangeStatusResult, (int)info.Result);
    }

    void CreatePlayer(FieldBattleServiceInfo info)
    {
        var player = Make(FieldBattleDefine.PATH_PLAYER_CONTROLLER, LocalRoot3D!).Get<FieldBattlePlayerController>()!;
        player.Setup(Dispatcher, this);
        var self = UserManager.I.UserData.Id;
        // The place in the list is the player's index: an own id in third place gives 2. A missing
        // list counts as empty, and an id that isn't found gives -1, which skips the call.
        if (Array.IndexOf(info.CurrentBattleUserIDList ?? [], self) is >= 0 and var index)
            player.SetPlayerIndex(index);
        // The two talent lists run in parallel: the position of the user id in one picks the
        // Pelloma id in the other, so they must have the same order.
        if (Array.IndexOf(info.CurrentBattleTalentUserID ?? [], self) is >= 0 and var actor)
            player.SetPellomaID(info.CurrentBattleTalentPellomaID[actor]);
        Dispatcher.Dispatch(UIFieldBattle_InGame.Event.SetLocalPlayerController, player);
    }

    protected override IEnumerator OnPostJoinGame()
    {
        // The children are copied to an array first, so the loop isn't disturbed if CheckAndCreate
        // changes them. Things without a Player are completed but not bound.
        foreach (var shared in SceneObject.FindAll<SyncTrackBehaviour>())
        foreach (var thing in shared.Object.Children.ToArray())
        {
            ResourceExtendController.CheckAndCreate(thing);
            thing.Get<Player>()?.Bind(Dispatcher);
        }
        yield break;
    }

    /// <summary>
    /// Null until OnPostConnect has made the screen, as with GetPlayerInfo below.
    /// </summary>
    public UserProfile? GetUserProfile(Identifier id) => UiInGame?.GetUserProfile(id);

    public FieldBattleSyncPlayerInfo? GetPlayerInfo(Identifier id) => UiInGame?.GetPlayerInfo(id);

    protected override void SuccessComplete() => Complete(Event.GetPoint, null);

    protected override IEnumerator OnDispose()
    {
        SoundManager.I.StopBgm();
        // The root is null when the scene is closed before OnPreConnect has run.
        LocalRoot?.Destroy();
        yield return LeaveVoiceChat().WaitForCompletion();
        m_Settings.TakeBack();
    }
}
