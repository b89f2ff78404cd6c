using Quorix.Sequences;

namespace Brevant;

/// <summary>A track of a sequence that writes on a text.</summary>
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

    /// <summary>The text to write on; it takes precedence over the other one.</summary>
    public Text? TextMesh { get; private set; }

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence)
    {
        Text = resolver.Resolve<Text>(textBinding);
        TextMesh = resolver.Resolve<Text>(textMeshBinding);
    }
}

/// <summary>Writes its sentence when it begins. "//n" is a new line.</summary>
public class SimpleTextClipBehaviour : ClipBehaviour
{
    Text? text;
    public string sentence = "";

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track) =>
        text = track is TextTrackBehaviour texts ? texts.TextMesh ?? texts.Text : null;

    public override void OnBegin()
    {
        text?.Value = sentence.Replace("//n", Environment.NewLine);
    }
}

/// <summary>Writes its sentence, or adds it to what is there.</summary>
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
