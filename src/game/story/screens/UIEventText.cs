/*
 * Writes a message through a UITextTypeWriter and notices its end by polling. StartMessage starts
 * the writer, and OnFrame applies a requested skip and calls OnWritten once the writer has
 * stopped. UIEventText uses that hook to place its mark, and hides the mark whenever a new message
 * starts.
 */
namespace Brevant;

/// <summary>Writes a text letter by letter, for the screens of events.</summary>
public class UIEventMoveTalkText : Component
{
    [NonSerialized]
    protected Text m_target;

    [NonSerialized]
    protected UITextTypeWriter m_typeWriter;
    bool m_isSkip;
    bool m_isRunning;

    public bool IsRunning => m_isRunning;

    protected override void OnCreated()
    {
        // The Text must sit on the same object as this component.
        m_target = Object.Get<Text>()!;
        m_typeWriter = Object.Add<UITextTypeWriter>();
    }

    public virtual void StartMessage(string message)
    {
        m_typeWriter.StartMessage(message);
        m_isRunning = true;
    }

    /// <summary>The rest shows at once.</summary>
    public void Skip() => m_isSkip = true;

    protected override void OnFrame()
    {
        if (!m_isRunning)
            return;
        if (m_isSkip)
            m_typeWriter.StopMessage();
        m_isSkip = false;
        if (m_typeWriter.IsRunning)
            return;
        // Cleared before OnWritten, so an override may start the next message there without its
        // running state being lost.
        m_isRunning = false;
        OnWritten();
    }

    protected virtual void OnWritten() { }
}

/// <summary>Writes a text in the same way, with a mark behind its last letter once all is written.</summary>
public class UIEventText : UIEventMoveTalkText
{
    SceneObject m_transition;
    public Vector2 TransitionOffset = new(10, 0);

    protected override void OnCreated()
    {
        base.OnCreated();
        SetTransition(false);
    }

    public override void StartMessage(string message)
    {
        SetTransition(false);
        base.StartMessage(message);
    }

    public void SetTransition(bool isShow) => m_transition.ActiveSelf = isShow;

    protected override void OnWritten()
    {
        // Five characters give index 4; an empty text gives 0 instead of -1. With a right edge of
        // 120 and the default offset, the mark stands at x = 130.
        var last = m_target.CharacterRect(Math.Max(0, m_target.CharacterCount - 1));
        m_transition.Transform.LocalPosition = new Vector3(
            last.Right + TransitionOffset.X,
            last.Y + TransitionOffset.Y,
            0
        );
        SetTransition(true);
    }
}
