using System.Globalization;

namespace Engine;

/// <summary>
/// A mixer as its file says it: groups by their paths, parents first; names for values ("ConfigSEVolume = Master/CONFIG_SE Volume");
/// snapshots with what they set ("Master/BGM LowPass 800"). The first snapshot counts at the start.
/// </summary>
internal sealed class MixerFile : DataAsset
{
    public string[] Groups = [];
    public string[] Names = [];
    public Snapshot[] Snapshots = [];

    [Serializable]
    public sealed class Snapshot
    {
        public string Name = "";
        public string[] Sets = [];
    }

    /// <summary>The group's place and the value, from the end of "NAME = GROUP VALUE" or the beginning of "GROUP VALUE AMOUNT".</summary>
    public (int Group, MixerValue Value) Find(string group, string value)
    {
        var index = Array.IndexOf(Groups, group);
        if (index < 0 || !Enum.TryParse(value, out MixerValue found))
            throw new InvalidDataException($"the mixer has no {group} {value}");
        return (index, found);
    }

    public (string Name, int Group, MixerValue Value) Named(string line)
    {
        if (line.Split([' ', '='], StringSplitOptions.RemoveEmptyEntries) is not [var name, var group, var value])
            throw new InvalidDataException($"\"{line}\" isn't written as \"NAME = GROUP VALUE\"");
        var (index, found) = Find(group, value);
        return (name, index, found);
    }

    public (int Group, MixerValue Value, float Amount) Set(string line)
    {
        if (
            line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var group, var value, var text]
            || !float.TryParse(text, CultureInfo.InvariantCulture, out var amount)
        )
            throw new InvalidDataException($"\"{line}\" isn't written as \"GROUP VALUE NUMBER\"");
        var (index, found) = Find(group, value);
        return (index, found, amount);
    }
}
