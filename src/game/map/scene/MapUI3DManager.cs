using Brevant;
using Quorix.SimpleEvent;

/// <summary>The root of what hangs at places in the world, such as balloons and labels. It is hidden while something else covers the map.</summary>
public class MapUI3DManager : Component, IMapUI3DCreator
{
    public enum ReceiveEvent
    {
        ShowUI = 0,
    }

    const string RootPath = "Prefabs/MapUI3DRoot";

    SceneObject? m_Root;

    public void Init(IDispatcher dispatcher)
    {
        dispatcher.Bind(this);
        m_Root = BuiltIn.Load<SceneObject>(RootPath)!.Copy(Object);
    }

    public SceneObject Create(string path) => BuiltIn.Load<SceneObject>(path)!.Copy(m_Root);

    [EventHandler(ReceiveEvent.ShowUI)]
    [EventHandler(MapCameraManager.Event.CameraEnable)]
    public void ShowUI(bool isShow)
    {
        if (m_Root is not null)
            m_Root.ActiveSelf = isShow;
    }

    [EventHandler(SequenceStart.Event.ShowUI)]
    [EventHandler(UIMapHelpMenu.Event.OnClickClose)]
    [EventHandler(MapUIManager.Event.CloseContact)]
    void Show() => ShowUI(true);

    [EventHandler(SequenceStart.Event.HideUI)]
    [EventHandler(UIMapMain.Event.GoToHome)]
    [EventHandler(UIMapMain.Event.OnClickHelp)]
    [EventHandler(UIMapMain.Event.OnClickContact)]
    [EventHandler(MapPlayerTent.Event.SwitchCamera)]
    void Hide() => ShowUI(false);

    /// <summary>While somebody speaks, nothing of this hangs before him.</summary>
    [EventHandler(EventStage.Event.ShowCharas)]
    void OnTalk(bool isPeopled)
    {
        if (m_Root.Exists())
            m_Root.Get<Canvas>()!.Enabled = !isPeopled;
    }

    /// <summary>False: the tent is gone.</summary>
    [EventHandler(MapPlayerManager.Event.ShowTent)]
    void ShowTent(bool isTent)
    {
        if (!isTent)
            Show();
    }
}
