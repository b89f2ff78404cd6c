namespace Tests.Game;

/// <summary>What a camera's picture shows, as lines of text: each model by its name, and where it is seen.</summary>
static class ViewText
{
    public static string Read(Camera camera) =>
        string.Join(
            '\n',
            from model in ModelsIn(camera)
            let place = camera.WorldToViewport(model.Bounds.Center)
            let line = $"{model.Object.Parent?.Name} {Percent(place.X)} {Percent(place.Y)}"
            orderby line
            select line
        ) + "\n";

    public static IEnumerable<Renderer> ModelsIn(Camera camera) =>
        from model in SceneObject.FindAll<Renderer>()
        where model.Enabled && (camera.Layers >> model.Object.Layer & 1) != 0
        let place = camera.WorldToViewport(model.Bounds.Center)
        where place is { X: > 0 and < 1, Y: > 0 and < 1 } && place.Z > 0 && place.Z < camera.Far
        select model;

    static float Percent(float share) => MathF.Round(share * 100);
}
