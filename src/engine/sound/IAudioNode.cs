namespace Engine;

/// <summary>
/// Gives samples when asked, on the sound thread: at the device's pace, without a device at real pace, in a stepped test inside `Step`.
/// Implemented by a component on the source's object, it hears and may change what the source plays; on the listener's object, the whole mix.
/// </summary>
public interface IAudioNode
{
    void OnAudio(Span<float> interleaved, int channels);
}

/// <summary>The ears: where sounds in the world are heard from.</summary>
public sealed class AudioListener : Component
{
    internal override void FallAsleep() => Mixing.Listen([]);
}
