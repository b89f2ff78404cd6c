/*
 * Keeps the water around the robot stocked with the amounts of fish that the server last sent.
 * OnEntityResponse stores these amounts; every few seconds OnFrame calls Refill, which compares
 * them with m_FishList, drops surplus fish and searches rings around the robot for places for the
 * missing ones. Events sent during fishing add fish near a spot, move one to the float, point the
 * fish at the float or remove the caught one. Create and Remove keep the list and the scene
 * objects in step. Initialize has to run first, because the rest reads m_Map.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The fish in the water around the robot. The server says how many of each size there are; their places are chosen here.</summary>
public class MapFishManager : Component, IMapEntities
{
    public enum ReceiveEvent
    {
        /// <summary>With an `AddFishParam`.</summary>
        AddFish = 0,

        /// <summary>With the float's position, near which a fish from far away is placed.</summary>
        ReplaceFish = 1,
    }

    public record AddFishParam(FishSpawnInfo[] FishSpawnInfos, Vector3 PopLocation);

    // Metres.
    const float FISH_POP_OFFSET_RANGE = 20,
        FISH_LEAVE_DISTANCE = 300,
        FISH_CREATE_INTERVAL = 80,
        FISH_FIRST_DISTANCE = 150;

    /// <summary>Seconds until other fish come to where one was caught.</summary>
    const float FISH_REPLACE_DELAY = 3,
        RefillSeconds = 3;
    /// <summary>
    /// These bound the random searches, which may find no water at all. With 16 shore points a
    /// circle is tested every 22.5 degrees.
    /// </summary>
    const int AddTries = 50,
        ReplaceTries = 20,
        ShorePoints = 16;

    /// <summary>World units of open water that a fish of each size needs on every side.</summary>
    static readonly Dictionary<FishShadowSize, float> CreateNeedRadius = new()
    {
        [FishShadowSize.Small] = 6,
        [FishShadowSize.Medium] = 7,
        [FishShadowSize.Large] = 10,
    };

    public static readonly MapFishMoveParam FishMoveParam = new();

    /// <summary>
    /// Refill counts these fish against the server's amounts, so a fish that leaves the list is
    /// replaced later, whatever became of its object.
    /// </summary>
    readonly List<MapFish> m_FishList = [];

    [NonSerialized]
    MapManager m_Map;
    SceneObject m_RootObject;
    FishSpawnInfo[] m_ResponseSpawnInfos = [];
    float m_FishLeaveDistance,
        m_FishCreateFirstDistance,
        m_FishCreateDistInterval,
        m_FishingDistanceBetween;
    MapFish? m_Target;
    /// <summary>
    /// Where the world's zero point lay on the globe when the positions of the fish were last
    /// right. MoveFloatOrigin needs it to work out the shift.
    /// </summary>
    LatLng m_Origin;

    /// <summary>True while the robot pulls a fish out of the water.</summary>
    bool m_IsFighting;
    bool m_CanFishMove = true;

    /// <summary>
    /// Seconds until the next Refill. It goes on falling below zero while the map loads, so the
    /// refill then comes in the first frame that allows it.
    /// </summary>
    float m_NextRefill;

    public IReadOnlyList<MapFish> FishList => m_FishList;
    public IDispatcher Dispatcher => m_Map.Dispatcher;
    public IWaterResolver Water => m_Map.GoogleMapManager;

    /// <summary>World units.</summary>
    public float FishDetectDistance { get; private set; }

    /// <summary>True while a fish is at the float or on the hook, so that no other one comes.</summary>
    public bool IsExistTarget => m_Target.Exists() || m_IsFighting;

    public bool IsAnySeeing => m_FishList.Exists(fish => fish.Object.Active && fish.SeesFloat);

    static float Scale => GoogleMapManager.MapScale.X;
    Vector3 Here => m_Map.PlayerManager.PlayerPos;

    public void Initialize(MapManager map)
    {
        // Must come first: Dispatcher, used in the next line, reads m_Map.
        m_Map = map;
        Dispatcher.Bind(this);
        m_RootObject = new SceneObject("Root", Object);
        FishDetectDistance = MapConstant.Get("FishDetectDistance", 0);
        m_FishLeaveDistance = MapConstant.Get("FishDestroyDistance", FISH_LEAVE_DISTANCE) * Scale;
        // The lower limit of 1 keeps the loops in CreateFishes moving: with an interval of 0
        // neither the ring nor the angle would ever advance.
        m_FishCreateDistInterval =
            Math.Max(1, MapConstant.Get("FishCreateDistanceInterval", FISH_CREATE_INTERVAL)) * Scale;
        m_FishCreateFirstDistance = MapConstant.Get("FishCreateFirstDistance", FISH_FIRST_DISTANCE) * Scale;
        m_FishingDistanceBetween = (MasterDataManager.I.ClientMapSetting?.FishDistanceBetween ?? 100) * Scale;
    }

    public void SetRootActive(bool isActive) => m_RootObject.ActiveSelf = isActive;

    /// <summary>
    /// The server's amounts stay stored, so a later Refill makes new fish unless OnEntityResponse
    /// has brought an empty list.
    /// </summary>
    public void DestroyAll()
    {
        // Remove changes m_FishList, so the loop runs over a copy.
        foreach (var fish in m_FishList.ToArray())
            Remove(fish);
    }

    /// <summary>
    /// Keeps the fish at their places on the globe after the world's zero point has moved. The old
    /// zero point, expressed in the new coordinates, is the way each fish has to shift.
    /// </summary>
    public void MoveFloatOrigin()
    {
        // Has to be worked out before m_Origin is overwritten in the next line.
        var way = m_Map.GoogleMapManager.FromLatLngToVector3(m_Origin, true);
        m_Origin = m_Map.GoogleMapManager.FromVector3ToLatLng(default, true);
        foreach (var fish in m_FishList)
            fish.Shift(way);
    }

    /// <summary>Takes over from the server how many fish of each size there should be.</summary>
    public void OnEntityResponse(FishSpawnInfo[]? infos)
    {
        // Without fish there are no old positions to carry over, so the present zero point can be
        // taken. With fish, m_Origin must stay the one their positions belong to.
        if (m_FishList.Count == 0)
            m_Origin = m_Map.GoogleMapManager.FromVector3ToLatLng(default, true);
        m_ResponseSpawnInfos = infos ?? [];
        // Makes the next frame refill at once instead of waiting out the interval.
        m_NextRefill = 0;
    }

    void Refill()
    {
        var missing = new Shoal();
        foreach (var info in m_ResponseSpawnInfos)
        {
            var held = m_FishList.Where(fish => fish.ShadowSize == info.FishShadowSize).ToList();
            missing[info.FishShadowSize] = Math.Max(0, info.Amount - held.Count);
            // The farthest fish go first, where the player is least likely to notice. With 5 held
            // and an amount of 3, two go; with fewer held than wanted, Take gets a negative count
            // and yields none.
            foreach (var surplus in held.OrderByDescending(DistanceTo(Here)).Take(held.Count - info.Amount))
                Remove(surplus);
        }
        CreateFishes(missing);
    }

    static Func<MapFish, float> DistanceTo(Vector3 place) =>
        fish => Vector3.DistanceSquared(fish.Transform.Position, place);

    /// <summary>Looks for places on rings around the robot, from near to far.</summary>
    void CreateFishes(Shoal missing)
    {
        for (var far = m_FishCreateFirstDistance; far < m_FishLeaveDistance; far += m_FishCreateDistInterval)
        {
            // Chosen so that neighbouring places on a ring lie about one interval apart. With the
            // default distances the rings are at 150 and 230 metres, as 310 is beyond 300; the
            // first has a step of about 28 degrees and 13 places, the second about 19 degrees and
            // 19 places.
            var step = MathF.Atan2(m_FishCreateDistInterval, far);
            for (var angle = step; angle < MathF.Tau + step; angle += step)
            {
                if (missing.IsEmpty)
                    return;
                var (sine, cosine) = MathF.SinCos(angle);
                var place = Scatter(Here + new Vector3(cosine, 0, sine) * far);
                // Fish created earlier in this search count too, so a new shoal spreads out.
                // AddFishResponse and ReplaceFish leave this test out, since their fish belong
                // near a given spot.
                if (!IsNearOther(place))
                    TryCreate(place, missing);
            }
        }
    }

    /// <summary>Tries to place a fish of a random size; a small one may fit where a large one doesn't.</summary>
    void TryCreate(Vector3 place, Shoal missing)
    {
        if (!GoogleMapManager.IsHitWater(place))
            return;
        // Callers check that something is still missing before they come here. The count falls
        // only after success, so a size that didn't fit is still wanted at the next place.
        var size = missing.Choose();
        if (Create(place, size) is not null)
            missing[size]--;
    }

    /// <summary>
    /// Moves a place by up to 20 metres along each axis, thus up to about 28 metres diagonally.
    /// </summary>
    static Vector3 Scatter(Vector3 place)
    {
        var range = FISH_POP_OFFSET_RANGE * Scale;
        return place + new Vector3(Dice.Range(-range, range), 0, Dice.Range(-range, range));
    }

    /// <summary>
    /// Compares flat distances, so differences in height don't matter.
    /// </summary>
    bool IsNearOther(Vector3 place) =>
        m_FishList.Exists(fish =>
            fish.Object.Active && ((fish.Transform.Position - place) with { Y = 0 }).Length() < m_FishingDistanceBetween
        );

    /// <summary>
    /// True if every tested point on the circle is water. It says nothing about the inside, which
    /// is why Create tests two circles.
    /// </summary>
    static bool IsExistAroundWater(Vector3 centre, float radius)
    {
        for (var i = 1; i <= ShorePoints; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / ShorePoints);
            var place = centre + new Vector3(sine, 0, cosine) * radius;
            if (!GoogleMapManager.ContainWater(GoogleMapManager.RaycastAllTerrain(place, GoogleMapManager.FootMask)))
                return false;
        }
        return true;
    }

    /// <summary>
    /// Returns null, and changes nothing, if the template isn't there or the water is too narrow
    /// for the size.
    /// </summary>
    MapFish? Create(Vector3 place, FishShadowSize size)
    {
        // A size without an entry in CreateNeedRadius throws here, so a new size needs its radius
        // there.
        var room = CreateNeedRadius[size];
        if (
            m_Map.Resource.Entity.FishRef is not { } template
            || !IsExistAroundWater(place, room)
            || !IsExistAroundWater(place, room / 2)
        )
            return null;
        var made = template.Copy(m_RootObject);
        made.Name = "MapFish";
        var fish = made.Get<MapFish>()!;
        var scale = MapConstant.Get($"FishSizeRatio{(int)size}", 0);
        fish.Init(this, OnWater(place), size, scale > 0 ? scale : 1);
        // Without ground data yet, the fish gets its situation later from OnApplyGround.
        if (m_Map.GoogleMapManager.GroundData is { } ground)
            fish.Object.Get<MapSituationData>()?.Apply(ground.Situation);
        m_FishList.Add(fish);
        return fish;
    }

    [EventHandler(GoogleMapManager.Event.ApplyGround)]
    void OnApplyGround(GoogleMapManager.ApplyGroundParam param)
    {
        foreach (var fish in m_FishList)
            fish.Object.Get<MapSituationData>()?.Apply(param.Data.Situation);
    }

    static Vector3 OnWater(Vector3 place) => GoogleMapManager.GetObjectPosFromTerrain(place, 0.15f);

    void Remove(MapFish fish)
    {
        m_FishList.Remove(fish);
        fish.Object.Destroy();
    }

    /// <summary>
    /// Unlike Remove, this leaves the fish's object alone.
    /// </summary>
    public void Forget(MapFish fish) => m_FishList.Remove(fish);

    [EventHandler(ReceiveEvent.AddFish)]
    void AddFishResponse(AddFishParam param) =>
        Tween.Call(
            FISH_REPLACE_DELAY,
            () =>
            {
                // These fish count towards the same stored amounts as all others. If they exceed
                // them, the next Refill takes away the farthest ones of that size.
                var missing = new Shoal();
                foreach (var info in param.FishSpawnInfos)
                    missing[info.FishShadowSize] = info.Amount;
                for (var left = AddTries; left > 0 && !missing.IsEmpty; left--)
                    TryCreate(Scatter(param.PopLocation), missing);
            },
            this
        );

    [EventHandler(ReceiveEvent.ReplaceFish)]
    void ReplaceFish(Vector3 cursor)
    {
        // Null when there are no fish; then a new one is created from the stored amounts instead.
        var fish = m_FishList.MaxBy(DistanceTo(Here));
        for (var left = ReplaceTries; left > 0; left--)
        {
            var place = Scatter(cursor);
            if (!GoogleMapManager.IsHitWater(place))
                continue;
            if (fish is not null)
                fish.ReplacePosition(OnWater(place));
            else if (Array.Find(m_ResponseSpawnInfos, info => info.Amount > 0) is { } info)
                Create(place, info.FishShadowSize);
            return;
        }
        // No try hit water. The farthest fish is given up, and Refill can put another one
        // elsewhere.
        if (fish is not null)
            Remove(fish);
    }

    public MapFish? GetNearlyFish(Vector3 center, Transform? ignored = null) =>
        m_FishList.Where(fish => fish.Transform != ignored).MinBy(DistanceTo(center));

    // The float, and the fish that takes it.

    [EventHandler(MapFishingManager.Event.SetTarget)]
    void SetFishTarget(Transform cursor)
    {
        foreach (var fish in m_FishList)
            fish.SetTarget(cursor);
    }

    [EventHandler(MapFishingManager.Event.ResetTarget)]
    public void ResetTarget()
    {
        foreach (var fish in m_FishList)
            fish.SetTarget(null);
        m_Target = null;
    }

    [EventHandler(MapFishingManager.Event.RemoveFish)]
    void RemoveCaught(MapFish fish) => Remove(fish);

    /// <summary>Lets the nearest fish that has seen the float take it.</summary>
    public void CheckTarget(Vector3 cursor) =>
        m_Target = m_FishList
            .OrderBy(DistanceTo(cursor))
            .FirstOrDefault(fish => fish.Object.Active && fish.BiteCheck());

    [EventHandler(MapFishingManager.Event.PlayAnim)]
    void FishingPlayerAnim(MapFishingManager.PlayerAnimParam param) =>
        m_IsFighting = param.AnimType == MapFishingManager.PlayerAnimType.Hit;

    [EventHandler(MapGeneralEventManager.Event.ReceiveGeneralEvent)]
    void OnReceiveGeneralEvent(MapGeneralTalk talk) =>
        m_CanFishMove &= talk.Type != MapGeneralTalkType.FirstTimeNearFish;

    [EventHandler(MapGeneralEventManager.Event.FinishGeneralEvent)]
    void OnFinishGeneralEvent(MapGeneralTalk talk) =>
        m_CanFishMove |= talk.Type == MapGeneralTalkType.FirstTimeNearFish;

    protected override void OnFrame()
    {
        // The walk leads to new water, which gets its fish here.
        m_NextRefill -= Clock.Delta;
        if (m_NextRefill <= 0 && m_Map is { GoogleMapManager.IsMainLoading: false, PlayerManager.IsTerrainMap: true })
        {
            m_NextRefill = RefillSeconds;
            Refill();
        }
        // Runs backwards because Remove shortens the list.
        for (var i = m_FishList.Count - 1; i >= 0; i--)
            if (
                Vector3.DistanceSquared(m_FishList[i].Transform.Position, Here)
                > m_FishLeaveDistance * m_FishLeaveDistance
            )
                Remove(m_FishList[i]);
    }

    protected override void OnLateFrame()
    {
        if (!m_CanFishMove)
            return;
        // An index copes with a fish leaving the list during its update, where foreach would
        // throw.
        for (var i = 0; i < m_FishList.Count; i++)
            if (m_FishList[i].Object.Active)
                m_FishList[i].RandomUpdate();
    }
}
