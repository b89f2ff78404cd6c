using System.Collections.Concurrent;

namespace LocalServers.Tables;

/// <summary>What somebody wrote wrongly in the content. A game goes on without the row, act or story: the terminal tells which it is, and what belongs there. Where nothing can be missed, the start ends with the same words.</summary>
static class Slips
{
    static readonly ConcurrentDictionary<string, string> Known = [];

    /// <summary>False in a second process, since the servers have already reported the mistakes.</summary>
    public static bool AreTold { get; set; } = true;

    public static bool IsLeftOut(string place) => Known.ContainsKey(place);

    /// <summary>Reads tables, and reads them again without each row that can't be read. One that can't be missed ends it.</summary>
    public static T LeaveOutRows<T>(Func<T> read)
    {
        HashSet<string> tried = [];
        while (true)
            try
            {
                return read();
            }
            catch (Exception error) when (Find(error) is { } slip && tried.Add(slip.Place))
            {
                LeaveOut(slip.Place, slip.What, slip.IsVital);
            }
    }

    /// <summary>Writes once for each place what is wrong there. What is vital can't be left out, and ends the start.</summary>
    public static void LeaveOut(string place, string what, bool isVital = false)
    {
        what = what.TrimEnd('.');
        if (isVital)
            throw new InvalidDataException($"{place}: {what}. The game can't do without it.");
        Tell(place, $"{what}. It is left out until somebody mends it.");
    }

    /// <summary>Writes once for each place what is wrong in something that stays. Tables leave out a row whose own place is known here: tell of its cell, with `CsvRow.Tell`.</summary>
    public static void Tell(string place, string what)
    {
        if (Known.TryAdd(place, what) && AreTold)
            Console.Error.WriteLine($"{place}: {what}");
    }

    /// <summary>Finds the slip, even among the errors of several threads.</summary>
    static SlipException? Find(Exception error) =>
        error as SlipException
        ?? (error as AggregateException)?.Flatten().InnerExceptions.OfType<SlipException>().FirstOrDefault();
}

/// <param name="isVital">Nobody can play without what stands there.</param>
sealed class SlipException(string place, string what, bool isVital = false) : FormatException($"{place}: {what}")
{
    public string Place => place;
    public string What => what;
    public bool IsVital => isVital;
}
