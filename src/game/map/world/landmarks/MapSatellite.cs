using System.Collections;

namespace Brevant;

/// A small building beside a large one, where nothing else stands. It shows itself once it is sure of its place, else it goes.
public class MapSatellite : Component
{
    const string AssetFormat = "Map/Dungeon/Outside/Building/{0}";
    const int CheckCount = 5;
    const float CheckDuration = 0.5f;
    const float TerrainHitOffset = 0.5f;
    const string OwnBuildings = "Extruded";

    static readonly int[] BuildingIDList = [201101, 201102, 201103, 201201, 201202, 201203, 201301, 201302, 201303];

    State m_State;
    Param m_Param;
    Collider? m_Collider;

    public enum State
    {
        Idle = 0,
        Run = 1,
        Check = 2,
        End = 3,
    }

    public class Param
    {
        /// Which of the buildings.
        public int Index;
        public MapGroundData? Ground;
        public Vector3 Position;
        public Quaternion Rotation = Quaternion.Identity;
        public Vector3 Scale = Vector3.One;
        public Transform Root;
        public LatLng LatLng;

        /// It is gone.
        public Action<MapSatellite>? OnRemove;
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
            .ObserveSuccess(satellite.OnLoaded);
        return satellite;
    }

    public void ChangeState(State state) => m_State = state;

    void OnLoaded(SceneObject template)
    {
        if (IsDestroyed)
            return;
        m_Collider = template.Copy(Object).GetInChildren<Collider>();
        SetupMaterial(m_Param.Ground);
        ShowRenderer(false);
        MapTerrainRaycastHitController.Attach(Object, 1, TerrainHitOffset, isBounds: true);
        m_State = State.Run;
    }

    public void SetupMaterial(MapGroundData? ground)
    {
        if (ground != null)
            foreach (var situation in Object.GetAllInChildren<MapSituationData>(inactiveToo: true))
                situation.Apply(ground.Situation);
    }

    public void ShowRenderer(bool isShown)
    {
        foreach (var renderer in Object.GetAllInChildren<Renderer>(inactiveToo: true))
            renderer.Enabled = isShown;
        if (m_Collider.Exists())
            m_Collider.Enabled = isShown;
    }

    public void MoveFloatOrigin(IGoogleMapServiceCoord coord) =>
        Transform.Position = coord.FromLatLngToVector3(m_Param.LatLng, true);

    protected override void OnFrame()
    {
        if (m_State != State.Run)
            return;
        m_State = State.Check;
        Run(CheckPlace());
    }

    IEnumerator CheckPlace()
    {
        var pause = WaitFor.Seconds(CheckDuration);
        int tries = 0;
        while (!GoogleMapManager.IsHitTerrain(Transform.Position))
        {
            if (++tries == CheckCount)
            {
                Object.Destroy();
                yield break;
            }
            yield return pause;
        }
        for (int i = 0; i < CheckCount; i++)
        {
            if (IsTaken())
            {
                Object.Destroy();
                yield break;
            }
            yield return pause;
        }
        ShowRenderer(true);
        m_State = State.End;
    }

    /// By anything but the map's own buildings.
    bool IsTaken()
    {
        if (!m_Collider.Exists())
            return false;
        m_Collider.Enabled = true;
        var (bounds, turn) = (m_Collider.Bounds, m_Collider.Transform.Rotation);
        m_Collider.Enabled = false;
        return GoogleMapManager
            .BoxcastAllTerrain(bounds.Center, bounds.Size / 2, turn, ~GoogleMapManager.TerrainMask)
            .Exists(hit => !hit.Collider.Object.Name.StartsWith(OwnBuildings, StringComparison.Ordinal));
    }

    protected override void OnDestroyed() => m_Param?.OnRemove?.Invoke(this);
}
