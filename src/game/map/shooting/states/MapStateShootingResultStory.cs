/// <summary>What a battle of the story brought.</summary>
public class MapStateShootingResultStory : MapStateShootingResultBase
{
    /// <summary>
    /// The story hears of the escape before the base dispatches ShootingFinish.
    /// </summary>
    protected override void OnRefused()
    {
        m_Dispatcher.Dispatch(StoryEvent.Escape);
        base.OnRefused();
    }

    /// <summary>
    /// A victory goes on to the reward screen as a cleared part of the story; otherwise the story
    /// gets Escape and the reward screen is skipped.
    /// </summary>
    protected override void End()
    {
        if (IsClear)
        {
            m_Dispatcher.Dispatch(StoryEvent.StoryEnemyEnd);
            GoToRestore(MainParam, isStoryClear: true);
            return;
        }
        m_Dispatcher.Dispatch(StoryEvent.Escape);
        Manager.Dispatch(
            Transition.ShootingFinish,
            new MapStateShootingFinishParam { Enemy = Enemy, MainParam = MainParam }
        );
    }
}
