/// <summary>A battle of the story.</summary>
public class MapStateShootingStory : MapStateShootingBase
{
    public enum StoryEvent
    {
        /// <summary>With the device's own camera.</summary>
        AREnable = 0,
        Cancel = 1,
    }

    protected override void OnCancelled() => m_Dispatcher.Dispatch(StoryEvent.Cancel);
}
