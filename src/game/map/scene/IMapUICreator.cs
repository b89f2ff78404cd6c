using Quorix;

/// <summary>Makes what lies on the map's canvas and isn't a screen of its own.</summary>
public interface IMapUICreator
{
    /// <summary>Makes a thing from a template that comes with the program.</summary>
    SceneObject Create(string path);

    SceneObject Create(SceneObject template);

    IFuture<T> Create<T>(string path)
        where T : Component;

    /// <summary>A picture behind all screens, drawn by the map's camera at that distance. A newer one covers the older.</summary>
    void CreateBackGround(string path, string name, float planeDistance, Action<SceneObject>? onComplete);

    /// <summary>These two change the newest of the pictures.</summary>
    void ChangeBackGroundMode(CanvasKind mode);

    void ClearBackGround();
}
