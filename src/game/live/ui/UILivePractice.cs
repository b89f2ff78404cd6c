/*
 * Shows or hides a practice text on events from the dispatcher, between Initialize and Dispose. A
 * separate timer component switches its own object off after a short time.
 */
using System.Collections;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Says that a round is only for practice.</summary>
public class UILivePractice : Component
{
    public const string AssetPath = "UI/Common/UILivePractice";

    public enum ReceivedEvent
    {
        Show = 0,
        Hide = 1,
    }

    SceneObject m_PracticeTextObject;
    IDispatcher? m_Dispatcher;

    /// <summary>
    /// Nothing is bound or hidden until the iterator is stepped; from then on the text stays hidden
    /// until a Show event.
    /// </summary>
    public IEnumerator Initialize(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        Hide();
        yield break;
    }

    protected override void OnDestroyed() => Dispose();

    public void Dispose()
    {
        m_Dispatcher?.Unbind(this);
        // Clearing the field lets Dispose run twice, by hand and again from OnDestroyed, with only
        // one Unbind.
        m_Dispatcher = null;
    }

    [EventHandler(ReceivedEvent.Show)]
    void Show() => m_PracticeTextObject.ActiveSelf = true;

    [EventHandler(ReceivedEvent.Hide)]
    void Hide() => m_PracticeTextObject.ActiveSelf = false;
}

/// <summary>Hides its object shortly after it was shown.</summary>
public class DeactiveTimer : Component
{
    float m_DeactiveTime = 0.3f;
    float m_timer;

    /// <summary>
    /// Starts from zero at each showing, so a second one lasts as long as the first.
    /// </summary>
    protected override void OnEnabled() => m_timer = 0;

    protected override void OnFrame()
    {
        m_timer += Clock.Delta;
        // Checked once a frame, so the object may stay a little longer: with 0.3 and frames of
        // 0.125 seconds it goes off in the third, at 0.375.
        if (m_timer >= m_DeactiveTime)
            Object.ActiveSelf = false;
    }
}
