using Quorix;

namespace Brevant;

/// <summary>Keys for what the game stores. Those of this installation are made on first use, since the packer of bundles uses this class without an installation.</summary>
public static class Misc
{
    /// <summary>Base64: enciphers the master data and the error log on this device.</summary>
    public static string EK
    {
        get => field ??= Convert.ToBase64String(InstallationSecret.Get("EK", 16));
        set;
    }

    /// <summary>Key (32 characters) and initialisation vector (16 bytes, as Base64) for the settings on this device.</summary>
    public static string PK
    {
        get => field ??= Convert.ToHexStringLower(InstallationSecret.Get("PK", 16));
        set;
    }
    public static string PI
    {
        get => field ??= Convert.ToBase64String(InstallationSecret.Get("PI", 16));
        set;
    }

    /// <summary>Base64: hides the names of bundles. Whoever packs them for a server uses the same one.</summary>
    public static string HK { get; set; } = "dG95Ym94LWJ1bmRsZS1uYW1lcw==";
}
