/*
 * Keeps the values of all groups in flat arrays, one run per group, and copies them into the
 * groups, where mixing reads them. A blend sets `from` and `to`, and UpdateAll then moves
 * `present` between them until the duration has passed. Changes end in Apply, which writes the
 * snapshots' values first and the named overrides over them. MixAll finishes the groups for one
 * block, and Mixing calls it with the gate held.
 */
namespace Engine;

/// <summary>A tree of groups with effects. Values stand under the names that the mixer's file gives them.</summary>
public sealed class Mixer : Asset
{
    static readonly List<Mixer> All = [];

    readonly MixerGroup[] groups;
    readonly Dictionary<string, NamedValue> names = [];
    readonly MixerSnapshot[] snapshots;

    /// <summary>What the snapshots say now, where they came from and where they go, for all values of all groups.</summary>
    readonly float[] present,
        from,
        to;
    /// <summary>
    /// Seconds into the blend and its whole length. Both start at 0, so UpdateAll passes over a
    /// mixer that was never blended.
    /// </summary>
    float passed,
        duration;

    internal Mixer(MixerFile file)
    {
        groups = new MixerGroup[file.Groups.Length];
        // A group looks for its parent only among those built before it, so the file must list
        // parents first.
        for (var i = 0; i < groups.Length; i++)
            groups[i] = new MixerGroup(this, file.Groups[i], groups.AsSpan(0, i));
        foreach (var line in file.Names)
        {
            var (name, group, value) = file.Named(line);
            names.Add(name, new NamedValue(groups[group], value));
        }
        // Has to be filled before the snapshots are built: ValuesOf starts from a copy of it, so
        // whatever a snapshot doesn't set has its default.
        present = [.. groups.SelectMany(_ => MixerGroup.Defaults)];
        snapshots = Array.ConvertAll(file.Snapshots, snapshot => new MixerSnapshot(
            this,
            snapshot.Name,
            ValuesOf(file, snapshot)
        ));
        if (snapshots.Length > 0)
            snapshots[0].Values.CopyTo(present, 0);
        from = [.. present];
        to = [.. present];
        Apply();
        lock (Mixing.Gate)
            All.Add(this);
    }

    /// <summary>Finds a group by the end of its path, "Master/Voice".</summary>
    public MixerGroup? Group(string path) =>
        Array.Find(groups, group => group.Path == path || group.Path.EndsWith("/" + path));

    /// <summary>Overrides the value that the snapshots give. False when nothing bears the name.</summary>
    public bool SetValue(string name, float value)
    {
        if (!names.TryGetValue(name, out var named))
            return false;
        named.Own = value;
        Apply();
        return true;
    }

    public bool TryGetValue(string name, out float value)
    {
        var found = names.TryGetValue(name, out var named);
        // Reads what the group has now, with overrides and half-finished blends.
        value = found ? named!.Group.Values[(int)named.Value] : 0;
        return found;
    }

    /// <summary>Removes the override: the snapshots' value counts again.</summary>
    public bool ClearValue(string name)
    {
        if (!names.TryGetValue(name, out var named))
            return false;
        named.Own = null;
        Apply();
        return true;
    }

    public MixerSnapshot? Snapshot(string name) => Array.Find(snapshots, snapshot => snapshot.AssetName == name);

    /// <summary>The weights are shares of their sum.</summary>
    public void Blend(IReadOnlyList<MixerSnapshot> snapshots, IReadOnlyList<float> weights, float seconds)
    {
        var sum = weights.Sum();
        if (sum <= 0)
            return;
        // Starting from the present values lets a blend interrupt another without a jump.
        present.CopyTo(from, 0);
        Array.Clear(to);
        // Weights 1 and 3 give a quarter of the first snapshot and three quarters of the second.
        for (var i = 0; i < snapshots.Count; i++)
        for (var value = 0; value < to.Length; value++)
            to[value] += snapshots[i].Values[value] * weights[i] / sum;
        passed = 0;
        duration = seconds;
        // With a duration of 0 this arrives at once; otherwise the share is still 0 and UpdateAll
        // does the rest.
        Move(0);
    }

    internal static void UpdateAll(float seconds)
    {
        foreach (var mixer in All)
            if (mixer.passed < mixer.duration)
                mixer.Move(seconds);
    }

    internal static void MixAll(Span<float> into)
    {
        // Children stand after their parents and add to their parents' buffers. Walked forwards, a
        // child's sound would reach its parent one block late.
        foreach (var mixer in All)
            for (var i = mixer.groups.Length - 1; i >= 0; i--)
                mixer.groups[i].Finish(into);
    }

    internal static void ForgetAll() => All.Clear();

    private protected override void FreeContent()
    {
        lock (Mixing.Gate)
            All.Remove(this);
    }

    void Move(float seconds)
    {
        passed += seconds;
        var share = duration <= 0 ? 1 : MathF.Min(passed / duration, 1);
        for (var i = 0; i < present.Length; i++)
            present[i] = from[i] + (to[i] - from[i]) * share;
        Apply();
    }

    void Apply()
    {
        // Each group owns seven neighbouring places: LowPass of group 2 is at 2 * 7 + 2 = 16.
        for (var i = 0; i < groups.Length; i++)
            present.AsSpan(i * MixerGroup.Defaults.Length, MixerGroup.Defaults.Length).CopyTo(groups[i].Values);
        foreach (var named in names.Values)
            if (named.Own is { } own)
                named.Group.Values[(int)named.Value] = own;
    }

    float[] ValuesOf(MixerFile file, MixerFile.Snapshot snapshot)
    {
        float[] values = [.. present];
        foreach (var line in snapshot.Sets)
        {
            var (group, value, amount) = file.Set(line);
            values[group * MixerGroup.Defaults.Length + (int)value] = amount;
        }
        return values;
    }

    sealed record NamedValue(MixerGroup Group, MixerValue Value)
    {
        /// <summary>
        /// Null lets the snapshots' value through, while 0 is an override like any other number.
        /// </summary>
        public float? Own { get; set; }
    }
}
