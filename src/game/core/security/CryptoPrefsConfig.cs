namespace Quorix;

/// Provides the key of `CryptoPrefs`.
public abstract class CryptoPrefsConfig
{
    /// 16, 24 or 32 characters.
    public abstract string GetKey();

    /// 16 bytes, as Base64.
    public abstract string GetIV();
}

/// The settings for a caller without any of its own: the key is this installation's.
public sealed class DefaultCryptoPrefsConfig : CryptoPrefsConfig
{
    public DefaultCryptoPrefsConfig() =>
        EngineLog.Write(
            LogKind.Warning,
            "DefaultCryptoPrefsConfigではなく、安全なCryptoPrefsConfig派生クラスを使ってください。"
        );

    public override string GetKey() => Convert.ToHexStringLower(InstallationSecret.Get("preferences-key", 16));

    public override string GetIV() => Convert.ToBase64String(InstallationSecret.Get("preferences-iv", 16));
}
