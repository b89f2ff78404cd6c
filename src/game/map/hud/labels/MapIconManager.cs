/*
 * Keeps the names and signs of the world map: building and road names, post icons, and names that
 * hang over things. Setup loads the prefabs and builds the roots, so it must run before the first
 * create call. The create methods copy a prefab beneath a root, fill it and store it in the
 * dictionary of its kind under its id. OnLateFrame then switches the roots and turns the signs to
 * the camera. Events remove names, or place them anew when the origin of the world moves.
 */
using Brevant;
using Brevant.Net;
using Quorix.MathfXZ;
using Quorix.SimpleEvent;

/// <summary>Names and signs at places in the world. Names that would cover others aren't created.</summary>
public partial class MapIconManager : Component, IMapIconListener
{
    /// <summary>Squares of the least distances in world units between two names of places, and of roads.</summary>
    const float BuildLabelIntervalSqr = 100,
        RoadLabelIntervalSqr = 900;
    /// <summary>
    /// A square too: 200 * 200, so a name goes once it is 200 units away, height included.
    /// </summary>
    const float DestroyLabelDistanceSqr = 40000;
    const float LabelLift = 0.05f;

    /// <summary>
    /// Names from the server and from the map data share this dictionary; `IsServer` on the label
    /// tells them apart.
    /// </summary>
    readonly Dictionary<string, MapBuildLabel> m_BuildingLabels = [];
    readonly Dictionary<string, MapRoadLabel> m_RoadLabels = [];
    readonly Dictionary<string, MapIconName> m_IconNames = [];
    readonly Dictionary<string, MapIconName> m_BoxIconNames = [];
    readonly Dictionary<string, MapIconCommon> m_MapIcons = [];
    MapBuildLabel m_LabelRef;
    MapRoadLabel m_RoadLabelRef;
    MapIconName m_IconNameRef;
    MapIconCommon m_PostIconRef;
    /// <summary>
    /// ShowRoot switches `Object`, while OnLateFrame switches `m_Root` beneath it, so neither
    /// overwrites the other's choice.
    /// </summary>
    SceneObject m_Root,
        m_LabelRoot,
        m_IconRoot,
        m_BoxIconRoot;
    MapManager m_Map;
    IGoogleMapServiceCoord m_Coord;
    Camera m_WorldCamera;
    /// <summary>
    /// Null until KeepFree brings it. Place also checks that it still exists.
    /// </summary>
    MapHeliport? m_Heliport;

    /// <summary>Call it before the map data brings its first names.</summary>
    public void Setup(MapManager map)
    {
        map.Dispatcher.Bind(this);
        m_Map = map;
        m_Coord = map.GoogleMapManager;
        m_WorldCamera = map.MainCamera;
        m_LabelRef = BuiltIn.Load<MapBuildLabel>("Prefabs/MapLabel")!;
        m_RoadLabelRef = BuiltIn.Load<MapRoadLabel>("Prefabs/MapRoadLabel")!;
        m_IconNameRef = BuiltIn.Load<MapIconName>("Prefabs/MapIconName")!;
        m_PostIconRef = BuiltIn.Load<MapIconCommon>("Prefabs/MapPostIcon")!;
        m_Root = new SceneObject("Root", Object);
        m_LabelRoot = new SceneObject("LabelRoot", m_Root);
        m_IconRoot = new SceneObject("IconRoot", m_Root);
        m_BoxIconRoot = new SceneObject("BoxIconRoot", m_Root);
    }

    /// <summary>False hides them all, whatever the player looks at.</summary>
    [EventHandler(ReceiveEvent.ShowRoot)]
    public void ShowRoot(bool isShow) => Object.ActiveSelf = isShow;

    Transform Eye => m_WorldCamera.Transform;

    /// <summary>
    /// A known id returns first, even with priority, so a name that is there keeps its text and
    /// place.
    /// </summary>
    public void CreateLabel(CreateStructureLabelParam param)
    {
        if (m_BuildingLabels.ContainsKey(param.PlaceId))
            return;
        // A name with priority clears its surroundings by distance alone; one with the same text
        // farther off stays. Without priority, the new name gives way instead.
        if (param.IsFirstPriority)
            Remove(m_BuildingLabels, label => IsNear(label, param.Pos));
        else if (m_BuildingLabels.Values.Any(label => IsSame(label.TextName, param.Text) || IsNear(label, param.Pos)))
            return;
        var made = m_BuildingLabels[param.PlaceId] = m_LabelRef.Copy(m_LabelRoot);
        // Setup must come before Place, which reads the `LatLng` and `HalfWidth` that it sets.
        made.Setup(param, param.LatLng, !param.IsMapFeature);
        Place(made);
        made.UpdateTargetCamera(Eye);
    }

