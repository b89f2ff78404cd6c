using System.Collections;
using Quorix.SimpleEvent;

namespace Brevant;

public class ProfileARSceneParam
{
    /// <summary>True when the player came from the town and goes back there.</summary>
    public bool IsMapScene;
    public int PellomaId;

    /// <summary>The screens that he had open, the profile on top, and the room that he was furnishing.</summary>
    public MyRoomScene.ReOpenUIParam? ReOpenUI;
    public MyRoomScene.SceneParam? Room;
}

/// <summary>A performer in the player's own room.</summary>
public class ProfileARScene : AppGameScene<ProfileARSceneParam>
{
    ProfileARController m_ARController;
    ProfileARChara m_Chara;
    bool m_IsLeaving;
    readonly EventDispatcher<EventHandlerAttribute> m_Dispatcher = new();

    /// <summary>True at home and in the town, which can be left for this scene; a live would be lost.</summary>
    public static bool CanBeEntered => AppGameSceneManager.Instance?.GetCurrentScene() is MyRoomScene or MapScene;

    /// <summary>Enters the scene. `way` says where the player comes from, and where he returns to.</summary>
    public static void Enter(int pellomaId, MyRoomScene.SceneParam way)
    {
        var from = (AppGameScene)AppGameSceneManager.Instance!.GetCurrentScene()!;
        from.Change<ProfileARScene>(
            new ProfileARSceneParam
            {
                PellomaId = pellomaId,
                IsMapScene = from is MapScene,
                ReOpenUI = way.ReOpenUI,
                Room = way.PrevSceneParam as MyRoomScene.SceneParam,
            }
        );
    }

    protected override string GetRequiredSceneName() => "ProfileAR";

    public override MultiTouchConfig GetMultiTouchInitConfig() => MultiTouchConfig.Enable;

    // The player is asked for the camera on the way in.
    protected override bool IsTransLockUI() => false;

    protected override IEnumerator OnCreateSceneImpl()
    {
        m_Chara = new SceneObject("Chara").Add<ProfileARChara>();
        m_Chara.Init(Param!.PellomaId);
        while (m_Chara.IsLoading)
            yield return null;
        m_ARController = ProfileARController.Create(null, m_Dispatcher, m_Chara, Exit);
        m_ARController.Setup();
        while (!m_ARController.IsLoaded && !m_IsLeaving)
            yield return null;
    }

    protected override IEnumerator OnDestroySceneImpl()
    {
        yield return WaitFor.Callback(m_ARController.Dispose);
        m_ARController.Object.Destroy();
        m_Chara.Object.Destroy();
    }

    protected override bool Escape()
    {
        if (m_ARController.IsActiveShareDialog)
            m_Dispatcher.Dispatch(UIARShareDialog.Event.OnClickCancel);
        else
            Exit();
        return true;
    }

    /// <summary>Leaves the scene, even while it still opens: a player who refuses the camera never sees it.</summary>
    public void Exit()
    {
        if (m_IsLeaving)
            return;
        m_IsLeaving = true;
        Manager.InvokeAfterTransition(GoBack);
    }

    void GoBack()
    {
        if (Param!.IsMapScene)
            Change<MapScene>(
                new MapSceneParam
                {
                    TransitionEvent = MenuController.ReceiveEvent.ShowReOpenUI,
                    TransitionParam = Param.ReOpenUI,
                }
            );
        else
            Change<MyRoomScene>(MyRoomScene.ComingBack(Param.Room, Param.ReOpenUI));
    }
}
