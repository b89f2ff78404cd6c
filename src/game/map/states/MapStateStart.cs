using Brevant;
using Quorix.SimpleEvent;

/// <summary>The map opens: the story begins behind the cover, the robot makes its entrance, and then the player can steer it.</summary>
public class MapStateStart : MapState
{
    public enum Event
    {
        /// <summary>With what follows the entrance.</summary>
        InAnim = 0,
        EndComplete = 1,
        Finish = 2,
    }

    const float BgmFadeSeconds = 1.8f;

    /// <summary>The player learns to walk first.</summary>
    public bool IsFirstController;
    public MapEpisodeManager? EpisodeManager;
    public MapEntityManager? EntityManager;

    /// <summary>Towns to which the server has moved the robot since the last visit; 0 for none.</summary>
    public long DefaultCityWarpId,
        NearestCityWarpId;

    bool m_IsEndTransition;

    /// <summary>The scene with which the map opens is over.</summary>
    public bool IsEndComplete { get; set; }

    protected override void OnStart()
    {
        m_Dispatcher.Dispatch(MapUIManager.ReceiveEvent.ShowStacker, false);
        EpisodeManager?.StartEpisode();
    }

    protected override void OnFinish() => m_Dispatcher.Dispatch(Event.Finish);

    [EventHandler(FixedDispatch.DispatchEvent.EndComplete)]
    void OnEventEnd()
    {
        IsEndComplete = true;
        TryEnter();
    }

    [EventHandler(MapManager.Event.TransitionComplete)]
    [EventHandler(MenuController.Event.OnBackShowNews)]
    void OnTransitionEnd()
    {
        m_IsEndTransition = true;
        TryEnter();
    }

    [EventHandler(NextStoryJump.Event.Jump)]
    void OnJump(Action? onComplete) => onComplete?.Invoke();

    void TryEnter()
    {
        if (!m_IsEndTransition || !IsEndComplete)
            return;
        SoundManager.I.StopBgm(BgmFadeSeconds);
        m_Dispatcher.Dispatch(Event.InAnim, TellCarried);
    }

    void TellCarried()
    {
        var (city, message) =
            DefaultCityWarpId != 0
                ? (DefaultCityWarpId, MessageId.MapData.DefaultCityWarpConfirm)
                : (NearestCityWarpId, MessageId.MapData.NearCityWarpConfirm);
        if (city == 0)
        {
            TeachWalking();
            return;
        }
        UIManager.I.OpenOkDialog(
            "",
            string.Format(MessageDataManager.I.GetMessage(message), MasterDataManager.I.FindCity((int)city)?.Name),
            TeachWalking
        );
    }

    void TeachWalking()
    {
        if (IsFirstController)
            MapFirstControllerManager.StartOpenUI(m_Dispatcher, GoToMain);
        else
            GoToMain();
    }

    void GoToMain()
    {
        m_Dispatcher.Dispatch(MapUIManager.ReceiveEvent.ShowStacker, true);
        m_Dispatcher.Dispatch(Event.EndComplete);
        Manager.Dispatch(Transition.Main, new MapStateMainParam());
    }
}
