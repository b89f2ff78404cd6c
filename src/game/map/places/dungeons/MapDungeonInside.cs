using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The inside of a dungeon. Its template marks by the names of its children where everything belongs.</summary>
public class MapDungeonInside : Component
{
    public enum Event
    {
        DisableMove = 0,
        StoryArea = 1,
        QuestArea = 2,

        /// <summary>With its `NamedAreaCommon`.</summary>
        ExpireTimeLimitedNameArea = 3,
        OnEnterDeliveryArea = 4,
        OnExitDeliveryArea = 5,

        /// <summary>With a `CameraTransInfo`.</summary>
        StartAlterDirection = 6,
        FinishAlterDirection = 7,
        OnDeliverComplete = 8,
    }

    protected const string DeliveryItemRoot = "DeliveryItemRoot";

    /// <summary>Distance from the story's place at which its scene starts, in world units.</summary>
    const float StoryRadius = 3;

    SceneObject[] m_EnemyLocator = [],
        m_ItemLocator = [],
        m_TreasureLocator = [];

    [NonSerialized]
    MapDungeonManager m_Manager;

    [NonSerialized]
    MapDungeonUnvisualizeController m_UnvisualizeController;

    [NonSerialized]
    MapCameraObjectHit m_Sight;

    [NonSerialized]
    MapPoliteTrees? m_Trees;

    /// <summary>Colliders that go during a battle: their names end with "hide".</summary>
    [NonSerialized]
    SceneObject[] m_HideObjects;
    MapLensFlare? m_LensFlare;

    /// <summary>Where the light stands, and where it moves during a battle.</summary>
    Vector3 m_LensFlareInitLocalPosition;
    Transform? m_LensFlareShootingLocator;

    /// <summary>Particles in the air, which move with the robot.</summary>
    [NonSerialized]
    SceneObject m_EffectRoot;
    bool m_IsIgnoreEscape,
        m_IsIgnoreEscapeForExpire;

    /// <summary>The server's data of the dungeon.</summary>
    [field: NonSerialized]
    public NamedAreaCommon Data { get; private set; }

    [field: NonSerialized]
    public Transform EntryPoint { get; private set; }

    /// <summary>Where the robot stands while it is in the garage.</summary>
    public Transform? MenuPoint { get; private set; }

    /// <summary>The place of the boss, or of what the quest asks for.</summary>
    public Transform? QuestPoint { get; private set; }

    // The places of the two BOSSES in a time-limited dungeon.
    public Transform? NormalBossPoint { get; private set; }
    public Transform? SpecialBossPoint { get; private set; }
    public string NamedAreaCommonId => Data.NamedAreaCommonId;

    /// <summary>The colours at the edges of the screen; null when the dungeon has none.</summary>
    public ScreenGradientData? DungeonScreenGradientData => Object.GetInChildren<MapScreenGradientData>()?.Data;

    /// <summary>The place where the story's scene starts.</summary>
    public Transform? EpisodePoint { get; private set; }

    /// <summary>Look and sound of the dungeon, for all times of the day.</summary>
    [field: NonSerialized]
    public MapDungeonInsideData InsideData { get; private set; }

    /// <summary>Look and sound of the dungeon at the current time of the day.</summary>
    public MapDungeonInsideData.SituationInfo? Situation =>
        InsideData.InfoAt(m_Manager.Map.GoogleMapManager.GroundData?.Situation ?? default);

    /// <summary>The dungeon's music at the current time of the day.</summary>
    public SoundId.BGM SoundId => Situation?.BgmId ?? global::SoundId.BGM.MapDungeon;

    /// <summary>True where the sky can't be seen.</summary>
    public bool IsClosed => Data.DungeonType is DungeonType.Subway or DungeonType.Cave;

    protected IDispatcher Dispatcher => m_Manager.Map.Dispatcher;

    [field: NonSerialized]
    protected SceneObject Placement { get; private set; }

    public static MapDungeonInside Create(SceneObject template, NamedAreaCommon data)
    {
        var made = template.Copy((SceneObject?)null);
        return data.IsAlter ? made.Add<MapAlterDungeonInside>() : made.Add<MapDungeonInside>();
    }