    /// <summary>Puts the name where it belongs, or as near as it doesn't reach the landing pad, however it turns.</summary>
    void Place(MapBuildLabel label)
    {
        // Starts from the coordinates, not from where the name is now, so repeated calls don't
        // push it farther and farther from the pad.
        var place = PlaceOf(label);
        if (m_Heliport.Exists())
        {
            // The circle grows by half the name. With a radius of 5 and a half width of 3, the
            // middle of the name stays 8 units from the centre.
            var pad = new CircleXZ(m_Heliport.Transform.Position, MapHeliport.Radius + label.HalfWidth);
            if (pad.Contains(place))
                place = pad.CalculateNearestOuterPoint(place);
        }
        label.MoveTo(place, LabelLift);
    }

    /// <summary>
    /// The result depends on the current origin of the world, so it mustn't be kept once that has
    /// moved.
    /// </summary>
    Vector3 PlaceOf(MapLabelCommon label) => m_Coord.FromLatLngToVector3(label.LatLng, true);

    /// <summary>Moves names from its landing pad, now and from now on.</summary>
    internal void KeepFree(MapHeliport heliport)
    {
        // Place reads the field, so it is set before the loop.
        m_Heliport = heliport;
        foreach (var label in m_BuildingLabels.Values)
            Place(label);
    }

    /// <summary>
    /// One text within the other is enough: "Park" and "Central Park" count as the same.
    /// </summary>
    static bool IsSame(string a, string b) => a.Contains(b) || b.Contains(a);

    /// <summary>
    /// Leaves out height. 6 along X and 7 along Z give 85, which is near; 6 and 8 give exactly 100,
    /// which isn't.
    /// </summary>
    static bool IsNear(MapLabelCommon label, Vector3 position)
    {
        var way = label.Transform.Position - position;
        return way.X * way.X + way.Z * way.Z < BuildLabelIntervalSqr;
    }

    /// <summary>
    /// Whichever road name comes first keeps its place; a later one less than 30 units away is
    /// dropped, whatever its text.
    /// </summary>
    public void CreateLabelRoad(CreateRoadLabelParam param)
    {
        if (
            m_RoadLabels.ContainsKey(param.PlaceId)
            || m_RoadLabels.Values.Any(label =>
                // A new name has no height yet.
                ((label.Transform.Position - param.Pos) with { Y = 0 }).LengthSquared() < RoadLabelIntervalSqr
            )
        )
            return;
        var made = m_RoadLabels[param.PlaceId] = m_RoadLabelRef.Copy(m_LabelRoot);
        // False marks road names as map data, so DropFar can remove them.
        made.Setup(param, param.LatLng, false);
        made.MoveTo(param.Pos, LabelLift);
        made.Turn(param.Rot);
        // Comes last: it needs the angle from Turn and the position from MoveTo to choose the
        // reading side and whether the name shows at first.
        made.UpdateTargetCamera(Eye);
    }

    /// <summary>
    /// An icon that is already there only moves, whatever type `param` has. The type matters just
    /// for a new one.
    /// </summary>
    public void CreateIcon(IconParam param)
    {
        if (m_MapIcons.TryGetValue(param.IconId, out var known))
        {
            known.UpdatePos(param.Pos);
            return;
        }
        if (param.LocationType != LocationSourceType.Post)
            return;
        var made = m_MapIcons[param.IconId] = m_PostIconRef.Copy(m_IconRoot);
        made.Setup(param);
        made.UpdateTargetCamera(Eye);
    }

    public void DestroyIcon(string iconId) => Remove(m_MapIcons, iconId);

    /// <summary>The name of a charger stays yellow until the robot has used it.</summary>
    public void CreateIconName(CreateLabelParam param)
    {
        Create(m_IconNames, m_IconRoot, param);
        // Create leaves an entry for the id whether it was new or known, so the lookup succeeds. A
        // known name gets its active colour back.
        m_IconNames[param.PlaceId].SetActivate(true);
    }

    public void CreateBoxIconName(CreateLabelParam param) => Create(m_BoxIconNames, m_BoxIconRoot, param);

    /// <summary>
    /// A known id returns before Setup, so its name keeps the old text and the old parent.
    /// </summary>
    void Create(Dictionary<string, MapIconName> names, SceneObject root, CreateLabelParam param)
    {
        if (names.ContainsKey(param.PlaceId))
            return;
        var made = names[param.PlaceId] = m_IconNameRef.Copy(root);
        made.Setup(param);
        made.UpdateTargetCamera(Eye);
    }

    public void DestroyIconName(string placeId) => Remove(m_IconNames, placeId);

    public void DestroyBoxIconName(string placeId) => Remove(m_BoxIconNames, placeId);

