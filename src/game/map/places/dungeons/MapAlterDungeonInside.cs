/*
 * Runs the altar of a dungeon, from the robot's step into a delivery zone to the scene in which
 * the stone boards are set in. MapDungeonInside.Create picks this class when the data has IsAlter,
 * and Initialize calls OnSetup, which must run before OnResponseNamedAreaEnter can show any
 * boards. A touch goes through Offer to the overhead UI, whose click comes back to
 * OnClickDelivery. That leads to Execute when the player has something to deliver, or to
 * EmptyExecute on a first visit without boards. Both share m_IsApiRequests, so one request runs at
 * a time.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

/// <summary>A dungeon with an altar, to which the player brings stone boards from treasure boxes.</summary>
public class MapAlterDungeonInside : MapDungeonInside
{
    const string ITEM_OBJECT_NAME_FORMAT = "{0}_Stone";

    /// <summary>World units.</summary>
    const float DeliveryRadius = 2.4f;

    /// <summary>Seconds.</summary>
    const float CameraTime = 1,
        InstallationTime = 3;

    /// <summary>The camera's place and angle, relative to the altar.</summary>
    static readonly Vector3 s_CameraPosition = new(0, 5.5f, -9),
        s_CameraAngle = new(24, 0, 0);

    /// <summary>
    /// The boards still needed, by item id. OnResponseNamedAreaEnter fills it and DeliveryProcess
    /// looks up there what to show.
    /// </summary>
    readonly Dictionary<int, SceneObject> m_DeliveryItemDict = [];
    QuestDeliveryItem? m_DeliveryItem;
    SceneObject? m_DeliveryPoint;
    SceneObject? m_DeliveryItemRoot;
    List<Animator> m_AlterAnimator = [];
    bool m_IsApiRequests,
        m_HasTouchedBefore;

    bool CanDelivery => m_DeliveryItem?.CanDelivery() == true;

    /// <summary>
    /// Read afresh each time, unlike m_HasTouchedBefore, which keeps the answer from when the
    /// dungeon was set up.
    /// </summary>
    static bool HasTouched => UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.OrbQuestTouchAltar);

    protected override void OnSetup()
    {
        // The base method isn't called, because it would hide the altar and its boards.
        m_DeliveryPoint = Placement.Find("DeliveryPoint");
        m_DeliveryItemRoot = Placement.Find(DeliveryItemRoot);
        m_AlterAnimator = Object.Find("Root/MapEffects")?.GetAllInChildren<Animator>() ?? [];
        if (m_DeliveryPoint is null)
        {
            AppLog.Map.Error("ダンジョンタイプ : {0}にDeliveryPointが設定されていません。", Data.DungeonType);
            return;
        }
        // Taken once, so a player on his first visit goes on being offered the altar even if the
        // flag is set meanwhile.
        m_HasTouchedBefore = HasTouched;
        foreach (var spot in m_DeliveryPoint.Children)
        {
            var zone = spot.Add<SphereCollider>();
            zone.Radius = DeliveryRadius;
            zone.IsTrigger = true;
            ColliderEventReceiver.Attach(
                spot,
                other => Offer(other, Event.OnEnterDeliveryArea),
                onExit: other => Offer(other, Event.OnExitDeliveryArea)
            );
        }
    }

    /// <summary>Offers the altar. A player who has been there before is asked only when he has something for it.</summary>
    void Offer(Collider other, Event what)
    {
        // CanDelivery is asked at the moment of the touch, because the delivery data arrives after
        // the zones are made. It is false while there is no data.
        if (CanDelivery || !m_HasTouchedBefore)
            OnTouch(other, () => Dispatcher.Dispatch(what));
    }

    public override IEnumerator LoadAsset()
    {
        // Waits for the sound, so that DeliveryProcess can play it in time with the animation.
        yield return SoundManager.I.LoadSe(global::SoundId.SE.DungeonStoneBoardEstablish).WaitForCompletion();
    }

    /// <summary>Shows the boards that the player has brought on earlier visits.</summary>
    public void OnResponseNamedAreaEnter(NamedAreaEnterResponse response)
    {
        // Kept even when the template has no board root, since CanDelivery and Execute depend on
        // it.
        m_DeliveryItem = response.DeliveryItem;
        if (m_DeliveryItemRoot is null || m_DeliveryItem is null)
            return;
        // Starts from none, so that boards neither delivered nor needed are hidden too. Needed
        // boards are just remembered and stay hidden until they are delivered.
        foreach (var board in m_DeliveryItemRoot.Children)
            board.ActiveSelf = false;
        foreach (var id in m_DeliveryItem.DeliveredItemIds)
            if (Board(id) is { } board)
                board.ActiveSelf = true;
        foreach (var id in m_DeliveryItem.NeedItemIds)
            if (Board(id) is { } board)
                m_DeliveryItemDict[id] = board;
    }

    /// <summary>
    /// Item 12 is looked up as "12_Stone"; null when the template has no such child. Callers must
    /// have checked the root.
    /// </summary>
    SceneObject? Board(int itemId) => m_DeliveryItemRoot!.Find(string.Format(ITEM_OBJECT_NAME_FORMAT, itemId));

    [EventHandler(UIMapOverhead.Event.OnClickDelivery)]
    void OnClickDelivery()
    {
        // The robot is stopped before the dialog opens. If the player declines, the altar is
        // offered again, as he still stands in the zone.
        Dispatcher.Dispatch(MapPlayerManager.ReceiveEvent.DisableMove);
        if (CanDelivery)
            UIManager.I.OpenYesNoDialog("", MessageId.MapData.DeliveryConfirm, Execute, () =>
                Dispatcher.Dispatch(Event.OnEnterDeliveryArea)
            );
        else if (!HasTouched)
            EmptyExecute();
    }

    void Execute()
    {
        // A second click while the request is under way would deliver twice, so it is dropped.
        // OnComplete frees the flag.
        if (m_DeliveryItem is null || m_IsApiRequests)
            return;
        m_IsApiRequests = true;
        MapNetworkQuestDelivery.Request(
            new MapNetworkQuestDeliveryParam
            {
                QuestId = m_DeliveryItem.QuestId,
                OnSuccess = _ =>
                {
                    CloseAltar();
                    Run(DeliveryProcess());
                },
                OnNotification = () => Dispatcher.Dispatch(Event.OnEnterDeliveryArea),
                OnComplete = _ => m_IsApiRequests = false,
            }
        );
    }

    void CloseAltar()
    {
        // The exit event is sent by hand, because the robot hasn't walked out of the zone and the
        // listeners must still take the offer away.
        m_DeliveryPoint?.ActiveSelf = false;
        Dispatcher.Dispatch(Event.OnExitDeliveryArea);
    }

    IEnumerator DeliveryProcess()
    {
        // The offset is added along the world's axes, whatever way the altar faces: an altar at
        // (10, 0, 20) puts the camera at (10, 5.5, 11). The scene takes about 4 seconds, 1 for the
        // camera and 3 for the boards.
        var altar = m_DeliveryItemRoot!.Transform;
        Dispatcher.Dispatch(
            Event.StartAlterDirection,
            new MapCameraManager.CameraTransInfo
            {
                Position = altar.Position + s_CameraPosition,
                Angle = s_CameraAngle,
                IsReturnStack = true,
            }
        );
        yield return WaitFor.Seconds(CameraTime);
        SoundManager.I.PlaySe(global::SoundId.SE.DungeonStoneBoardEstablish);
        foreach (var effect in m_AlterAnimator)
            effect.Play("Installation");
        // Items without a remembered board are skipped. A board is made active before its
        // animation is played, since it was hidden until now.
        foreach (var item in m_DeliveryItem!.UserItems)
            if (m_DeliveryItemDict.TryGetValue(item.ItemId, out var board))
            {
                board.ActiveSelf = true;
                board.GetInChildren<Animator>()?.Play("Installation");
            }
        yield return WaitFor.Seconds(InstallationTime);
        Dispatcher.Dispatch(Event.FinishAlterDirection);
    }

    /// <summary>Tells the player what the altar is for, when he comes for the first time and has no boards.</summary>
    void EmptyExecute()
    {
        if (m_IsApiRequests)
            return;
        m_IsApiRequests = true;
        CloseAltar();
        TutorialDividedFlagUp.Request(new() { Flag = DividedTutorialFlag.OrbQuestTouchAltar });
        MapNetworkGetMapGeneralTalk.Request(
            new MapNetworkGetMapGeneralTalkParam
            {
                GeneralTalkType = MapGeneralTalkType.OrbQuestTouchAltarNoOrb,
                OnComplete = _ => m_IsApiRequests = false,
            }
        );
    }

    [EventHandler(MapGeneralEventManager.Event.ReceiveGeneralEvent)]
    void OnStartAlterDungeonGeneralTalk(MapGeneralTalk talk)
    {
        // Without its zones the altar can't be offered during the talk on first entry.
        // OnFinishGeneralEvent switches them on again.
        if (talk.Type == MapGeneralTalkType.FirstEnterAltarGimmickDungeon && m_DeliveryPoint is not null)
            m_DeliveryPoint.ActiveSelf = false;
    }

    [EventHandler(MapGeneralEventManager.Event.FinishGeneralEvent)]
    void OnFinishGeneralEvent(MapGeneralTalk talk)
    {
        if (talk.Type == MapGeneralTalkType.FirstEnterAltarGimmickDungeon && m_DeliveryPoint is not null)
            m_DeliveryPoint.ActiveSelf = true;
        if (talk.Type != MapGeneralTalkType.DeliveryAllStoneBoard || m_DeliveryItemRoot is null)
            return;
        // After the talk about the last delivery the altar is shown complete, whichever boards
        // were visible before.
        foreach (var board in m_DeliveryItemRoot.Children)
            board.ActiveSelf = true;
    }

    /// <summary>
    /// Reached through IgnoreEscape, so that the offer doesn't stay on the screen while the robot
    /// is leaving.
    /// </summary>
    protected override void OnEscape() => CloseAltar();
}
