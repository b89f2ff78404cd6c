namespace Quorix;

/// <summary>Provides the key of `CryptoPrefs`.</summary>
public abstract class CryptoPrefsConfig
{
    /// <summary>16, 24 or 32 characters.</summary>
    public abstract string GetKey();

    /// <summary>16 bytes, as Base64.</summary>
    public abstract string GetIV();
}

/// <summary>The settings for a caller without any of its own: the key is this installation's.</summary>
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
