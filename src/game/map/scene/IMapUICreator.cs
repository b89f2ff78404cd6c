using Quorix;

/// Makes what lies on the map's canvas and isn't a screen of its own.
public interface IMapUICreator
{
    /// Makes a thing from a template that comes with the program.
    SceneObject Create(string path);

    SceneObject Create(SceneObject template);

    IFuture<T> Create<T>(string path)
        where T : Component;

    /// A picture behind all screens, drawn by the map's camera at that distance. A newer one covers the older.
    void CreateBackGround(string path, string name, float planeDistance, Action<SceneObject>? onComplete);

    /// These two change the newest of the pictures.
    void ChangeBackGroundMode(CanvasKind mode);

    void ClearBackGround();
}
