using Quorix;

namespace Brevant;

/// The secrets of this installation, as Base64.
public static class Misc
{
    /// Enciphers the master data and the error log on this device.
    public static string EK { get; set; } = Convert.ToBase64String(InstallationSecret.Get("EK", 16));
}
