using System.Numerics;

namespace Engine;

/// <summary>Switches children by how large the object is on the screen.</summary>
public sealed class DetailLevels : Component
{
    int forced = -1;

    /// <summary>The levels, the nearest first; below the last height nothing is drawn.</summary>
    public IReadOnlyList<(float ScreenHeight, Renderer[] Renderers)> Levels { get; set; } = [];

    /// <summary>Shows this level until -1 gives the choice back to the size.</summary>
    public void Force(int level) => forced = level;

    /// <summary>Called in each frame, before the cameras look.</summary>
    internal void Choose(Camera? camera)
    {
        if (Levels.Count == 0 || camera is null && forced < 0)
            return;
        var chosen = forced >= 0 ? forced : LevelFor(HeightIn(camera!));
        // one renderer may serve several levels
        for (var level = 0; level < Levels.Count; level++)
            if (level != chosen)
                Show(level, false);
        if (chosen < Levels.Count)
            Show(chosen, true);
    }

    int LevelFor(float height)
    {
        var level = 0;
        while (level < Levels.Count && height < Levels[level].ScreenHeight)
            level++;
        return level;
    }

    /// <summary>A share of the camera's picture.</summary>
    float HeightIn(Camera camera)
    {
        Bounds bounds = default;
        var isFirst = true;
        foreach (var renderer in Levels[0].Renderers)
            if (renderer.Exists())
            {
                bounds = isFirst ? renderer.Bounds : bounds.With(renderer.Bounds);
                isFirst = false;
            }
        var size = MathF.Max(bounds.Size.X, MathF.Max(bounds.Size.Y, bounds.Size.Z)) * Drawing.DetailBias;
        if (camera.Orthographic)
            return size / (camera.OrthographicSize * 2);
        var distance = MathF.Max(Vector3.Distance(bounds.Center, camera.Transform.Position), 1e-3f);
        return size / (distance * 2 * MathF.Tan(camera.FieldOfView * MathF.PI / 360));
    }

    void Show(int level, bool shown)
    {
        foreach (var renderer in Levels[level].Renderers)
            if (renderer.Exists())
                renderer.IsNearEnough = shown;
    }
}
