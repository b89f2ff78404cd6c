namespace Engine;

/// <summary>Mixes its inputs by their weights. Speed and playing of the mix count for its inputs too; they may be exchanged while it sounds.</summary>
public sealed class AudioMix : AudioNode
{
    float[] part = [];
    double time;

    public IReadOnlyList<AudioNode> Inputs { get; set; } = [];

    public override double Time
    {
        get => Volatile.Read(ref time);
        set => Volatile.Write(ref time, value);
    }

    internal override void Fill(Span<float> into, float speed)
    {
        into.Clear();
        if (part.Length < into.Length)
            part = new float[into.Length];
        var heard = part.AsSpan(0, into.Length);
        foreach (var input in Inputs)
        {
            if (!input.IsPlaying)
                continue;
            input.FillWeighted(heard, speed * Speed);
            for (var i = 0; i < into.Length; i++)
                into[i] += heard[i];
        }
        Time += speed * Speed * into.Length / 2.0 / AudioOutput.Rate;
    }
}
