using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text;

namespace LocalServers;

/// <summary>Starts a second process of the servers' program, for work that would disturb the game in its own. It reads orders from standard input and reports on standard output.</summary>
static class OwnProgram
{
    /// <summary>Both ends of both pipes use UTF-8, since a console's own encoding may lack kana.</summary>
    static readonly Encoding Letters = new UTF8Encoding(encoderShouldEmitUTF8Identifier: false);

    public static ProcessStartInfo With(params string[] arguments) =>
        new(Runtime, [typeof(OwnProgram).Assembly.Location, .. arguments])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            StandardInputEncoding = Letters,
            StandardOutputEncoding = Letters,
        };

    /// <summary>The started process calls this before it reads or writes.</summary>
    public static void UseOwnLetters()
    {
        Console.SetIn(new StreamReader(Console.OpenStandardInput(), Letters));
        Console.SetOut(new StreamWriter(Console.OpenStandardOutput(), Letters) { AutoFlush = true });
    }

    /// <summary>The `dotnet` that runs this process.</summary>
    static string Runtime =>
        Path.GetFullPath(
            Path.Combine(
                RuntimeEnvironment.GetRuntimeDirectory(),
                "../../..",
                OperatingSystem.IsWindows() ? "dotnet.exe" : "dotnet"
            )
        );
}
