using System.Globalization;
using System.Runtime.CompilerServices;

namespace Tests;

/// <summary>Tests run as the programs do: on machines with a decimal comma too, numbers are written with a point.</summary>
static class Culture
{
    [ModuleInitializer]
    internal static void MakeInvariant() =>
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
}
