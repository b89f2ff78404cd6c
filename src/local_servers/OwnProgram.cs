using System.Diagnostics;
using System.Runtime.InteropServices;

namespace LocalServers;

/// The servers' program, started once more for work that would disturb the game in its own process. Orders go in, news come out.
static class OwnProgram
{
    public static ProcessStartInfo With(params string[] arguments) =>
        new(Runtime, [typeof(OwnProgram).Assembly.Location, .. arguments])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        };

    /// The program that runs this one's code.
    static string Runtime =>
        Path.GetFullPath(
            Path.Combine(
                RuntimeEnvironment.GetRuntimeDirectory(),
                "../../..",
                OperatingSystem.IsWindows() ? "dotnet.exe" : "dotnet"
            )
        );
}
