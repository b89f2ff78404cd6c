/*
 * Writes a clip's words into a bound text and empties it at the end. The track resolves the text
 * before its clips take it over in OnCreate.
 */
using Quorix.Sequences;

namespace Brevant.Sequence;

/// <summary>Words on the picture, in a text that stands there.</summary>
public class TextLabelTrackBehaviour : TrackBehaviour
{
    public Binding textBinding;

    public Text? Target { get; private set; }

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence) =>
        Target = resolver.Resolve<Text>(textBinding);
}

public class TextLabelClipBehaviour : ClipBehaviour
{
    public string m_Text = "";
    Text? m_Target;

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track) =>
        m_Target = (track as TextLabelTrackBehaviour)?.Target;

    /// <summary>
    /// The user data may replace the words; without a handle, or if it answers null, m_Text is
    /// shown as it stands.
    /// </summary>
    public override void OnBegin() =>
        Show((UserData as TextLabelBehaviour.ILabelHandle)?.OnReplace?.Invoke(m_Text) ?? m_Text);

    public override void OnEnd() => Show("");

    void Show(string text)
    {
        if (m_Target.Exists())
            m_Target.Value = text;
    }
}
