using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Facilities that the robot enters: their room replaces the town. `MapFacilityManager.Shop` sells the goods.</summary>
public partial class MapFacilityManager : Component
{
    public enum Event
    {
        GoToFacility = 0,
        Start = 1,
        StartFinish = 2,
        Finish = 3,
        NearExit = 4,
        LeaveExit = 5,
        NearShop = 6,
        NearGameCenter = 7,
        LeaveShop = 8,
        Focus = 9,
        UnFocus = 10,
        ShowRenderChara = 11,
        CompleteBuy = 12,
        CancelBuy = 13,
        FadeOut = 14,
        FadeIn = 15,
        OnCloseFacilityShop = 16,
        StartEnterWait = 17,
        OpenUIItemOverflow = 18,

        /// <summary>With an action that is called once the shop is seen again.</summary>
        CloseUIItemOverflow = 19,
        TrashRecoverItem = 20,
    }

    /// <summary>The robot's position and rotation when it enters a facility.</summary>
    public record SetupParam(
        Vector3 StartPos,
        Vector3 StartRot,
        MapFacilityBehavior.FacilityInfo Info,
        MapFacilityData? Data
    );

    const string ShopClerkPath = "Map/Facility/ShopClerk/",
        LookPath = "Map/GoogleMap/MapViewData/MapFacilityData";
    const string TransitionName = "ui_storeTransition";
    const string BackPath = "MyRoom/Effect/MyRoom_BG_01",
        BackName = "MyRoom_BG_01";
    const float FacilityScale = 2,
        BackDistance = 100,
        MusicFade = 1.8f;

    /// <summary>The robot stands so far before the exit. On it, the camera behind him would see where the floor ends.</summary>
    const float StepIn = 1;

    /// <summary>Seconds until the exit button appears, so that a second, impatient tap on the way in doesn't lead out again.</summary>
    const float ExitWait = 1.5f;

    /// <summary>Sizes and offsets of the zones before the counter and around the exit, in metres of the room.</summary>
    static readonly Vector3 ClerkZone = new(2, 1.5f, 1.5f),
        ClerkZoneAt = new(0, .75f, 1.1f),
        MachineZone = new(2.6f, 1.5f, 3),
        MachineZoneAt = new(0, .75f, 0),
        ExitZone = new(1.5f, 1.5f, 1.2f);

    /// <summary>The counter with all the space behind it, where only the shopkeeper stands.</summary>
    static readonly Vector3 Counter = new(2.1f, 1.5f, 2),
        CounterAt = new(0, 0, -.55f);

    static readonly Dictionary<FacilityType, SoundId.BGM> Music = new()
    {
        [FacilityType.ConvenienceStore] = SoundId.BGM.ConvinienceStore,
        [FacilityType.PostOffice] = SoundId.BGM.PostOffice,
        [FacilityType.HomeCenter] = SoundId.BGM.HomeCenter,
        [FacilityType.Garage] = SoundId.BGM.Garage,
        [FacilityType.Casino] = SoundId.BGM.Casino,
        [FacilityType.VarietyStore] = SoundId.BGM.Accessory,
    };

    [NonSerialized]
    MapManager m_Map;

    [NonSerialized]
    MapFacilityBehavior.FacilityInfo m_FacilityInfo;

    [NonSerialized]
    TransitionController? m_TransitionCtrl;

    [NonSerialized]
    MapFacilityData? m_Look;
    SceneObject? m_FacilityRoot;
    Animator? m_Clerk;

    /// <summary>True until the shopkeeper is loaded; the door stays closed until then.</summary>
    bool m_IsClerkLoading;
    bool m_IsAtExit,
        m_OffersExit;
    Vector3 m_StartPos,
        m_LookPos;

    IDispatcher Dispatcher => m_Map.Dispatcher;

    /// <summary>The colour of doors and card on the way into a shop of this type.</summary>
    public static string GetColorCode(FacilityType type) =>
        type switch
        {
            FacilityType.ConvenienceStore => "#1462c7",
            FacilityType.PostOffice => "#aa151b",
            FacilityType.GameCenter => "#4c4c4c",
            FacilityType.HomeCenter => "#007d7f",
            FacilityType.Garage => "#d78320",
            FacilityType.Casino => "#7c29a4",
            FacilityType.VarietyStore => "#07762a",
            _ => "#ffffff",
        };

    MapFacilityData.StandIn? StandIn =>
        m_Map.EpisodeManager.LatestMainEpisode?.MainEpisodeId is { } part
            ? m_Look?.StandIns.FirstOrDefault(one =>
                one.FacilityType == m_FacilityInfo.Data.FacilityType && part >= one.From && part <= one.Until
            )
            : null;

    string ClerkComment => StandIn?.Comment ?? m_FacilityInfo.Data.Description;

