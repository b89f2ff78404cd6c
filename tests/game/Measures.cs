using System.Globalization;
using System.Text.RegularExpressions;

namespace Tests.Game;

/// <summary>Numbers that differ a little from run to run.</summary>
static class Measures
{
    /// <summary>A difference that is always allowed.</summary>
    const double Least = .35;

    static readonly Regex s_Number = new(@"-?\d+(\.\d+)?");

    /// <summary>Replaces each measured line by the known one in its place when all its numbers are near enough.</summary>
    public static IEnumerable<string> Settle(string[] known, IEnumerable<string> measured, double share) =>
        measured.Select(
            (line, place) => place < known.Length && IsNear(known[place], line, share) ? known[place] : line
        );

    static bool IsNear(string known, string line, double share) =>
        s_Number.Replace(known, "") == s_Number.Replace(line, "")
        && Numbers(known)
            .Zip(Numbers(line))
            .All(pair => Math.Abs(pair.First - pair.Second) <= Math.Max(Least, share * Math.Abs(pair.First)));

    static IEnumerable<double> Numbers(string line) =>
        s_Number.Matches(line).Select(found => double.Parse(found.Value, CultureInfo.InvariantCulture));

    public static string Tell(float number) => number.ToString("0.0", CultureInfo.InvariantCulture);
}
