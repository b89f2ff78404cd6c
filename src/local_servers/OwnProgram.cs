using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text;

namespace LocalServers;

/// <summary>The servers' program, started once more for work that would disturb the game in its own process. Orders go in, news come out.</summary>
static class OwnProgram
{
    /// <summary>Of both pipes, at both ends: the console of a machine may lack kana.</summary>
    static readonly Encoding Letters = new UTF8Encoding(encoderShouldEmitUTF8Identifier: false);

    public static ProcessStartInfo With(params string[] arguments) =>
        new(Runtime, [typeof(OwnProgram).Assembly.Location, .. arguments])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            StandardInputEncoding = Letters,
            StandardOutputEncoding = Letters,
        };

    /// <summary>Called first in a program that was started so.</summary>
    public static void UseOwnLetters()
    {
        Console.SetIn(new StreamReader(Console.OpenStandardInput(), Letters));
        Console.SetOut(new StreamWriter(Console.OpenStandardOutput(), Letters) { AutoFlush = true });
    }

    /// <summary>The program that runs this one's code.</summary>
    static string Runtime =>
        Path.GetFullPath(
            Path.Combine(
                RuntimeEnvironment.GetRuntimeDirectory(),
                "../../..",
                OperatingSystem.IsWindows() ? "dotnet.exe" : "dotnet"
            )
        );
}
