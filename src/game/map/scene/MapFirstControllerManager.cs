using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Reminds a new player how the robot walks, whenever he stands still for long, until he meets his first enemy.</summary>
public class MapFirstControllerManager : Component
{
    public enum Event
    {
        Entry = 0,

        /// <summary>With what the receiver calls once the page is closed.</summary>
        OpenUI = 1,
    }

    public enum State
    {
        Wait = 0,
        Open = 1,
    }

    const float Timer = 30;
    const string FirstControllerDialogAssetPath = "UI/UIMapTutorialPlayerMove";

    IDispatcher m_Dispatcher;
    State m_State;
    float m_Timer;

    /// <summary>The player is busy with something else than walking.</summary>
    bool m_IsDisable;

    /// <summary>The robot is being steered, or runs on by itself.</summary>
    bool m_IsOperated;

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

    public void Init(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        m_Dispatcher.Bind(this);
    }

    protected override void OnFrame()
    {
        if (m_IsDisable || m_IsOperated || m_State == State.Open)
            return;
        m_Timer += Clock.Delta;
        if (m_Timer < Timer)
            return;
        m_Timer = 0;
        m_State = State.Open;
        m_Dispatcher.Dispatch(Event.OpenUI, (Action)(() => m_State = State.Wait));
    }

    [EventHandler(UIMapMoveButton.Event.Operated)]
    void InputOperated(bool isOperated)
    {
        m_IsOperated = isOperated;
        m_Timer = 0;
    }

    [EventHandler(MapEnemy.Event.Focus)]
    void OnFirstEnemy()
    {
        if (IsLearned)
            return;
        TutorialDividedFlagUp.Request(new TutorialDividedFlagUpParam { Flag = DividedTutorialFlag.FirstController });
        Object.Destroy();
    }

    [EventHandler(MapStateMainDefault.Event.Start)]
    void DefaultStart() => m_IsDisable = false;

    [EventHandler(MapStateMainDefault.Event.Finish)]
    void DefaultFinish() => m_IsDisable = true;
}
