namespace LocalServers.Assets;

/// <summary>A bundle as it was last packed. It is packed anew when the stamp of its files is another one.</summary>
public sealed record PackedBundle(string Name, string Stamp, string Version, uint Crc, int Size, string[] References);
