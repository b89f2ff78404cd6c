/*
 * Puts one charger from the server's data on the map and lets the player use it a single time.
 * Create copies the template, and Setup gives it a place, a trigger, an icon with its name and an
 * entry on the rader; from then on IsUsed decides its form and its rader colour. OnHitPlayer only
 * marks the charger and dispatches GetRecoverySpot; no stamina is changed here. The place is
 * worked out from the map's current origin, so MoveFloatOrigin has to be called when that shifts.
 */
using Brevant;
using Brevant.Net;

/// <summary>A charger at the roadside: it gives a robot that comes near new strength, once.</summary>
public class MapRecoverySpot : Component, IMapPickUp, IMapRaderObject
{
    public enum Event
    {
        /// <summary>These two with a `RecoverySpotParam`.</summary>
        GetRecoverySpot = 0,
        DisableRecoveryIcon = 1,
        /// <summary>
        /// Carries the MapRecoverySpot itself, not a RecoverySpotParam.
        /// </summary>
        MoveFloatOrigin = 2,
    }

    public record RecoverySpotParam(string RecoverySpotId);

    const string ITEM_ON_PATH = "MapRoom/ItemOn",
        ITEM_OFF_PATH = "MapRoom/ItemOff";
    const float ColliderRadius = 1.5f;
    static readonly Color s_RecoverySpotUnusedColor = "#FFFF45".ToColor(),
        s_RecoverySpotUsedColor = "#438389".ToColor();

    [NonSerialized]
    MapManager m_Map;
    MapTerrainRaycastHitController m_RaycastCtrl;

    [NonSerialized]
    public RecoverySpot Data;

    /// <summary>
    /// Starts as the opposite of the server's ActiveFlag and can only go from false to true.
    /// </summary>
    public bool IsUsed { get; private set; }

    MapObjectRaderController.IconType IMapRaderObject.RaderType => MapObjectRaderController.IconType.RecoverySpot;
    Vector3 IMapRaderObject.RaderPosition => Transform.Position;
    Color IMapRaderObject.RaderColor => IsUsed ? s_RecoverySpotUsedColor : s_RecoverySpotUnusedColor;
    bool IMapRaderObject.IsOnRader => Object.Active;

    public static MapRecoverySpot Create(RecoverySpot data, SceneObject template, SceneObject parent, MapManager map)
    {
        var made = template.Copy(parent);
        made.Name = $"{template.Name} {data.RecoverySpotId}";
        made.SetLayer(Layer.ObjectOnMap, true);
        var spot = made.Add<MapRecoverySpot>();
        spot.Setup(data, map);
        return spot;
    }

    void Setup(RecoverySpot data, MapManager map)
    {
        Data = data;
        m_Map = map;
        var collider = Object.Add<SphereCollider>();
        collider.Radius = ColliderRadius;
        collider.IsTrigger = true;
        Transform.Position = data.CreatePos(map.GoogleMapManager);
        m_RaycastCtrl = MapTerrainRaycastHitController.Attach(Object, 1, 0);
        IsUsed = !data.ActiveFlag;
        ShowForm();
        // The rader gets position and colour from this object, so the place and IsUsed are set
        // before it is told.
        map.Dispatcher.Dispatch(MapObjectRaderController.ReceiveEvent.Add, this);
        map.IconManager.CreateIconName(
            new()
            {
                PlaceId = data.RecoverySpotId,
                Text = data.Name,
                Parent = Transform,
            }
        );
        if (IsUsed)
            map.Dispatcher.Dispatch(Event.DisableRecoveryIcon, new RecoverySpotParam(data.RecoverySpotId));
    }

    void ShowForm()
    {
        Object.Find(ITEM_ON_PATH)!.ActiveSelf = !IsUsed;
        Object.Find(ITEM_OFF_PATH)!.ActiveSelf = IsUsed;
    }

    /// <summary>Charges the robot. One with a full battery leaves the charger for later.</summary>
    public void OnHitPlayer()
    {
        // At 100 of 100 the charger stays unused and can be hit again later; at 99 it is spent.
        // Without stamina data the test for a full battery fails, and the charger is spent too.
        if (IsUsed || UserManager.I.UserDataSet?.Stamina is { } stamina && stamina.Amount >= stamina.Limit)
            return;
        // Set before the event goes out, so a second hit during its handlers returns above.
        IsUsed = true;
        ShowForm();
        m_Map.Dispatcher.Dispatch(Event.GetRecoverySpot, new RecoverySpotParam(Data.RecoverySpotId));
    }

    protected override void OnDestroyed()
    {
        if (m_Map.Exists())
            m_Map.IconManager.DestroyIconName(Data.RecoverySpotId);
    }

    /// <summary>The charger always shows its front to the camera.</summary>
    protected override void OnFrame() =>
        Transform.Angles = new Vector3(0, m_Map.MainCamera.Transform.Angles.Y + 180, 0);

    public void MoveFloatOrigin()
    {
        Transform.Position = Data.CreatePos(m_Map.GoogleMapManager);
        m_RaycastCtrl.Reset();
        m_Map.Dispatcher.Dispatch(Event.MoveFloatOrigin, this);
    }
}
