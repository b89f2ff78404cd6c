using Quorix;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>The screens outside lives: their stack, and who answers their events. The home and the map each make one, and end it when they go.</summary>
public class OutGameUIManager : Singleton<OutGameUIManager>
{
    public const string AssetPath = "Common/OutGameUIManager";

    public enum ReceiveEvent
    {
        /// <summary>Back home; in the home into the room. With a `GoToMainParam`, or none.</summary>
        GoToMain = 0,
    }

    public class GoToMainParam
    {
        public MyRoomState.Transition ToState;
    }

    UIGameStacker m_UIStacker;
    readonly HeaderController m_HeaderController = new();
    readonly MenuController m_MenuController = new();
    readonly LiveMenuController m_LiveMenuController = new();
    readonly MessageController m_MessageController = new();
    readonly NoticeController m_NoticeController = new();
    AppGameScene? m_Scene;
    IDispatcher? m_Dispatcher;

    public UIGameStacker UIStacker => m_UIStacker;

    /// <summary>True while a notice is open or waits.</summary>
    public bool IsShowingNoticeUI => m_NoticeController.IsShowingUI;

    OutGameController[] Controllers =>
        [m_HeaderController, m_MenuController, m_LiveMenuController, m_MessageController, m_NoticeController];

    public static void Create(AppGameScene scene, IDispatcher dispatcher) =>
        BuiltIn.Load<OutGameUIManager>(AssetPath)!.Copy().Initialize(scene, dispatcher);

    void Initialize(AppGameScene scene, IDispatcher dispatcher)
    {
        m_Scene = scene;
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        foreach (var controller in Controllers)
            controller.Initialize(scene, dispatcher, m_UIStacker);
    }

    protected override void OnFrame()
    {
        m_MessageController.OnUpdate(Clock.Delta);
        m_NoticeController.OnUpdate();
    }

    /// <summary>The next ranking opens with the performer whom the user saw last.</summary>
    [EventHandler(UIFavoriteRanking.Event.ChangePelloma)]
    void OnChangeRankingPellomaEvent(int pellomaId) => SaveData.I.Live.SetRankingPellomaId(pellomaId);

    [EventHandler(ReceiveEvent.GoToMain)]
    void GoToMain(GoToMainParam? param)
    {
        if (m_Scene is MyRoomScene room)
            room.GoToEdit();
        else if (m_Scene is not null)
            AppGameSceneManager.Dispatch(
                AppGameScene.AbstractEvent.ChangeScene,
                new ChangeSceneParam
                {
                    Change = typeof(MyRoomScene),
                    Param = new MyRoomScene.SceneParam { ToState = param?.ToState ?? MyRoomState.Transition.None },
                }
            );
    }

    public void DestroyOutGameUIManager()
    {
        m_Scene = null;
        Object.Destroy();
    }

    protected override void OnRelease()
    {
        if (m_Dispatcher is null)
            return;
        m_Dispatcher.Unbind(this);
        foreach (var controller in Controllers)
            controller.Dispose();
    }
}