    public void Initialize(NamedAreaCommon data, MapDungeonInsideData insideData, MapDungeonManager manager)
    {
        Data = data;
        InsideData = insideData;
        m_Manager = manager;
        Dispatcher.Bind(this);
        Placement = Object.Find("Root/Placement")!;
        EntryPoint = Placement.Find("EntryPoint")!.Transform;
        MenuPoint = Placement.Find("MenuPoint")?.Transform;
        QuestPoint = Placement.Find("QuestPoint")?.Transform;
        EpisodePoint = Placement.Find("EpisodePoint")?.Transform;
        NormalBossPoint = Placement.Find("BossRoot/Normal")?.Transform;
        SpecialBossPoint = Placement.Find("BossRoot/Special")?.Transform;
        m_EnemyLocator = Places("EnemyRoot");
        m_ItemLocator = Places("ItemRoot");
        m_TreasureLocator = Places("TreasureRoot");
        Random.Shared.Shuffle(m_TreasureLocator);
        m_EffectRoot = new SceneObject("EffectRoot", Object);
        m_UnvisualizeController = Object.GetOrAdd<MapDungeonUnvisualizeController>();
        m_UnvisualizeController.SetUp();
        m_Sight = Object.Add<MapCameraObjectHit>();
        m_Sight.Init(Object);
        m_Trees = Object.GetInChildren<MapPoliteTrees>();
        SetCamera(manager.Map.MainCamera);
        var collision = Object.Find("Root/Collision");
        if (collision is null)
            AppLog.Map.Error("Collisionが設置されていません");
        m_HideObjects =
        [
            .. (collision?.GetAllInChildren<Collider>() ?? [])
                .Select(collider => collider.Object)
                .Where(thing => thing.Name.EndsWith("hide", StringComparison.Ordinal)),
        ];
        foreach (var wall in Placement.Find("EscapeRoot")?.GetAllInChildren<Collider>() ?? [])
            ColliderEventReceiver.Attach(wall.Object, other => OnTouch(other, manager.Escape));
        if (EpisodePoint is { } story)
        {
            var zone = story.Object.Add<SphereCollider>();
            zone.Radius = StoryRadius;
            zone.IsTrigger = true;
            ColliderEventReceiver.Attach(story.Object, other => OnTouch(other, () =>
                {
                    zone.Enabled = false;
                    Dispatcher.Dispatch(Event.StoryArea);
                }));
        }
        OnSetup();

        SceneObject[] Places(string root) => [.. Placement.Find(root)?.Children ?? []];
    }

    void SetCamera(Camera camera)
    {
        Object.GetInChildren<MapWaterLight>()?.Setup(camera);
        m_LensFlareShootingLocator = Placement.Find("LensFlareFocusLocator")?.Transform;
        m_LensFlare = Object.GetInChildren<MapLensFlare>();
        if (m_LensFlare is null)
            return;
        m_LensFlare.Camera = m_LensFlare.DrawCamera = camera;
        m_LensFlareInitLocalPosition = m_LensFlare.Transform.LocalPosition;
    }

    [EventHandler(GoogleMapManager.Event.CreateInsideDungeonEff)]
    void CreateInsideEnvironmentEffect()
    {
        foreach (var old in m_EffectRoot.Children.ToArray())
            old.Destroy();
        string[] paths = Situation is { } info ? [info.EnvironmentEffPath, info.EnvironmentFarEffPath] : [];
        foreach (var path in paths.Where(path => path != ""))
            ResourceManager
                .I.Load<SceneObject>(path)
                .ObserveSuccess(effect =>
                {
                    if (!IsDestroyed)
                        effect.Copy(m_EffectRoot);
                });
    }

    /// <summary>Sets up what only this kind of dungeon has. Most kinds have no altar, so the base method hides the altar.</summary>
    protected virtual void OnSetup()
    {
        Placement.Find("AltarRoot")?.ActiveSelf = false;
        Placement.Find(DeliveryItemRoot)?.ActiveSelf = false;
    }

