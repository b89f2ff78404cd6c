using Brevant.Live;

namespace LocalServers.Partner;

/// <summary>What a partner writes to the servers: a line each, with the kind in front. Whatever else a program may print isn't for them.</summary>
static class PartnerNews
{
    public const string Record = "record",
        Say = "say",
        Tell = "tell",
        Ready = "ready";

    const string Sign = "@";

    public static void Write(string kind, string text = "") => Console.WriteLine($"{Sign}{kind} {text}");

    public static void Write(string kind, object record) =>
        Write(kind, Convert.ToBase64String(StaticSerializer.Serialize(record)));

    /// <summary>None when the line is no news.</summary>
    public static (string Kind, string Text)? Read(string line) =>
        line.StartsWith(Sign, StringComparison.Ordinal) && line.IndexOf(' ') is > 0 and var end
            ? (line[Sign.Length..end], line[(end + 1)..])
            : null;
}
