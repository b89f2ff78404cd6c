namespace Engine;

/// <summary>Sound from clips and mixes, for `AudioSource.Node`. It may be changed from the main thread while it sounds.</summary>
public abstract class AudioNode : IAudioNode
{
    float heard = -1;

    private protected AudioNode() { }

    /// <summary>Seconds.</summary>
    public abstract double Time { get; set; }
    public float Speed { get; set; } = 1;
    public float Weight { get; set; } = 1;
    public bool IsPlaying { get; set; } = true;

    /// <summary>A node that plays this clip. It is silent after its end, until its time is set.</summary>
    public static AudioNode Of(AudioClip clip, bool loops = false) => new ClipNode(clip, loops);

    public void OnAudio(Span<float> interleaved, int channels)
    {
        if (IsPlaying)
            Fill(interleaved, 1);
        else
            interleaved.Clear();
    }

    /// <summary>Interleaved stereo. The speed is that of the mix in which it plays.</summary>
    internal abstract void Fill(Span<float> into, float speed);

    /// <summary>Fills as loud as its weight says, without a step from one block to the next.</summary>
    internal void FillWeighted(Span<float> into, float speed)
    {
        Fill(into, speed);
        Mixing.Ramp(into, heard < 0 ? Weight : heard, Weight);
        heard = Weight;
    }

    sealed class ClipNode : AudioNode
    {
        readonly AudioClip clip;
        readonly Voice voice;

        public ClipNode(AudioClip clip, bool loops) =>
            (this.clip, voice) = (clip, new Voice(clip, null) { Loops = loops });

        public override double Time
        {
            get => voice.Position / clip.Rate;
            set
            {
                lock (Mixing.Gate)
                {
                    voice.Position = value * clip.Rate;
                    voice.HasEnded = false;
                }
            }
        }

        internal override void Fill(Span<float> into, float speed)
        {
            voice.Speed = speed * Speed;
            if (voice.HasEnded)
                into.Clear();
            else
                voice.Fill(into);
        }
    }
}
