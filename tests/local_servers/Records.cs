using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Tests.LocalServers;

/// <summary>Compares what was once in a record with what is in it now.</summary>
static class Records
{
    /// <summary>Seconds since 1970, as records hold them: a date that nobody has set lies before the end of the first of all days, in every time zone.</summary>
    const double EndOfFirstDay = -62135510400;

    /// <summary>New fields may have come, and what was left open may have been filled on the way.</summary>
    public static void AssertKept(byte[] before, byte[] now, string where, params string[] givenUp) =>
        AssertKept(Read(before), Read(now), where, givenUp);

    /// <summary>Bytes are written as 0xFF.</summary>
    static JsonNode? Read(byte[] record) =>
        JsonNode.Parse(Regex.Replace(ServerClient.Formatter.AsJson(record)!, "0x..", "\"$0\""));

    static void AssertKept(JsonNode? before, JsonNode? now, string where, string[] givenUp)
    {
        if (givenUp.Contains(where))
            return;
        if (before is JsonObject record)
            foreach (var (name, value) in record)
                AssertKept(value, now?[name], $"{where}.{name}", givenUp);
        else if (before is JsonArray list)
            for (var i = 0; i < list.Count; i++)
                AssertKept(
                    list[i],
                    now is JsonArray others && i < others.Count ? others[i] : null,
                    $"{where}[{i}]",
                    givenUp
                );
        else if (!IsUnsetDate(now))
            Assert.True(Rounded(before) == Rounded(now), $"{where} was {before}, and is {now}");
    }

    static bool IsUnsetDate(JsonNode? value) =>
        value is JsonValue one && one.TryGetValue(out double seconds) && seconds < EndOfFirstDay;

    /// <summary>Times are kept to the millisecond.</summary>
    static string Rounded(JsonNode? value) =>
        value is JsonValue one && one.TryGetValue(out double number) ? $"{number:0.00}" : $"{value}";
}
