using System.Xml.Linq;

namespace Engine;

/// <summary>States, transitions and parameters as a template or a file describes them.</summary>
public sealed class AnimatorController : Asset
{
    readonly Motion[] played;

    internal AnimatorController(IReadOnlyList<ControllerParameter> parameters, IReadOnlyList<ControllerLayer> layers)
    {
        Parameters = parameters;
        Layers = layers;
        Motions =
        [
            .. layers.SelectMany(layer => layer.States).Select(state => state.Motion).OfType<Motion>().Distinct(),
        ];
        played = [.. Motions];
        foreach (var state in layers.SelectMany(layer => layer.States))
            state.MotionIndex = Array.IndexOf(played, state.Motion);
    }

    public IReadOnlyList<Motion> Motions { get; }
    internal IReadOnlyList<ControllerParameter> Parameters { get; }
    internal IReadOnlyList<ControllerLayer> Layers { get; }

    /// <summary>The same states, with motions of its own to replace.</summary>
    public AnimatorController Copy()
    {
        var copy = new AnimatorController(Parameters, Layers) { AssetName = AssetName };
        played.CopyTo(copy.played, 0);
        return copy;
    }

    /// <summary>Overrides a motion, by the name of the original; null brings the original back. States, times and parameters go on.</summary>
    public Motion? this[string original]
    {
        get => IndexOf(original) is >= 0 and var index ? played[index] : null;
        set
        {
            var index = IndexOf(original);
            if (index < 0)
                throw new ArgumentException($"{AssetName} has no motion {original}");
            played[index] = value ?? Motions[index];
        }
    }

    /// <summary>The motion that bears this name.</summary>
    internal Motion? Find(string name) => IndexOf(name) is >= 0 and var index ? Motions[index] : null;

    internal static AnimatorController Read(XElement states, string path) => new ControllerReader(path).Read(states);

    internal IReadOnlyList<Motion> Played => played;

    internal Motion? MotionOf(ControllerState state) => state.Motion is null ? null : played[state.MotionIndex];

    int IndexOf(string original)
    {
        for (var i = 0; i < Motions.Count; i++)
            if (Motions[i].AssetName == original)
                return i;
        return -1;
    }
}
