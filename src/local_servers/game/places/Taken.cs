namespace LocalServers.Game;

/// <summary>What a user has taken, opened or beaten. For him it isn't there until its time is over and something else lies in its place.</summary>
[Serializable]
class Taken
{
    public string[] Ids = [];
    public DateTime[] Until = [];

    public bool Has(Lying lying) => Array.IndexOf(Ids, lying.Id) >= 0;

    public static Taken Of(Call call) => call.Find<Taken>() ?? new Taken();

    /// <summary>False when the user had taken it already.</summary>
    public static bool Add(Call call, Lying lying)
    {
        var taken = Of(call);
        if (taken.Has(lying))
            return false;
        var still = taken
            .Ids.Zip(taken.Until)
            .Where(one => one.Second > call.Now)
            .Append((lying.Id, lying.Until))
            .ToArray();
        taken.Ids = [.. still.Select(one => one.Item1)];
        taken.Until = [.. still.Select(one => one.Item2)];
        call.Save(taken);
        return true;
    }
}
