/*
 * Puts one landmark on the map and answers whether something hits it. `Create` places it from its
 * coordinates and starts loading its model; until that arrives, hits are measured with a fixed
 * radius, afterwards with the bounds of the model's collider. Hiding takes two steps: `Hide`
 * records a reason and `Apply` switches the object accordingly. `MakeRoom` is apart from that and
 * works on the model alone.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>A landmark. It is hidden as long as there is a reason, such as a dungeon or the robot in its place.</summary>
public class MapCommon3DObject : Component, IMapClearing
{
    public const float RESERVE_VACATE_RANGE = 6.2f;
    public const float SQRD_RESERVE_VACATE_RANGE = RESERVE_VACATE_RANGE * RESERVE_VACATE_RANGE;

    /// <summary>World units by which the widest landmark, the Ferris wheel, reaches over its foot.</summary>
    const float Overhang = 3.5f;

    /// <summary>
    /// Set from the moment a path is found until the model stands; if loading doesn't succeed it
    /// stays set, and the fixed radius goes on being used.
    /// </summary>
    bool m_IsLoading;
    MapCommonObject m_Data;
    IMapTerrainRaycastController? m_RaycastCtrl;
    IDispatcher? m_Dispatcher;
    Collider? m_Collider;
    MapHitObjectController m_Model;
    Reason m_Reasons;

    public enum Event
    {
        MoveFloatOrigin = 0,

        /// <summary>With the landmark, once its model stands there.</summary>
        Placed = 1,
    }

    /// <summary>
    /// Each reason has its own bit, so several can hold at once: Dungeon and Player make 5, and
    /// without Dungeon 4 is left, which still hides.
    /// </summary>
    [Flags]
    public enum Reason
    {
        Dungeon = 1,
        Destination = 2,
        Player = 4,
        CloseUp = 8,
    }

    public MapCommonObject Data => m_Data;

    public static MapCommon3DObject Create(
        MapCommonObject data,
        SceneObject parent,
        IGoogleMapServiceCoord coord,
        IDispatcher? dispatcher,
        MapCommonObjectData objData
    )
    {
        var made = new SceneObject("CommonObject", parent).Add<MapCommon3DObject>();
        made.m_Data = data;
        made.m_Dispatcher = dispatcher;
        made.Setup(coord, objData);
        return made;
    }

    void Setup(IGoogleMapServiceCoord coord, MapCommonObjectData objData)
    {
        // Without a path nothing is loaded or attached, and as `m_IsLoading` stays false and there
        // is no collider, `IsHit` finds nothing.
        if (Array.Find(objData.m_Data, entry => entry.Id == m_Data.ModelId)?.Path is not { Length: > 0 } path)
        {
            AppLog.Map.Error($"NotPathId = {m_Data.ModelId}");
            return;
        }
        m_IsLoading = true;
        // `IsHit` measures from `m_Data.Pos` while the model loads, so the place must be set
        // before.
        UpdatePos(coord);
        m_RaycastCtrl = MapTerrainRaycastHitController.Attach(Object, 1, m_Data.OffsetHeight);
        ResourceManager
            .I.Load<SceneObject>(path)
            .ObserveSuccess(template =>
            {
                // The landmark may have been destroyed while its model was loading.
                if (IsDestroyed)
                    return;
                var model = template.Copy(Object);
                model.Transform.LocalScale = new(m_Data.Scale);
                model.Transform.LocalAngles = new(0, m_Data.Rotate, 0);
                m_IsLoading = false;
                m_Collider = model.GetInChildren<Collider>();
                m_Model = model.Add<MapHitObjectController>();
                CheckHit();
                m_Dispatcher?.Dispatch(Event.Placed, this);
            });
    }

    void UpdatePos(IGoogleMapServiceCoord coord)
    {
        m_Data.CreatePos(coord);
        Transform.Position = m_Data.Pos;
    }

    public void MoveFloatOrigin(IGoogleMapServiceCoord coord)
    {
        UpdatePos(coord);
        m_RaycastCtrl?.Reset();
        m_Dispatcher?.Dispatch(Event.MoveFloatOrigin, m_Data);
        // While the model is still loading there is no collider to check; the load callback calls
        // `CheckHit` itself.
        if (!m_IsLoading)
            CheckHit();
    }

    public void SetupMaterial(MapGroundData? data) => MapSituationData.ApplyAll(Object, data);

    /// <summary>Fades while it stands between the robot and the camera.</summary>
    public void MakeRoom(Vector3 robot, Vector3 eye)
    {
        if (!m_Collider.Exists())
            return;
        var box = m_Collider.Bounds;
        var (seen, camera) = (FromAbove(robot - box.Center), FromAbove(eye - box.Center));
        // a landmark beyond the robot doesn't count, however near
        seen += Vector2.Normalize(camera - seen) * (Overhang + 1);
        // Half the box's size is widened by `Overhang` on both axes: 10 by 6 seen from above
        // becomes half sizes of 8.5 and 6.5.
        if (DuckingHouse.Crosses(seen, camera - seen, FromAbove(box.Size / 2) + new Vector2(Overhang)))
            m_Model.Hide();
        else
            m_Model.Show();

        static Vector2 FromAbove(Vector3 at) => new(at.X, at.Z);
    }

    /// <summary>Adds or takes away a reason to hide the landmark, which shows when there is none. True when that has changed.</summary>
    public bool Hide(Reason reason, bool isHidden = true)
    {
        var before = m_Reasons;
        m_Reasons = isHidden ? m_Reasons | reason : m_Reasons & ~reason;
        // A second reason changes nothing visible: adding Player to Dungeon goes from 1 to 5 and
        // gives false.
        return m_Reasons == 0 != (before == 0);
    }

    public bool IsHiddenFor(Reason reason) => (m_Reasons & reason) != 0;

    /// <summary>
    /// Being apart from `Hide`, it lets a landmark stay out of sight after its last reason is gone,
    /// until the effect in `MapCommon3DObjectManager` shows it.
    /// </summary>
    public void Apply() => Object.ActiveSelf = m_Reasons == 0;

    /// <summary>
    /// Squared half diagonal of the box seen from above: 6 by 8 gives 3² + 4² = 25.
    /// </summary>
    public float GetReserveSqrRange() =>
        m_Collider.Exists() && m_Collider.Active
            ? (m_Collider.Bounds.Size with { Y = 0 } / 2).LengthSquared()
            : SQRD_RESERVE_VACATE_RANGE;

    /// <summary>Whether a position lies in the landmark, seen from above.</summary>
    public bool IsHit(Vector3 position)
    {
        if (m_IsLoading)
            return Vector3.DistanceSquared(position, m_Data.Pos) < SQRD_RESERVE_VACATE_RANGE;
        // The position takes the height of the box's centre, so that only x and z decide.
        return m_Collider.Exists()
            && m_Collider.Bounds is var bounds
            && bounds.Contains(position with { Y = bounds.Center.Y });
    }

    bool IMapClearing.Covers(Vector3 place) => IsHit(place);

    public bool IsHit(Bounds box)
    {
        if (m_IsLoading)
        {
            // The point of the box closest to the landmark, with the height left out of the
            // distance.
            var nearest = Vector3.Clamp(m_Data.Pos, box.Minimum, box.Maximum) with { Y = m_Data.Pos.Y };
            return Vector3.DistanceSquared(nearest, m_Data.Pos) < SQRD_RESERVE_VACATE_RANGE;
        }
        return m_Collider.Exists() && m_Collider.Bounds.Overlaps(box);
    }

    public static int GetCheckLayer() => ~GoogleMapManager.TerrainMask;

    /// <summary>Removes trees that stand in the landmark.</summary>
    void CheckHit()
    {
        if (!m_Collider.Exists() || !m_Collider.Active)
            return;
        foreach (var hit in GoogleMapManager.BoxcastAllTerrain(m_Collider, GetCheckLayer()))
            if (hit.Collider.Object.GetInParents<MapTreeBehavior>() is { } tree)
            {
                tree.Object.ActiveSelf = false;
                return;
            }
    }
}
