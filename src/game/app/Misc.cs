using Quorix;

namespace Brevant;

/// The keys of what the game stores. Those of this installation are made on its first start.
public static class Misc
{
    /// Base64: enciphers the master data and the error log on this device.
    public static string EK { get; set; } = Convert.ToBase64String(InstallationSecret.Get("EK", 16));
    /// 32 characters, and the Base64 of 16 bytes: encipher the settings on this device.
    public static string PK { get; set; } = Convert.ToHexStringLower(InstallationSecret.Get("PK", 16));
    public static string PI { get; set; } = Convert.ToBase64String(InstallationSecret.Get("PI", 16));
    /// Base64: hides the names of bundles. Whoever packs them for a server uses the same one.
    public static string HK { get; set; } = "dG95Ym94LWJ1bmRsZS1uYW1lcw==";
}
