namespace Engine;

/// <summary>Blends its inputs by their weights. They follow its speed and stand still with it. `Inputs` may be replaced while it plays.</summary>
public sealed class MotionMix : MotionNode
{
    public IReadOnlyList<MotionNode> Inputs { get; set; } = [];

    internal override void Advance(float seconds)
    {
        base.Advance(seconds);
        if (!IsPlaying)
            return;
        for (var i = 0; i < Inputs.Count; i++)
            Inputs[i].Advance((float)(seconds * Speed));
    }

    internal override void Show(MovedValues values, float weight)
    {
        float all = 0;
        for (var i = 0; i < Inputs.Count; i++)
            all += Inputs[i].Weight;
        // what is there already counts like one more input
        var shown = weight < 1 ? all * (1 - weight) / weight : 0;
        for (var i = 0; i < Inputs.Count; i++)
            if (Inputs[i].Weight > 0)
                Inputs[i].Show(values, Inputs[i].Weight / (shown += Inputs[i].Weight));
    }
}
