using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

/// <summary>Continues the story after a battle or a meeting.</summary>
public class MapStateStoryResult : MapState, IRequireParameter<MapStateStoryResultParam>
{
    public enum Event
    {
        ClearMainEpisode = 0,
        StoryReload = 1,

        /// <summary>With a `Param`.</summary>
        RequestStart = 2,
    }

    /// <summary>Starts the next part on the server while the end of the last one is shown.</summary>
    public class Param
    {
        public MainEpisode MainEpisode;
        public Action? OnComplete;
    }

    const float BgmFadeSeconds = 1.8f;

    bool m_IsGoing;

    public MapStateStoryResultParam Parameter { get; set; }

    /// <summary>A later part of the same episode follows at once.</summary>
    MainEpisode? Following =>
        Parameter.MainParam.MainEpisode is { Order: > 1, HasMovePart: true } episode ? episode : null;

    protected override Telling Lets => Telling.Scenes;

    protected override void OnStart()
    {
        m_IsGoing = false;
        if (!Parameter.IsPlayStory)
            GoToNext();
    }

    [EventHandler(FixedDispatch.DispatchEvent.EndComplete)]
    void GoToNext()
    {
        if (m_IsGoing)
            return;
        m_IsGoing = true;
        if (Following is { } episode)
            m_Dispatcher.Dispatch(Event.RequestStart, new Param { MainEpisode = episode, OnComplete = GoToFinish });
        else
            GoToFinish();
    }

    void GoToFinish()
    {
        if (Parameter.IsNotClearResult)
            m_Dispatcher.Dispatch(Event.StoryReload);
        Manager.Dispatch(
            Transition.ShootingFinish,
            new MapStateShootingFinishParam
            {
                Enemy = Parameter.Enemy!,
                MainParam = Parameter.MainParam,
                IsSideStory = Parameter.IsSideStory,
                IsNextStory = Parameter.IsNextStory,
            }
        );
    }

    protected override void OnFinish()
    {
        if (Parameter is { IsSideStory: false, IsNotClearResult: false } && Following is null)
            m_Dispatcher.Dispatch(Event.ClearMainEpisode);
    }

    /// <summary>The story sends the player home, to a live.</summary>
    [EventHandler(FixedDispatch.DispatchEvent.HomeJump)]
    void HomeJump()
    {
        m_IsGoing = true;
        SoundManager.I.StopBgm(BgmFadeSeconds);
        Owner.Change<MyRoomScene>();
    }
}
