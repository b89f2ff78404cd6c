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

public class TextLabelBehaviour : ClipBehaviour
{
    /// <summary>Implemented by user data that replaces names in the texts.</summary>
    public interface ILabelHandle
    {
        Func<string, string>? OnReplace { get; set; }
    }

    public string m_Text = "";
    Text? m_Target;

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track) =>
        m_Target = (track as TextLabelTrackBehaviour)?.Target;

    public override void OnBegin() => Show((UserData as ILabelHandle)?.OnReplace?.Invoke(m_Text) ?? m_Text);

    public override void OnEnd() => Show("");

    void Show(string text)
    {
        if (m_Target.Exists())
            m_Target.Value = text;
    }
}