    /// <summary>
    /// Does nothing for an unknown id. The entry leaves the dictionary along with its object, so
    /// OnLateFrame doesn't turn a destroyed sign.
    /// </summary>
    static void Remove<T>(Dictionary<string, T> signs, string id)
        where T : Component
    {
        if (signs.Remove(id, out var sign))
            sign.Object.Destroy();
    }

    static void Remove<T>(Dictionary<string, T> signs, Func<T, bool> isOld)
        where T : Component
    {
        // Runs over a copy, because the body takes entries out of the dictionary.
        foreach (var (id, sign) in signs.ToArray())
            if (isOld(sign))
                Remove(signs, id);
    }

    /// <summary>The town's names and signs stand there outdoors, those of boxes in dungeons too. All turn to the camera, whatever has moved it.</summary>
    protected override void OnLateFrame()
    {
        if (!m_WorldCamera.Exists())
            return;
        // MAP allows all three roots, FACILITY none, and any other condition only the names of
        // boxes.
        var place = m_Map.PlayerManager.GetCondition();
        // A missing main screen counts as unseen and hides the signs.
        m_Root.ActiveSelf = m_Map.MainScreen is { IsSeen: true };
        m_LabelRoot.ActiveSelf = m_IconRoot.ActiveSelf = place == MapPlayerManager.Condition.MAP;
        m_BoxIconRoot.ActiveSelf = place != MapPlayerManager.Condition.FACILITY;
        var camera = Eye;
        foreach (var label in m_BuildingLabels.Values)
            label.UpdateTargetCamera(camera);
        foreach (var label in m_RoadLabels.Values)
            label.UpdateTargetCamera(camera);
        foreach (var icon in m_MapIcons.Values)
            icon.UpdateTargetCamera(camera);
        foreach (var name in m_IconNames.Values)
            name.UpdateTargetCamera(camera);
        foreach (var name in m_BoxIconNames.Values)
            name.UpdateTargetCamera(camera);
    }

    /// <summary>Removes names of the map data that the robot has left far behind. The server removes its own.</summary>
    [EventHandler(MapPlayerManager.Event.ApiRequest)]
    void DropFar(MapPlayerManager.MovePosParam param)
    {
        bool IsFar(MapLabelCommon label) =>
            !label.IsServer && Vector3.DistanceSquared(label.Transform.Position, param.Pos) >= DestroyLabelDistanceSqr;
        Remove(m_BuildingLabels, IsFar);
        Remove(m_RoadLabels, IsFar);
    }

    /// <summary>
    /// Keeps the server's names that are still in the list. With A and B on the map and a list of B
    /// and C, A goes and B stays; C isn't created here. A list of map features changes nothing.
    /// </summary>
    [EventHandler(MapPoiNameManager.Event.DestroyPoiLabelBuild)]
    void DropOldPlaces(DestroyStructureLabelParam param)
    {
        if (!param.IsMapFeature)
            Remove(m_BuildingLabels, label =>
                label.IsServer && !param.POIList.Any(place => place.PlaceId == label.Object.Name)
            );
    }

    /// <summary>
    /// Both events turn the charger's name to its inactive colour. The spot's id must be the
    /// `PlaceId` with which the name was created.
    /// </summary>
    [EventHandler(MapRecoverySpot.Event.GetRecoverySpot)]
    [EventHandler(MapRecoverySpot.Event.DisableRecoveryIcon)]
    void OnRecoverySpotUsed(MapRecoverySpot.RecoverySpotParam spot)
    {
        if (m_IconNames.TryGetValue(spot.RecoverySpotId, out var name))
            name.SetActivate(false);
    }

    [EventHandler(MapPoiNameManager.Event.DestroyPoiLabelBuildAll)]
    void DropAllPlaces() => Remove(m_BuildingLabels, label => label.IsServer);

    /// <summary>
    /// Names from the server outlast a jump; those of the map data and the roads go.
    /// </summary>
    [EventHandler(MapJumpController.Event.MapJump)]
    void OnJump()
    {
        Remove(m_BuildingLabels, label => !label.IsServer);
        Remove(m_RoadLabels, _ => true);
    }

    /// <summary>
    /// Positions are worked out again from the coordinates. Names that hang over things are left
    /// out, as they follow their parents in MapIconName.OnFrame.
    /// </summary>
    [EventHandler(GoogleMapManager.Event.MoveFloatOrigin)]
    void MoveFloatOrigin()
    {
        foreach (var label in m_BuildingLabels.Values)
            Place(label);
        // Roads skip Place, so their names don't make way for the landing pad.
        foreach (var label in m_RoadLabels.Values)
            label.MoveTo(PlaceOf(label), LabelLift);
        foreach (var icon in m_MapIcons.Values)
            icon.UpdatePos(m_Coord.FromLatLngToVector3(icon.LatLng, true));
    }
}
