using System.Diagnostics;
using System.Globalization;

namespace Tests;

/// How long a test waits for what others do, until it says what hasn't come: a minute of a calm machine, so longer where more work waits than there are cores.
public sealed class Patience(double minutes = 1)
{
    /// Where the system tells how much work there is.
    const string Load = "/proc/loadavg";

    readonly Stopwatch watch = Stopwatch.StartNew();
    double left = minutes * 60;

    public bool IsOver
    {
        get
        {
            if (watch.Elapsed.TotalSeconds > 1)
            {
                left -= watch.Elapsed.TotalSeconds / Crowd();
                watch.Restart();
            }
            return left < 0;
        }
    }

    /// How many times as long things take now, as far as the system's load tells.
    public static double Crowd() =>
        File.Exists(Load)
            ? Math.Max(
                1,
                double.Parse(File.ReadAllText(Load).Split(' ')[0], CultureInfo.InvariantCulture)
                    / Environment.ProcessorCount
            )
            : 1;
}
