/// A battle of the story.
public class MapStateShootingStory : MapStateShootingBase
{
    public enum StoryEvent
    {
        /// With the device's own camera.
        AREnable = 0,
        Cancel = 1,
    }

    protected override void OnCancelled() => m_Dispatcher.Dispatch(StoryEvent.Cancel);
}
