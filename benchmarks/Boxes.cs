/*
 * Measures the same grid of 2,000 boxes drawn by Raylib and by the engine, and holds the sizes,
 * sun direction, box places and camera path that both renderers read. Run builds, measures and
 * disposes one scene before it starts the next.
 */
using System.Numerics;

namespace Benchmarks;

/// <summary>2,000 lit boxes of one mesh with a shadow map and one full-screen pass, as Raylib draws them and as the engine does.</summary>
static class Boxes
{
    public const int Columns = 40,
        Rows = 50,
        Width = 540,
        Height = 960,
        ShadowSize = 1024;
    public const float Distance = 34,
        Near = 1,
        Far = 90;
    public static readonly Vector3 SunWay = Vector3.Normalize(new Vector3(.42f, -1.05f, .5f));

    public static bool HasDisplay =>
        !OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") is not null;

    public static void Run()
    {
        if (HasDisplay)
            using (var rival = new RaylibBoxes())
                Stage.MeasureBest("2,000 boxes with Raylib-cs", rival.Draw);
        else
            Console.WriteLine("Raylib needs a display: start this with xvfb-run");
        using (var scene = new EngineBoxes(moving: false))
            Stage.MeasureBest("2,000 still objects (at most the same)", () => scene.Stage.Host.Step());
        using (var scene = new EngineBoxes(moving: true))
            Stage.MeasureBest("2,000 moving objects (at most twice that)", () => scene.Stage.Host.Step());
    }

    /// <summary>
    /// The integer divisions turn a number into column and row, centred on the origin. Box 0 stands
    /// at x -19.5, z -24.5; box 41 is column 1, row 1, so x -18.5, z -23.5.
    /// </summary>
    public static Vector3 PlaceOf(int box, float time) =>
        new(box % Columns - Columns / 2 + .5f, .5f + MathF.Sin(time + box * .1f) * .2f, box / Columns - Rows / 2 + .5f);

    public static Vector3 Eye(float time) =>
        new(MathF.Sin(time * .2f) * Distance, 22, -MathF.Cos(time * .2f) * Distance);
}