    public void Init(MapManager map)
    {
        m_Map = map;
        Dispatcher.Bind(this);
        var look = ResourceManager.I.Load<MapFacilityData>(LookPath);
        look.IgnoreError();
        look.ObserveSuccess(loaded => m_Look = loaded);
    }

    [EventHandler(UIMapOverhead.Event.OnClickFacilityEnter)]
    void OnClickFacilityEnter(MapFacilityBehavior.FacilityInfo facility)
    {
        if (!m_Map.EntryWait.IsWaiting)
            Run(EnterWhenQuiet(facility));
    }

    IEnumerator EnterWhenQuiet(MapFacilityBehavior.FacilityInfo facility)
    {
        yield return m_Map.EntryWait.Wait();
        // A letter or something else may have come in between. After it the robot still stands before the door.
        if (m_Map.PlayerManager.IsWalking)
            Dispatcher.Dispatch(Event.GoToFacility, facility);
    }

    [EventHandler(MapStateMainFacility.Event.Start)]
    void StateMainFacilityStart(MapFacilityBehavior.FacilityInfo facility)
    {
        m_FacilityInfo = facility;
        Dispatcher.Dispatch(Event.FadeOut, (Action)(() => Run(Enter())));
    }

    IEnumerator Enter()
    {
        var facility = m_FacilityInfo.Data;
        Color.TryParse(GetColorCode(facility.FacilityType), out var color);
        yield return Cover($"_{facility.FacilityType:D}", "_title", facility.Name, color);
        m_Map.GoogleMapManager.StopNextMapLoad();
        FacilityEnterResponse? answer = null;
        var isAnswered = false;
        MapNetworkFacilityEnter.Request(
            new MapNetworkFacilityEnterParam
            {
                FacilityId = facility.FacilityId,
                OnSuccess = response => answer = response,
                OnComplete = _ => isAnswered = true,
            }
        );
        yield return WaitFor.Until(() => isAnswered);
        if (answer is null)
        {
            // If the room can't be loaded, the robot stays where it was.
            yield return Return();
            yield break;
        }
        if (Music.TryGetValue(facility.FacilityType, out var music))
            SoundManager.I.PlayBgm(music, fadeTime: MusicFade);
        yield return SetupFacilityModel(answer.FacilityDataSet);
        yield return WaitFor.While(() => m_IsClerkLoading);
        m_OffersExit = false;
        var way = m_LookPos - m_StartPos;
        var yaw = Rotations.Yaw(way);
        var start = m_StartPos + Vector3.Normalize(way) * StepIn;
        m_Map.UIManager.CreateBackGround(BackPath, BackName, BackDistance, null);
        Dispatcher.Dispatch(Event.Start, new SetupParam(start, new Vector3(0, yaw, 0), m_FacilityInfo, m_Look));
        PlayDoor();
        yield return m_TransitionCtrl!.RequestIn();
        Dispatcher.Dispatch(Event.FadeIn, false);
        Tween.Call(ExitWait, OfferExit, m_FacilityRoot);
    }

    void OfferExit()
    {
        m_OffersExit = true;
        if (m_IsAtExit)
            Dispatcher.Dispatch(Event.NearExit);
    }

    void StepToExit(bool isThere)
    {
        m_IsAtExit = isThere;
        if (m_OffersExit)
            Dispatcher.Dispatch(isThere ? Event.NearExit : Event.LeaveExit);
    }

    /// <summary>A town's shop has doors with a card on them. One that stands alone by the road has neither.</summary>
    IEnumerator Cover(string doors, string card, string name, Color color)
    {
        m_TransitionCtrl = m_FacilityInfo.IncludeData is { } city
            ? TitleCard.CreateTransition(this, TransitionName + doors, TransitionName + card, cover =>
                UIMapShopTransition.Attach(
                    cover,
                    new UIMapShopTransition.Param
                    {
                        Name = name,
                        PrefectureName = city.PrefectureName,
                        EnglishTitle = city.EnName,
                        Color = color,
                    }
                )
            )
            : MapTransition.CreateTransition(null, null);
        return m_TransitionCtrl.RequestOut();
    }

    void PlayDoor() =>
        SoundManager.I.PlaySe(
            m_FacilityInfo.Data.FacilityType == FacilityType.ConvenienceStore
                ? SoundId.SE.MapFacilityEnterConvenience
                : SoundId.SE.MapFacilityEnterStore
        );

