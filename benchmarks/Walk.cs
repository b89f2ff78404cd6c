/*
 * Moves a point through a streamed map for five simulated minutes in an off-screen stage, then
 * prints how long the frames took and how much managed memory was held. Run builds the scene and
 * waits for the first load. After that each pass advances the point, now and then loads ahead or
 * moves the origin, places the camera and steps the host. The local functions Load and Follow both
 * read the shared point, so it has to be moved before they are called.
 */
using System.Numerics;
using Brevant;
using Engine;
using LocalServers;

namespace Benchmarks;

/// <summary>Straight on through the country behind the robot, faster than he can run: how long frames get while the world grows ahead, and whether it keeps memory.</summary>
static class Walk
{
    /// <summary>
    /// 150 km/h is about 41.7 m a second or 1.39 m a frame, so map is loaded about every 72 frames,
    /// the origin moves about every 720, and the walk takes about 9000.
    /// </summary>
    const float Speed = 150 / 3.6f,
        FrameSeconds = 1 / 30f,
        LoadEvery = 100,
        MoveOriginEvery = 1000,
        Minutes = 5;

    static readonly LatLng TokyoStation = new(35.6812, 139.7671);
    static readonly Vector3 Ahead = -Vector3.UnitX;

    public static void Run()
    {
        var content = Path.Combine(ServerSettings.FindContent(), "built_in");
        using var stage = new Stage(EngineMode.OffScreen, content, loadsBeside: true);
        var camera = new SceneObject("Camera") { Tag = "MainCamera" }.Add<Camera>();
        camera.FieldOfView = 50;
        camera.Near = .5f;
        camera.Far = 215;
        Drawing.Fog = true;
        Drawing.FogNear = 40;
        Drawing.FogFar = 205;
        Drawing.Samples = 1;
        var sun = new SceneObject("Sun").Add<Light>();
        sun.CastsShadow = true;
        sun.Transform.LocalAngles = new Vector3(50, 34, 0);

        var root = new SceneObject("Map");
        root.Transform.LocalScale = GoogleMapManager.MapScale;
        var town = new SceneObject("Town").Add<MapTown>();
        var map = new SceneObject("Service", root).Add<MapService>();
        map.MakesTerrain = true;
        map.Drawer = town;
        var options = new MapObjectOptions { TerrainMaterial = new Material(Shader.Find("Ground")) };
        var isThere = false;
        map.MapLoaded += () => isThere = true;
        map.InitFloatingOrigin(TokyoStation);

        // In scene units; dividing by MapScale gives the units that the map's regions and places
        // use.
        Vector3 at = default;
        void Load() =>
            map.Load(
                new MapRegion().AddCircle(at / GoogleMapManager.MapScale, 300).AddView(camera, root.Transform, 1000),
                options
            );
        void Follow()
        {
            at.Y = GoogleMapManager.GetObjectPosFromTerrain(at).Y;
            camera.Transform.Position = at + new Vector3(0, 6.6f, 0) - Ahead * 13.5f;
            camera.Transform.LookAt(at + Ahead * 6.5f);
        }

        Follow();
        Load();
        while (!isThere)
            stage.Host.Step(FrameSeconds);
        var frames = new List<double>();
        // Taken after the first load, so that the starting region belongs to the baseline.
        var before = GC.GetTotalMemory(forceFullCollection: true);
        float sinceLoad = 0,
            sinceOrigin = 0;
        for (float time = 0; time < Minutes * 60; time += FrameSeconds)
        {
            // The clock starts before loading and unloading, so their share on this thread counts
            // in the frame.
            var start = ThreadClock.Milliseconds;
            var step = Speed * FrameSeconds;
            at += Ahead * step * GoogleMapManager.MapScale_x;
            if ((sinceLoad += step) > LoadEvery)
            {
                // The circle kept is wider than the 300 loaded around the point, so map just
                // passed stays for a while.
                map.UnloadOutside(new MapRegion().AddCircle(at / GoogleMapManager.MapScale, 1000));
                Load();
                sinceLoad = 0;
            }
            if ((sinceOrigin += step) > MoveOriginEvery)
            {
                // The place has to be worked out before X and Z are zeroed, as it becomes the new
                // origin; Follow then sets the height anew.
                var place = map.FromVector3ToLatLng(at / GoogleMapManager.MapScale);
                town.MoveFloatOrigin(map.MoveFloatingOrigin(place) * GoogleMapManager.MapScale);
                at.X = 0;
                at.Z = 0;
                sinceOrigin = 0;
            }
            Follow();
            stage.Host.Step(FrameSeconds);
            frames.Add(ThreadClock.Milliseconds - start);
        }
        frames.Sort();
        Console.WriteLine(
            $"walk: median {frames[frames.Count / 2]:F1} ms of the main thread, 99 of 100 below {frames[frames.Count * 99 / 100]:F1}, "
                + $"longest {frames[^1]:F1}; memory {before >> 20} MB, at the end {GC.GetTotalMemory(true) >> 20} MB"
        );
    }
}
