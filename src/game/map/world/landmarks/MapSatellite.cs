using System.Collections;

namespace Brevant;

/// <summary>A special building in the place of a large one outside the towns. It shows itself once it is sure of its place, else it goes.</summary>
public class MapSatellite : Component
{
    const string AssetFormat = "Map/Dungeon/Outside/Building/{0}";
    const int CheckCount = 5;
    const float CheckDuration = 0.5f;
    const string OwnBuildings = "Extruded";

    static readonly int[] BuildingIDList = [201101, 201102, 201103, 201201, 201202, 201203, 201301, 201302, 201303];

    Param m_Param;
    Collider? m_Collider;
    IMapTerrainRaycastController? m_Ground;

    public class Param
    {
        /// <summary>Which of the buildings.</summary>
        public int Index;
        public MapCityManager Owner;
        public MapGroundData? Ground;
        public Vector3 Position;
        public Quaternion Rotation;
        public Vector3 Scale;
        public Transform Root;
        public LatLng LatLng;
    }

    public static int Count => BuildingIDList.Length;

    public static MapSatellite Create(Param param)
    {
        var satellite = new SceneObject("MapSatellite", param.Root.Object).Add<MapSatellite>();
        satellite.Transform.Place(param.Position, param.Rotation);
        satellite.Transform.LocalScale = param.Scale;
        satellite.m_Param = param;
        ResourceManager
            .I.Load<SceneObject>(string.Format(AssetFormat, BuildingIDList[param.Index]))
            .AddOwner(satellite.Object)
            .ObserveSuccess(satellite.OnLoaded);
        return satellite;
    }

    void OnLoaded(SceneObject template)
    {
        if (IsDestroyed)
            return;
        m_Collider = template.Copy(Object).GetInChildren<Collider>()!;
        SetupMaterial(m_Param.Ground);
        ShowRenderer(false);
        m_Ground = MapTerrainRaycastHitController.Attach(Object, 1, 0, isBounds: true);
        if (Object.Active)
            Run(CheckPlace());
    }

    public void SetupMaterial(MapGroundData? ground) => MapSituationData.ApplyAll(Object, ground);

    void ShowRenderer(bool isShown)
    {
        foreach (var renderer in Object.GetAllInChildren<Renderer>(inactiveToo: true))
            renderer.Enabled = isShown;
        m_Collider!.Enabled = isShown;
    }

    public void MoveFloatOrigin(IGoogleMapServiceCoord coord)
    {
        Transform.Position = coord.FromLatLngToVector3(m_Param.LatLng, true);
        m_Ground?.Reset();
    }

    /// <summary>While the town is hidden, for example by a shop, nothing is checked: that begins anew.</summary>
    protected override void OnEnabled()
    {
        if (m_Collider is { Enabled: false })
            Run(CheckPlace());
    }

    /// <summary>Its check ends at once when the building goes. By itself a task would go on to the end of that frame.</summary>
    protected override void OnDisabled() => StopTasks();

    IEnumerator CheckPlace()
    {
        var tries = 0;
        while (!GoogleMapManager.IsHitTerrain(Transform.Position))
        {
            if (++tries == CheckCount)
            {
                Object.Destroy();
                yield break;
            }
            yield return WaitFor.Seconds(CheckDuration);
        }
        for (var i = 0; i < CheckCount; i++)
        {
            if (IsTaken())
            {
                Object.Destroy();
                yield break;
            }
            yield return WaitFor.Seconds(CheckDuration);
        }
        ShowRenderer(true);
        // The large building makes room for it.
        MapHitObjectBuilding.Attach(m_Collider!.Object.Children[0], m_Param.Owner.Map);
    }

    /// <summary>By anything but the map's own buildings.</summary>
    bool IsTaken()
    {
        m_Collider!.Enabled = true;
        var (bounds, turn) = (m_Collider.Bounds, m_Collider.Transform.Rotation);
        m_Collider.Enabled = false;
        return GoogleMapManager
            .BoxcastAllTerrain(bounds.Center, bounds.Size / 2, turn, ~GoogleMapManager.TerrainMask)
            .Exists(hit => !hit.Collider.Object.Name.StartsWith(OwnBuildings, StringComparison.Ordinal));
    }

    protected override void OnDestroyed() => m_Param.Owner.RemoveSatellite(this);
}
