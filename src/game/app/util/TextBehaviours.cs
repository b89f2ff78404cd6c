using Quorix.Sequences;

namespace Brevant;

/// A track of a sequence that writes on a text.
public class TextTrackBehaviour : TrackBehaviour
{
    public enum PlayMode
    {
        Clear = 0,
        Additional = 1,
    }

    public Binding textBinding;
    public Binding textMeshBinding;

    public Text? Text { get; private set; }

    /// The text to write on; it takes precedence over the other one.
    public Text? TextMesh { get; private set; }

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence)
    {
        Text = resolver.Resolve<Text>(textBinding);
        TextMesh = resolver.Resolve<Text>(textMeshBinding);
    }
}

/// Writes its sentence when it begins. "//n" is a new line.
public class SimpleTextClipBehaviour : ClipBehaviour
{
    Text? text;
    public string sentence = "";

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track) =>
        text = track is TextTrackBehaviour texts ? texts.TextMesh ?? texts.Text : null;

    public override void OnBegin()
    {
        if (text is not null)
            text.Value = sentence.Replace("//n", Environment.NewLine);
    }
}

/// Writes its sentence, or adds it to what is there.
public class SimpleTextKeyBehaviour : KeyBehaviour
{
    Text? text;
    public TextTrackBehaviour.PlayMode playMode;
    public string sentence = "";

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track) =>
        text = (track as TextTrackBehaviour)?.Text;

    public override void OnFire()
    {
        if (text is not null)
            text.Value = playMode == TextTrackBehaviour.PlayMode.Additional ? text.Value + sentence : sentence;
    }
}
