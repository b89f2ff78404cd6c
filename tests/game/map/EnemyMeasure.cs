/*
 * Collects measures of the one enemy in a battle, and tells the average and the maximum of each.
 * Create it when the enemy is there, call Look once for every moment to be measured, and Tell at
 * the end.
 */
using Brevant;

namespace Tests.Game.Maps;

/// What an enemy does in a battle while nobody hits it. It begins anywhere in its dance, but dances for long.
sealed class EnemyMeasure
{
    readonly MapEnemyMoveTarget enemy = SceneObject.FindAny<MapEnemyMoveTarget>()!;
    readonly float start = Clock.Time;
    /// <summary>
    /// Stays as it was at the beginning, so that movement is measured against a fixed point, though
    /// along the camera's present axes.
    /// </summary>
    readonly Vector3 place = SceneObject.FindAny<MapEnemyMoveTarget>()!.Transform.Position;
    readonly SortedDictionary<string, List<float>> seen = [];

    public void Look()
    {
        var camera = SceneObject.FindAny<MapManager>()!.MainCamera.Transform;
        var middle = camera.PointToLocal(enemy.CenterPos) - camera.PointToLocal(place);
        Add("away from the camera", camera.PointToLocal(place).Z);
        Add("to the side", MathF.Abs(middle.X));
        Add("up", MathF.Abs(middle.Y));
        Add("its size", enemy.Body.Transform.WorldScale.X);
        var points = SceneObject.FindAll<MapEnemyWeakPoint>();
        foreach (var point in points)
        {
            Add("from its middle to a point", Vector3.Distance(point.Transform.Position, enemy.CenterPos));
            Add("the size of a point", point.Model.WorldScale.X);
        }
        Add("points", points.Count);
        Add("seconds", Clock.Time - start);
    }

    void Add(string what, float measure)
    {
        if (!seen.TryGetValue(what, out var all))
            seen[what] = all = [];
        // Everything is multiplied, counts and seconds too: 0.35 is kept as 3.5, and three points
        // as 30.
        all.Add(measure * 10);
    }

    /// In tenths.
    public IEnumerable<string> Tell() =>
        seen.Select(pair =>
            $"{pair.Key}: {Measures.Tell(pair.Value.Average())} on the average, {Measures.Tell(pair.Value.Max())} at most"
        );
}
