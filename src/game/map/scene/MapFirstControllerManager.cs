using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Reminds a new player how the robot walks, whenever he stands still for long, until he meets his first enemy.</summary>
public class MapFirstControllerManager : Component
{
    public enum Event
    {
        Entry = 0,
        OpenUI = 1,
    }

    public enum State
    {
        Wait = 0,
        Open = 1,
    }

    const float Timer = 30;
    const string FirstControllerDialogAssetPath = "UI/UIMapTutorialPlayerMove";

    [NonSerialized]
    MapManager m_Map;

    /// <summary>Seconds for which the player has stood still on the walk. They go on after a menu.</summary>
    float m_Timer;

    static bool IsLearned => UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.FirstController);

    /// <summary>Explains how to walk. A player who has learned it already goes on at once.</summary>
    public static void StartOpenUI(IDispatcher dispatcher, Action onComplete)
    {
        if (IsLearned)
            onComplete();
        else
            OpenUI(() =>
            {
                dispatcher.Dispatch(Event.Entry);
                onComplete();
            });
    }

    public static void OpenUI(Action onComplete) =>
        UIManager.I.OpenImageDialog(FirstControllerDialogAssetPath, null, "", onOKAction: onComplete);

    public void Init(MapManager map)
    {
        m_Map = map;
        map.Dispatcher.Bind(this);
    }

    protected override void OnFrame()
    {
        if (!m_Map.PlayerManager.IsStanding)
            m_Timer = 0;
        else if (m_Map.IsOnlyWalking)
            m_Timer += Clock.Delta;
        if (m_Timer < Timer)
            return;
        m_Timer = 0;
        m_Map.Dispatcher.Dispatch(Event.OpenUI);
    }

    [EventHandler(MapEnemy.Event.Focus)]
    void OnFirstEnemy()
    {
        if (IsLearned)
            return;
        TutorialDividedFlagUp.Request(new TutorialDividedFlagUpParam { Flag = DividedTutorialFlag.FirstController });
        Object.Destroy();
    }
}
