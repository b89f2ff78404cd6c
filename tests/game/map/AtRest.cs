namespace Tests.Game.Maps;

/// <summary>Lists the objects of the town's scene while nothing goes on: which are switched on, where they are and how large, what the cameras see, and how far things reach.</summary>
static class AtRest
{
    /// <summary>The robot's joints and the clouds move all the time, and small talk comes and goes; so does what the story hangs into the sky.</summary>
    static readonly string[] s_Moving = ["/j_spine", "/Clouds/", "/UIEventMoveTalk/m_Root/", "/MapStorySky/"];

    const int NearRoot = 2;

    /// <summary>Only these parts stay the same. The ground, those who walk on it, and what a place has always change.</summary>
    static readonly string[] s_Lasting =
    [
        "CommonObjects",
        "MapManager/Camera",
        "MapManager/Fishing",
        "MapManager/Light",
        "MapManager/Player",
        "MapManager/Shooting",
        "MapManager/SkyDome",
        "MapManager/UI/",
    ];

    public static IEnumerable<string> Facts()
    {
        foreach (var place in SceneObject.FindAll<Transform>(inactiveToo: true))
        {
            var (thing, path) = (place.Object, place.Object.Path);
            if (thing.Parent is { Active: false } || s_Moving.Any(path.Contains) || !s_Lasting.Any(path.StartsWith))
                continue;
            if (!thing.ActiveSelf)
            {
                yield return $"{path}: off";
                continue;
            }
            yield return path;
            // Whatever stands on a canvas is placed by its template, and what is near the root goes with the robot.
            if (
                place is not Box
                && path.Count(letter => letter == '/') > NearRoot
                && Tell(place.LocalPosition) is var at
                && at != Tell(Vector3.Zero)
            )
                yield return $"{path}: at {at}";
            if (place is not Box && Tell(place.LocalScale) is var scale && scale != Tell(Vector3.One))
                yield return $"{path}: scaled by {scale}";
            foreach (var part in thing.GetAll<Component>())
                if (!part.Enabled)
                    yield return $"{path}: {part.GetType().Name} off";
                else if (Tell(part) is { } words)
                    yield return $"{path}: {words}";
        }
    }

    static string? Tell(Component part) =>
        part switch
        {
            Control { Interactable: false } => "can't be pressed",
            CanvasGroup group => $"alpha {Measures.Tell(group.Alpha)}",
            Camera camera => $"{Measures.Tell(camera.FieldOfView)} degrees, layers {camera.Layers}",
            SphereCollider ball => $"radius {Measures.Tell(ball.Radius)}",
            _ => null,
        };

    static string Tell(Vector3 place) => $"{Tell(place.X)} {Tell(place.Y)} {Tell(place.Z)}";

    static string Tell(float number) => Measures.Tell(number) is var words && words == "-0.0" ? "0.0" : words;
}