    /// <summary>Builds the room from the same kinds of floors, walls and furniture as the player's own.</summary>
    IEnumerator SetupFacilityModel(FacilityDataSet room)
    {
        m_FacilityRoot = new SceneObject("FacilityRoot");
        var floor = BuiltIn.Load<MyRoomFloorManager>("Prefab/MyRoomFloorManager")!.Copy(m_FacilityRoot);
        var objects = BuiltIn.Load<MyRoomObjectManager>("Prefab/MyRoomObjectManager")!.Copy(m_FacilityRoot);
        var setting = MyRoomScene.CreateFloorSetting();
        Func<Transform> onView = () => m_Map.MainCamera.Transform;
        floor.Initialize(new FloorParam { Setting = setting, OnView = onView });
        objects.Initialize(ObjectParam.Create(floor, setting, onView));
        yield return floor.Setup(room.DecorationSet, room.UnlockStatusMap);
        yield return objects.Setup(room.ObjectList, true);
        m_FacilityRoot.Transform.LocalScale = new(FacilityScale);
        // The sun shines over the customer's shoulder. From behind the counter it would put him in its shade, in which he seems to float.
        m_FacilityRoot.Transform.LocalAngles = new Vector3(0, 180, 0);
        objects.ObjectCallBack(OnObjectProcess);
        floor.ObjectCallBack(block => block.SetWallColliderForMap());
    }

    /// <summary>Replaces the placeholders of the shopkeeper and the exit.</summary>
    void OnObjectProcess(MyRoomObjectEditInstance placed)
    {
        switch (placed.Info.MyRoomObject.Category)
        {
            case MyRoomObjectCategory.Clerk:
                SetupShopEvent(Replace(placed));
                break;
            case MyRoomObjectCategory.Doorway:
                var exit = Replace(placed);
                MapFacilityEvent.Attach(exit, ExitZone, default, () => StepToExit(true), () => StepToExit(false));
                m_StartPos = exit.Transform.Position;
                break;
            case MyRoomObjectCategory.GameMachine:
                AttachShopZone(new SceneObject("PlayZone", placed.Instance), MachineZone, MachineZoneAt);
                break;
            case MyRoomObjectCategory.Rug:
                foreach (var collider in placed.Object.GetAllInChildren<Collider>(inactiveToo: true))
                    collider.RemoveSelf();
                break;
        }
    }

    static SceneObject Replace(MyRoomObjectEditInstance placed)
    {
        var model = placed.Instance!;
        var place = new SceneObject(model.Name, model.Parent);
        place.Transform.Place(model.Transform.Position, model.Transform.Rotation);
        model.Destroy();
        return place;
    }

    void SetupShopEvent(SceneObject stand)
    {
        m_LookPos = stand.Transform.Position;
        m_IsClerkLoading = true;
        ResourceManager
            .I.Load<SceneObject>(ShopClerkPath + (StandIn?.Clerk ?? $"{m_FacilityInfo.Data.ModelId}"))
            .ManualHandling()
            .Observe(
                (template, error) =>
                {
                    m_IsClerkLoading = false;
                    if (error is not null || stand.IsDestroyed)
                        return;
                    m_Clerk = template.Copy(stand).Get<Animator>();
                    var counter = new SceneObject("Counter", stand).Add<BoxCollider>();
                    counter.Size = Counter;
                    counter.Center = CounterAt;
                    AttachShopZone(stand, ClerkZone, ClerkZoneAt);
                }
            );
    }

    /// <summary>Adds a zone in which the robot gets the prompt to buy or play something.</summary>
    void AttachShopZone(SceneObject place, Vector3 size, Vector3 center) =>
        MapFacilityEvent.Attach(place, size, center, TellNearShop, () => Dispatcher.Dispatch(Event.LeaveShop));

    [EventHandler(UIMapMain.Event.FacilityExit)]
    void FacilityExit() => Dispatcher.Dispatch(Event.FadeOut, (Action)(() => Run(Leave())));

    IEnumerator Leave()
    {
        yield return Cover("", "Out_title", m_FacilityInfo.IncludeData?.StationName ?? "", Color.White);
        yield return Return();
    }

    /// <summary>Brings the town back. The screen is still covered.</summary>
    IEnumerator Return()
    {
        m_FacilityRoot?.Destroy();
        m_FacilityRoot = null;
        m_Map.UIManager.ClearBackGround();
        // This closes the prompts that were open in the room.
        Dispatcher.Dispatch(MapDungeonManager.Event.LeaveFacility, null);
        SoundManager.I.StopBgm(MusicFade);
        Dispatcher.Dispatch(Event.StartFinish);
        yield return WaitFor.Callback(m_Map.GoogleMapManager.StartMapLoad);
        Dispatcher.Dispatch(Event.Finish);
        PlayDoor();
        yield return m_TransitionCtrl!.RequestIn();
        Dispatcher.Dispatch(Event.FadeIn, true);
    }

    [EventHandler(MapStateDestination.Event.StartMiniMap)]
    void StartMiniMap() => ShowRoom(false);

    [EventHandler(MapStateDestination.Event.EndMiniMap)]
    void EndMiniMap() => ShowRoom(true);

    void ShowRoom(bool isShown)
    {
        m_FacilityRoot?.ActiveSelf = isShown;
    }
}
