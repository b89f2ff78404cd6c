namespace Quorix.Pelloma.Media;

/// Brings in the scenes of a live's stage. There is one for all, and it outlives changes of the game's scenes.
public class SceneHandler : Component
{
    /// The change that is under way, or none.
    public IFuture<bool>? Loading { get; protected set; }

    public static SceneHandler LoadOrCreate()
    {
        if (SceneObject.FindAny<SceneHandler>() is { } known)
            return known;
        var created = new SceneObject("SceneHandler").Add<SceneHandler>();
        created.Object.KeepAcrossScenes();
        return created;
    }
}