    /// <summary>Loads what must be there before the player sees the dungeon.</summary>
    public virtual IEnumerator LoadAsset()
    {
        yield break;
    }

    protected virtual void OnEscape() { }

    /// <summary>From here on the dungeon doesn't lead the robot out, and the story doesn't begin, since it is on its way out already.</summary>
    public void IgnoreEscape()
    {
        m_IsIgnoreEscape = true;
        EpisodePoint?.Object.ActiveSelf = false;
        OnEscape();
    }

    public void EnableIgnoreEscapeForExpire(bool isIgnored) => m_IsIgnoreEscapeForExpire = isIgnored;

    protected static void OnTouch(Collider other, Action action)
    {
        if (other.Object.Name == "EventCollider")
            action();
    }

    protected override void OnFrame()
    {
        var robot = m_Manager.Map.PlayerManager.PlayerPos;
        m_EffectRoot.Transform.Position = robot;
        var eye = m_Manager.Map.MainCamera.Transform.Position;
        m_Sight.Look(eye, robot);
        m_Trees?.MakeRoom(eye, robot);
        if (
            m_IsIgnoreEscape
            || m_IsIgnoreEscapeForExpire
            || !Data.IsLimited
            || Data.TimeLimitedNamedArea.IsOpen(TimeManager.I.CurrentTime)
        )
            return;
        m_IsIgnoreEscapeForExpire = true;
        Dispatcher.Dispatch(Event.DisableMove);
        UIManager.I.OpenOkDialog("", MessageId.MapData.TimeLimitedExpireMessage, () =>
        {
            m_Manager.Escape();
            Dispatcher.Dispatch(Event.ExpireTimeLimitedNameArea, Data);
        });
    }

    // Walls are hidden that would stand between the player and his enemy, or between the camera and the robot in the garage.

    [EventHandler(MapEnemy.Event.Focus)]
    void OnFocus()
    {
        OnCustomFocus();
        MakeRoom(true);
    }

    [EventHandler(MapStateMainCustom.Event.CustomFocus)]
    void OnCustomFocus() => m_UnvisualizeController.Unvisualize(m_Manager.Map.PlayerManager.PlayerPos);

    void MakeRoom(bool isBattle)
    {
        foreach (var thing in m_HideObjects)
            thing.ActiveSelf = !isBattle;
        if (m_LensFlare is null)
            return;
        if (!isBattle)
            m_LensFlare.Transform.LocalPosition = m_LensFlareInitLocalPosition;
        else if (m_LensFlareShootingLocator is { } place)
            m_LensFlare.Transform.Position = place.Position;
    }

    /// <summary>Hides the walls around the camera, which looks at the boss from afar.</summary>
    [EventHandler(MapEnemy.Event.BossFocusLatter)]
    void OnBossFocusLatter(MapEnemy enemy)
    {
        var camera = m_Manager.Map.MainCamera.Transform.Position;
        m_UnvisualizeController.Unvisualize(camera, Vector3.Distance(camera, enemy.Pos) / 2);
    }

    [EventHandler(MapState.BaseEvent.UnFocus)]
    void OnUnFocus()
    {
        OnCustomUnFocus();
        MakeRoom(false);
    }

    [EventHandler(MapStateMainCustom.Event.CustomUnFocus)]
    void OnCustomUnFocus() => m_UnvisualizeController.Visualize();

    /// <summary>The place in the dungeon to which the player is led; null when his destination is somewhere else.</summary>
    public Vector3? GetLookAtPosition(MapDestination destination) =>
        Data.IsSameNamedArea(destination) ? (destination.IsEpisode ? EpisodePoint : QuestPoint)?.Position : null;

    // Positions by their index; null when the dungeon has fewer.
    public Vector3? GetItemPosition(int index) => Place(m_ItemLocator, index);

    public Vector3? GetTreasurePosition(int index) => Place(m_TreasureLocator, index);

    public Vector3? GetEnemyPosition(int index) => Place(m_EnemyLocator, index);

    static Vector3? Place(SceneObject[] places, int index) =>
        index < places.Length ? places[index].Transform.Position : null;
}
