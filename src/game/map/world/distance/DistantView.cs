using Country;
using Quorix.Maps;

namespace Brevant;

/// <summary>
/// The far land round the camera, out to where Fuji can be seen from Tokyo. Its mesh is built again on another thread whenever the camera has come a good way.
/// It is that of our own country, or of the maps that the server has of the place.
/// </summary>
public class DistantView : Component
{
    const string MapPath = "Map/DistantView/Heightmap/{0}";

    /// <summary>Units of the world.</summary>
    const float NearDistance = 185,
        FarDistance = 30000;
    const int Rings = 20,
        Spokes = 128;

    /// <summary>The mesh is built again only when the camera has moved this far: before that nothing would look different.</summary>
    const float LeastMove = 30;

    /// <summary>What rises above the place rises by this share more, since real mountains look lower than one remembers them.</summary>
    const float Exaggeration = .5f;

    /// <summary>Samples between two rings. The highest one makes the outline, so that no single mountain is missed.</summary>
    const int Looks = 5;

    /// <summary>Metres from which mountains are white.</summary>
    const double SnowFrom = 2200,
        SnowTo = 2800;

    Material m_Material;
    MeshRenderer m_Renderer;
    Camera m_Camera;
    IGoogleMapServiceCoord m_CoordResolver;
    float m_MoveInterval = 1;
    float m_LatestMoveTime;
    LatLng m_Place;

    /// <summary>The place for which a mesh is being built.</summary>
    LatLng m_Next;
    Task<Mesh>? m_Loading;
    bool m_IsVisible = true;
    HeightMapData.Chunk m_CurrentChunk;

    /// <summary>The maps of the window; null when the server has none.</summary>
    HeightMapData? m_CurrentMap;

    /// <summary>The maps of which the mesh is made.</summary>
    HeightMapData? m_ShownMap;

    public void Setup(Camera camera, float moveInterval, IGoogleMapServiceCoord coordResolver)
    {
        m_Camera = camera;
        m_MoveInterval = moveInterval;
        m_CoordResolver = coordResolver;
        m_Material = new Material(Shader.Find("FarLand"));
        m_Renderer = Object.Add<MeshRenderer>();
        m_Renderer.Material = m_Material;
        m_Renderer.CastsShadow = false;
        camera.Far = Math.Max(camera.Far, FarDistance * 1.1f);
        Begin();
    }

    public void SetData(Color hill, Color sea)
    {
        m_Material.Values.Set("_Hill", hill);
        m_Material.Values.Set("_Sea", sea);
    }

    public void SetVisible(bool isVisible)
    {
        m_IsVisible = isVisible;
        m_Renderer.Enabled = isVisible && m_Renderer.Mesh is not null;
    }

    /// <summary>Follows the world's origin.</summary>
    public void MoveFloatOrigin() => Transform.Position = m_CoordResolver.FromLatLngToVector3(m_Place, true);

    void Begin()
    {
        m_LatestMoveTime = Clock.Time;
        var place = m_CoordResolver.FromVector3ToLatLng(m_Camera.Transform.Position with { Y = 0 }, true);
        LoadMap(HeightMapData.ResolveChunk((float)place.Lat, (float)place.Lng));
        var map = m_ShownMap = m_CurrentMap;
        m_Loading = Task.Run(() => Shape(place, map));
        m_Next = place;
    }

    void LoadMap(HeightMapData.Chunk chunk)
    {
        if (chunk == m_CurrentChunk)
            return;
        m_CurrentChunk = chunk;
        m_CurrentMap = null;
        var path = string.Format(MapPath, chunk);
        if (!ResourceManager.I.IsListed(path))
            return;
        var load = ResourceManager.I.Load<HeightMapData>(path).AddOwner(this);
        load.IgnoreError();
        load.ObserveSuccess(map =>
        {
            if (IsDestroyed || chunk != m_CurrentChunk)
                return;
            map.Prepare();
            m_CurrentMap = map;
        });
    }

    protected override void OnLateFrame()
    {
        if (m_Loading is { IsCompleted: true } done)
        {
            m_Loading = null;
            // a failed one is tried again with the next move
            if (done.IsCompletedSuccessfully)
                Show(done.Result);
        }
        else if (m_Loading is null && Clock.Time - m_LatestMoveTime > m_MoveInterval && HasMoved)
            Begin();
    }

    bool HasMoved =>
        m_Renderer.Mesh is null
        || m_ShownMap != m_CurrentMap
        || ((m_Camera.Transform.Position - Transform.Position) with { Y = 0 }).Length() > LeastMove;

    void Show(Mesh mesh)
    {
        m_Renderer.Mesh?.Free();
        m_Renderer.Mesh = mesh;
        m_Place = m_Next;
        MoveFloatOrigin();
        SetVisible(m_IsVisible);
    }

    internal static Mesh Shape(LatLng place, HeightMapData? map)
    {
        var ground = MapData.Atlas.Ground;
        var middle = place.ToSpot();
        var here = HeightAt(middle);
        var points = new Vector3[Rings * Spokes];
        var colors = new Color[points.Length];
        List<int> corners = [];
        var step = Math.Pow(FarDistance / NearDistance, 1 / (Rings - 1.0));
        for (var ring = 0; ring < Rings; ring++)
        {
            var distance = NearDistance * Math.Pow(step, ring);
            for (var spoke = 0; spoke < Spokes; spoke++)
            {
                var (sine, cosine) = Math.SinCos(spoke * Math.Tau / Spokes);
                var way = new Spot(sine, -cosine) * (distance / GoogleMapManager.MapScale_x);
                var at = middle + way;
                var i = ring * Spokes + spoke;
                var isSea = map?.Look(at)?.IsWater ?? ground.DryFromAfar(at) < 0;
                // the innermost ring lies below the ground, so that no gap can be seen
                var height =
                    ring == 0 ? -6
                    : isSea ? HeightAt(at) - 6
                    : Highest(HeightAt, middle, way, step);
                points[i] = new(
                    (float)(sine * distance),
                    (float)(height + Math.Max(height - here, 0) * Exaggeration) * GoogleMapManager.Metre.Y,
                    (float)(cosine * distance)
                );
                colors[i] = new(isSea ? 1 : 0, (float)Math.Clamp((height - SnowFrom) / (SnowTo - SnowFrom), 0, 1), 0);
                if (ring == 0)
                    continue;
                var next = ring * Spokes + (spoke + 1) % Spokes;
                corners.AddRange([i - Spokes, i, next, i - Spokes, next, next - Spokes]);
            }
        }
        var mesh = new Mesh { AssetName = "FarLand" };
        mesh.SetPositions(points);
        mesh.SetColors(colors);
        mesh.SetTriangles(0, corners.ToArray());
        mesh.ComputeNormals();
        return mesh;

        // in metres, as the server's maps have them
        double HeightAt(Spot at) => map?.Look(at)?.Height ?? ground.Height(at) / Ground.Rise;
    }

    /// <summary>The highest place on the way from one ring to the next.</summary>
    static double Highest(Func<Spot, double> heightAt, Spot middle, Spot way, double step)
    {
        double highest = 0;
        for (var look = 0; look < Looks; look++)
            highest = Math.Max(highest, heightAt(middle + way * Math.Pow(step, (double)look / Looks)));
        return highest;
    }

    protected override void OnDestroyed()
    {
        m_Renderer?.Mesh?.Free();
        m_Material?.Free();
    }
}
