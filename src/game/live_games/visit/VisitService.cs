using System.Collections;
using Brevant.Net;
using Brevant.Share;
using Brevant.Share.UserRoom;
using Quorix;

namespace Brevant.Live.Service;

/// <summary>The stage turns into somebody's room, and the performers have a look at it.</summary>
public class VisitService : LiveGameService<VisitService, VisitServiceInfo, VisitStatus>
{
    /// <summary>Metres by which the room lies above the floor of the stage.</summary>
    const float Height = .03f;

    /// <summary>In metres: the highest step that a performer can stand on, and the free space that she needs around her. Furniture in her way is removed.</summary>
    const float Step = .1f,
        Elbow = .25f;

    /// <summary>By so many metres the camera notices furniture before it meets it.</summary>
    static readonly Vector3 kColliderOffset = new(6, 2, 6);

    readonly List<SceneObject> m_HiddenSets = [];
    SceneObject? m_MyRoomRootObj;
    RunningTask? m_LoadCoroutine;
    int m_Round;

    public override bool IsArchiveSeekable => true;
    protected override string LogoAssetPath => "Logo/ui_visit_title";
    protected override VisitStatus Status => Info.Status;

    /// <summary>The settings of the rooms, in their order.</summary>
    public LiveGameVisitRoundSetting[] RoundSettings =>
        CurrentLiveGamePrepare?.DeserializeRoundSettings<LiveGameVisitRoundSetting>() ?? [];

    protected override IFuture OpenScreen(VisitServiceInfo info) =>
        UIStacker.Push<VisitUI>(VisitUI.AssetPath, new LiveGameStackableUI.DefaultParam { Dispatcher = Dispatcher });

    protected override void RequestPrepare() => Prepare(new AppLiveGameVisitPrepareApi());

    protected override void AddSteps(GameServiceSteps<VisitService, VisitStatus> steps)
    {
        // Lives that were recorded long ago show the rules without a logo.
        steps.Add(
            VisitStatus.OldPrepared,
            new GameStep<VisitService>(
                game => game.Dispatcher.Dispatch(UILiveDescription.ReceiveEvent.SetActive, true),
                game =>
                {
                    game.Dispatcher.Dispatch(UILiveDescription.ReceiveEvent.SetActive, false);
                    game.Dispatcher.Dispatch(UILiveBackButton.ReceiveEvent.SetActive, false);
                }
            )
        );
        steps.Add(VisitStatus.Prepared, new GameStep<VisitService>());
        steps.Add(
            VisitStatus.Logo,
            new GameStep<VisitService>(
                game => game.ShowLogo(SoundId.SE.RoomExplorationStartJingle),
                game => game.HideLogo()
            )
        );
        steps.Add(
            VisitStatus.Select,
            new GameStep<VisitService>(game => game.Dispatcher.Dispatch(UILiveBackButton.ReceiveEvent.SetActive, false))
        );
        steps.Add(VisitStatus.Visit, new GameStep<VisitService>(game => game.StartVisit(), game => game.FinishVisit()));
        steps.EndsWith(VisitStatus.End);
    }

    protected override void OnForceSync(long tick, VisitServiceInfo info)
    {
        if (info.Round != m_Round)
            LeaveStep();
        base.OnForceSync(tick, info);
    }

    void StartVisit()
    {
        m_Round = Info.Round;
        var room = RoundSettings.ElementAtOrDefault(m_Round)?.MyRoomVisitDataSet;
        if (room is null)
            return;
        HideSets();
        m_MyRoomRootObj = new SceneObject("MyRoomRoot");
        m_LoadCoroutine = Run(SetUpRoom(room, m_MyRoomRootObj));
        Dispatcher.Dispatch(VisitUI.Event.ShowName, room.MyRoomName);
    }

    /// <summary>Hides the stage sets, which would otherwise stand in the room.</summary>
    void HideSets()
    {
        m_HiddenSets.AddRange(SceneObject.FindAll<TransparentControll>().Select(set => set.Object));
        foreach (var set in m_HiddenSets)
            set.ActiveSelf = false;
    }

    /// <summary>Builds the room like the player's own. All its colliders are triggers, so that nothing blocks the performers.</summary>
    static IEnumerator SetUpRoom(MyRoomVisitDataSet room, SceneObject root)
    {
        var floor = BuiltIn.Load<MyRoomFloorManager>("Prefab/MyRoomFloorManager")!.Copy(root);
        var objects = BuiltIn.Load<MyRoomObjectManager>("Prefab/MyRoomObjectManager")!.Copy(root);
        var setting = MyRoomScene.CreateFloorSetting();
        Func<Transform> onView = () => LiveCameraManager.GetCameraView()!;
        floor.Initialize(new FloorParam { Setting = setting, OnView = onView });
        objects.Initialize(ObjectParam.Create(floor, setting, onView));
        yield return floor.Setup(room.DecorationSet, room.UnlockStatusMap);
        yield return objects.Setup(room.ObjectList, true);
        foreach (var collider in root.GetAllInChildren<Collider>(inactiveToo: true))
            collider.IsTrigger = true;
        var performers = SceneObject.FindAll<ActorInfomation>();
        objects.ObjectCallBack(placed =>
        {
            if (placed.Instance is not { } model)
                return;
            model.ActiveSelf = !performers.Exists(performer => StandsIn(performer, model));
            if (model.Get<BoxCollider>() is { } box)
                box.Size += kColliderOffset;
            CameraHitTransparent.Attach(model);
        });
        root.Transform.LocalPosition = new Vector3(0, Height, 0);
    }

    /// <summary>Carpets are no hindrance.</summary>
    static bool StandsIn(ActorInfomation performer, SceneObject model)
    {
        var place = (performer.WaistBone ?? performer.Transform).Position;
        return model
            .GetAllInChildren<MeshRenderer>()
            .Select(part => part.Bounds)
            .Any(part =>
                part.Maximum.Y > Height + Step
                && MathF.Abs(part.Center.X - place.X) < part.Size.X / 2 + Elbow
                && MathF.Abs(part.Center.Z - place.Z) < part.Size.Z / 2 + Elbow
            );
    }

    void FinishVisit()
    {
        m_LoadCoroutine?.Stop();
        m_LoadCoroutine = null;
        Dispatcher.Dispatch(VisitUI.Event.ShowName, "");
        m_MyRoomRootObj?.Destroy();
        m_MyRoomRootObj = null;
        foreach (var set in m_HiddenSets.Where(set => set.Exists()))
            set.ActiveSelf = true;
        m_HiddenSets.Clear();
    }

    /// <summary>The performers say goodbye, and need no sign over them.</summary>
    protected override void OnEnd() { }

    protected override void OnDispose()
    {
        FinishVisit();
        base.OnDispose();
    }
}
