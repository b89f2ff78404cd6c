/*
 * Writes a clip's words into the track's text and empties it when the clip stops. `UserData` has
 * to be set before `CreateBehaviour`, which passes its present value on. `OnStart` replaces names
 * once, before `Play` shows the result.
 */
namespace Brevant.Sequence;

public class TextLabelTrack : BoundTrack<Text>
{
    public override TimelineBehaviour CreateMixer(object? bound, IReadOnlyList<TimelineBehaviour> clips) =>
        new TextLabelMixerBehaviour(bound, clips);
}

/// <summary>Words in a text of the scene.</summary>
public class TextLabelClip : TimelineClipAsset, ISequenceRequireUserData
{
    string m_Text = "";

    [NonSerialized]
    object? m_UserData;

    public object? UserData
    {
        set => m_UserData = value;
    }

    public override TimelineBehaviour CreateBehaviour(TimelineDirector director) =>
        new TextLabelBehaviour(m_Text, m_UserData);
}

public class TextLabelMixerBehaviour(object? bound, IReadOnlyList<TimelineBehaviour> clips)
    : TimelineMixer<Text, TextLabelBehaviour>(bound, clips, (target, to) => to.Target = target);

public class TextLabelBehaviour(string text, object? userData) : TimelineBehaviour
{
    /// <summary>Implemented by user data that replaces names in the texts.</summary>
    public interface ILabelHandle
    {
        Func<string, string>? OnReplace { get; set; }
    }

    string m_Text = text;

    public Text? Target { get; set; }

    public override void OnStart()
    {
        // Without an `ILabelHandle` the words stay as they are. A handle whose `OnReplace` is null
        // makes them empty.
        if (userData is ILabelHandle handle)
            m_Text = handle.OnReplace?.Invoke(m_Text) ?? "";
    }

    public override void Play() => Show(m_Text);

    /// <summary>
    /// What the text said before the clip isn't brought back.
    /// </summary>
    public override void Stop() => Show("");

    void Show(string text)
    {
        if (Target.Exists())
            Target.Value = text;
    }
}
