namespace Quorix.Sequences.Example;

/// <summary>Connects up to two clips to a track's mix: the one that ends and the one that begins. An empty input stands in for a missing first one.</summary>
static class MixInputs
{
    public static void Connect(
        this MotionMix mix,
        (MotionNode? Node, float Weight) from,
        (MotionNode? Node, float Weight) to
    )
    {
        mix.Inputs = [from.Node ?? new MotionMix(), .. to.Node is { } coming ? [coming] : Array.Empty<MotionNode>()];
        mix.Weigh(from.Weight, to.Weight);
    }

    public static void Connect(
        this AudioMix mix,
        (AudioNode? Node, float Weight) from,
        (AudioNode? Node, float Weight) to
    )
    {
        mix.Inputs = [from.Node ?? new AudioMix(), .. to.Node is { } coming ? [coming] : Array.Empty<AudioNode>()];
        mix.Weigh(from.Weight, to.Weight);
    }

    public static void Weigh(this MotionMix mix, float from, float to)
    {
        for (var i = 0; i < mix.Inputs.Count; i++)
            mix.Inputs[i].Weight = i == 0 ? from : to;
    }

    public static void Weigh(this AudioMix mix, float from, float to)
    {
        for (var i = 0; i < mix.Inputs.Count; i++)
            mix.Inputs[i].Weight = i == 0 ? from : to;
    }
}
