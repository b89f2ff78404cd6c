/*
 * Turns the end of a story script into the next state of the map. EventEndComplete is the main way
 * out: to the walk after closing the folding map, straight to a battle, or to the walk with or
 * without a start animation. GoToBack and GoToMain leave without waiting for the script's end, and
 * StayHere blocks EventEndComplete until the state is entered again.
 */
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

public class MapStateStorySelectParam
{
    /// <summary>
    /// May be null: it then counts as a part that has a walk, shows its start animation and needs
    /// no jump.
    /// </summary>
    public MainEpisode? Episode;

    /// <summary>The folding map is open behind the story.</summary>
    public bool IsPrevMiniMap;
}

/// <summary>A part of the story begins: its script plays until it sends the player on the way.</summary>
public class MapStateStorySelect : MapState, IRequireParameter<MapStateStorySelectParam>
{
    public enum Event
    {
        EndFadeOut = 0,
        EndComplete = 1,

        /// <summary>With an `InAnimParam` of the player manager.</summary>
        InAnim = 2,
        HideStartJump = 3,

        /// <summary>These two with the action to run afterwards.</summary>
        EscapeDungeon = 4,
        MapJump = 6,
        NextStoryJumpAfter = 5,
        PreChangeMain = 7,
    }

    const float BgmFadeSeconds = 1.8f;

    /// <summary>True if an older story was opened from here: its end doesn't end the current part.</summary>
    bool m_IsNotGoStateMain;

    public MapStateStorySelectParam Parameter { get; set; } = new();

    protected override Telling Lets => Telling.Scenes;

    protected override void OnStart() => m_IsNotGoStateMain = false;

    [EventHandler(MapEpisodeManager.Event.GoToBack)]
    void GoToBack()
    {
        if (Parameter.IsPrevMiniMap)
            Manager.Dispatch(Transition.Destination, new MapStateDestinationParam { IsBackStorySelect = true });
        else
            GoToMain();
    }

    [EventHandler(UIMapMain.Event.OnBackMissionMenu)]
    void GoToMain() => Manager.Dispatch(Transition.Main, new MapStateMainParam());

    /// <summary>
    /// Only OnStart clears the flag, so after one of these events each script end is ignored, and
    /// leaving is up to GoToBack or GoToMain.
    /// </summary>
    [EventHandler(UIMapOverhead.Event.OnClickSideStory)]
    [EventHandler(UIMapEpisodeDetail.Event.PlayEpisode)]
    [EventHandler(UIMapEpisodeDetail.Event.PlayOtherEpisode)]
    void StayHere() => m_IsNotGoStateMain = true;

    [EventHandler(FixedDispatch.DispatchEvent.EndComplete)]
    void EventEndComplete(bool isFadeIn)
    {
        if (m_IsNotGoStateMain)
            return;
        SoundManager.I.StopBgm(BgmFadeSeconds);
        m_Dispatcher.Dispatch(Event.EndComplete);
        if (Parameter.IsPrevMiniMap)
        {
            m_Dispatcher.Dispatch(MapStateDestination.Event.EndMiniMap);
            GoToMain();
            return;
        }
        // A null Episode doesn't equal false, so only a part known to have no walk goes to the
        // battle at once.
        if (Parameter.Episode?.HasMovePart == false)
        {
            Manager.Dispatch(Transition.Main, new MapStateMainParam { ImmidiateBattle = true });
            return;
        }
        // Reached only when a walk follows and the folding map wasn't open.
        m_Dispatcher.Dispatch(Event.PreChangeMain);
        if (Parameter.Episode?.HideStartJump == true)
        {
            m_Dispatcher.Dispatch(Event.HideStartJump);
            GoToMain();
        }
        else
            m_Dispatcher.Dispatch(Event.InAnim, new MapPlayerManager.InAnimParam(isFadeIn, GoToMain));
    }

    [EventHandler(NextStoryJump.Event.Jump)]
    void OnNextStoryJump(Action? onComplete)
    {
        // On the EscapeDungeon way onComplete is wrapped, so that NextStoryJumpAfter goes out
        // before it runs, and it may be null. MapJump gets it as it is, and NextStoryJumpAfter
        // isn't sent from here.
        if (Parameter.Episode?.NeedJumped == true)
            m_Dispatcher.Dispatch(Event.MapJump, onComplete);
        else
            m_Dispatcher.Dispatch(Event.EscapeDungeon, () =>
            {
                m_Dispatcher.Dispatch(Event.NextStoryJumpAfter);
                onComplete?.Invoke();
            });
    }
}
