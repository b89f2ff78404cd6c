/*
 * Types a message by raising, step by step, the number of letters that a limiter on the same
 * object lets through. `StartMessage` sets the whole text and switches both components on.
 * `OnFrame` then walks an index through the string and turns it into a count of glyphs for
 * `UICharLimiter`. At the end of the text `StopMessage` switches both off, which lifts the limit.
 */
namespace Brevant;

/// <summary>Writes a text letter by letter.</summary>
public class UITextTypeWriter : Component
{
    /// <summary>Seconds for each letter.</summary>
    public float Interval = 0.05f;

    [NonSerialized]
    Text? m_target;

    [NonSerialized]
    UICharLimiter? m_limiter;
    int m_current;
    float m_progress;
    bool m_isRunning;

    /// <summary>Spaces, line ends and tags so far: they have no glyph.</summary>
    int m_skipped;

    public bool IsRunning => m_isRunning;
    public Text Text => m_target ??= Object.Get<Text>()!;

    protected override void OnCreated()
    {
        m_limiter = Object.GetOrAdd<UICharLimiter>();
        StopMessage();
    }

    public void StartMessage(string message)
    {
        if (!m_limiter.Exists())
            return;
        m_current = 0;
        m_progress = 0;
        m_skipped = 0;
        Text.Value = message.Replace("\r\n", "\n");
        m_isRunning = m_limiter.Enabled = Enabled = true;
    }

    /// <summary>Stops typing and shows the whole text.</summary>
    public void StopMessage()
    {
        if (!m_limiter.Exists())
            return;
        m_isRunning = m_limiter.Enabled = Enabled = false;
    }

    protected override void OnFrame()
    {
        var text = Text.Value;
        Skip(text);
        // Time left over stays in `m_progress` for the next frame, and a slow frame types several
        // letters. With an `Interval` of 0 the whole text is done in one frame.
        for (m_progress += Clock.Delta; m_progress >= Interval && m_current < text.Length; m_progress -= Interval)
        {
            m_current++;
            Skip(text);
            // The letter at `m_current` counts too. In "ab c" the first step shows 2 letters, the
            // second 3 (index 3, less 1 skipped, plus 1), and the third ends the text.
            if (m_current < text.Length)
                m_limiter!.Display = m_current - m_skipped + 1;
        }
        if (m_current >= text.Length)
            StopMessage();
    }

    void Skip(string text)
    {
        while (m_current < text.Length)
        {
            // A '<' with no '>' after it is typed as a letter. In "<b>Hi" `tagEnd` is 2, so the
            // index and `m_skipped` both grow by 3.
            var tagEnd = Text.ReadsTags && text[m_current] == '<' ? text.IndexOf('>', m_current) : -1;
            if (tagEnd < 0 && text[m_current] is not ('\n' or '\r' or ' '))
                return;
            var next = Math.Max(tagEnd, m_current) + 1;
            m_skipped += next - m_current;
            m_current = next;
        }
    }
}

/// <summary>Shows only the first letters of the text beside it; all while it is switched off.</summary>
public class UICharLimiter : Component, IVertexEffect
{
    const int VerticesOfLetter = 4;

    /// <summary>
    /// -1 means no limit, 0 hides every letter.
    /// </summary>
    int m_display = -1;

    public int Display
    {
        set
        {
            if (m_display == value)
                return;
            m_display = value;
            Object.Get<Graphic>()!.Redraw();
        }
    }

    protected override void OnEnabled() => Display = 0;

    protected override void OnDisabled() => Display = -1;

    void IVertexEffect.Rewrite(VertexList vertices)
    {
        if (m_display >= 0)
            vertices.Cut(VerticesOfLetter * m_display);
    }
}
