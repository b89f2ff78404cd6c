namespace Engine;

/// Gives samples when asked, on the sound thread: at the device's pace, without a device at real pace, in a stepped test inside `Step`.
/// Implemented by a component on the source's object, it hears and may change what the source plays; on the listener's object, the whole mix.
public interface IAudioNode
{
    void OnAudio(Span<float> interleaved, int channels);
}

/// The ears: where sounds in the world are heard from.
public sealed class AudioListener : Component
{
    internal override void FallAsleep() => Mixing.Listen([]);
}
