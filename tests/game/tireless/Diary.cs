namespace Tests.Game;

/// <summary>What somebody did and met, line by line, each with the second of his game.</summary>
sealed class Diary(string name) : IDisposable
{
    readonly StreamWriter file = new(Path.Combine(Path.GetTempPath(), $"tireless-{name}.txt")) { AutoFlush = true };
    readonly List<string> faults = [];

    public IReadOnlyList<string> Faults => faults;

    /// <summary>Seconds of the game so far.</summary>
    public double Played { get; set; }

    public void Did(string deed) => Write($"> {deed}");

    /// <summary>Writes down a fault, but each only once.</summary>
    public void Met(string fault)
    {
        if (faults.Contains(fault))
            return;
        faults.Add(fault);
        Write(fault);
    }

    public void Write(string line) => file.WriteLine($"{Played, 7:0} {line}");

    public void Dispose() => file.Dispose();
}
