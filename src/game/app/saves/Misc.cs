namespace Brevant;

/// Keys of what the game stores and names. A settings file can replace each; the stored data of one set can't be read with another.
public static class Misc
{
    /// Base64: for the files that the game keeps, such as master data and the error log.
    public static string EK { get; set; } = "xk0P1mVqH7bQ2sJ8aZ5ywA==";
    /// Base64: for the names of bundles.
    public static string HK { get; set; } = "c2VjcmV0LW5hbWUtb2YtYnVuZGxlcw==";
    /// For the encrypted preferences: 32 characters, and Base64 of 16 bytes.
    public static string PK { get; set; } = "toybox-town-preferences-key-0001";
    public static string PI { get; set; } = "Q3J5c3RhbC1ib3gtMDAwMQ==";
}
