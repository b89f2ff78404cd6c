using Quorix;

public class MapStateShootingFinishParam
{
    public MapEnemy Enemy;

    /// <summary>What the walk needs to know: what was won, and what comes next.</summary>
    public MapStateMainParam MainParam = new();

    /// <summary>The picture behind a scene of the story.</summary>
    public SceneObject? MapStoryCaptureBg;
    public bool IsSideStory;

    /// <summary>A story follows at once.</summary>
    public bool IsNextStory;
    public MapShootingManager.ResultPattern ResultPattern;
}

/// <summary>After a battle the camera and the screens go back to the map.</summary>
public class MapStateShootingFinish : MapState, IRequireParameter<MapStateShootingFinishParam>
{
    public enum Event
    {
        HideFishOtherUI = 0,
    }

    public MapStateShootingFinishParam Parameter { get; set; }

    protected override Telling Lets => Telling.Scenes;

    protected override void OnStart()
    {
        var param = Parameter;
        if (param.IsSideStory)
            Blur(false);
        else
        {
            if (param.ResultPattern == MapShootingManager.ResultPattern.Escape)
                m_Dispatcher.Dispatch(MapEnemyManager.ReceiveEvent.OnCancel);
            UnFocus(param.Enemy);
        }
        Manager.Dispatch(Transition.Main, param.MainParam);
        param.MapStoryCaptureBg?.Destroy();
    }
}
