using LocalServers;
using Tests.Game.Realtime.Games;

namespace Benchmarks;

/// <summary>
/// How snowball fights end when neighbours alone stand against the performer, and with one or two who play for the first time. She should win every second one.
/// `FIGHTS=20` makes do with fewer.
/// </summary>
static class Fights
{
    const int Sora = 4,
        AtOnce = 4,
        MostBeginners = 2;
    static readonly int Count = int.Parse(Environment.GetEnvironmentVariable("FIGHTS") ?? "100");
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(30);

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("fights-").FullName;
        using (var servers = ServerHost.Start(new ServerSettings { DataFolder = folder }))
        {
            for (var beginners = 0; beginners <= MostBeginners; beginners++)
            {
                var ends = Enumerable
                    .Range(1, Count)
                    .AsParallel()
                    .WithDegreeOfParallelism(AtOnce)
                    .Select(live => Fight(servers, live, beginners))
                    .ToArray();
                foreach (var group in ends.GroupBy(end => end.Split(' ')[0]))
                    Console.WriteLine($"{beginners} beginners, {group.Count()} of {Count}: {group.Key}");
            }
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Each performer has a live of her own, so that several fights run at once.</summary>
    static string Fight(ServerHost servers, int live, int beginners)
    {
        const string Mark = "Info: ";
        using var partner = new PerformerDevice(servers, "FieldBattle", live, Sora, isRehearsal: true);
        SpinWait.SpinUntil(() => partner.Heard("tell who 0") || partner.HasEnded, Patience);
        foreach (var (i, other) in servers.Game.Master.Neighbours[..3].Index())
            partner.Send($"{(i < beginners ? "beginner" : "local")} {other.Id} - {other.Name}");
        SpinWait.SpinUntil(() => partner.HasEnded, Patience);
        var end = partner.Log.FirstOrDefault(line => line.Contains(" s; left: "))?[Mark.Length..]
            ?? "Nobody: it broke off";
        Console.WriteLine(end);
        return end;
    }
}
