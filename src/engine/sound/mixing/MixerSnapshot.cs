namespace Engine;

/// <summary>A set of values that the whole mixer can move to.</summary>
public sealed class MixerSnapshot : Asset
{
    internal MixerSnapshot(Mixer mixer, string name, float[] values)
    {
        Mixer = mixer;
        AssetName = name;
        Values = values;
    }

    public Mixer Mixer { get; }
    internal float[] Values { get; }

    public void MoveTo(float seconds) => Mixer.Blend([this], [1], seconds);
}
