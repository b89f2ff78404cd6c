using Quorix.SimpleEvent;

/// <summary>The root of what hangs at places in the world, such as balloons and flags. They come and go with the main screen.</summary>
public class MapUI3DManager : Component, IMapUI3DCreator
{
    public enum ReceiveEvent
    {
        ShowUI = 0,
    }

    internal const string RootPath = "Prefabs/MapUI3DRoot";

    [NonSerialized]
    MapManager? m_Map;
    SceneObject? m_Root;

    public void Init(MapManager map)
    {
        m_Map = map;
        map.Dispatcher.Bind(this);
        m_Root = BuiltIn.Load<SceneObject>(RootPath)!.Copy(Object);
    }

    public SceneObject Create(string path) => BuiltIn.Load<SceneObject>(path)!.Copy(m_Root);

    /// <summary>False hides them all, whatever the player looks at.</summary>
    [EventHandler(ReceiveEvent.ShowUI)]
    public void ShowUI(bool isShow) => Object.ActiveSelf = isShow;

    protected override void OnFrame() => m_Root?.ActiveSelf = m_Map!.MainScreen is { IsSeen: true };
}
