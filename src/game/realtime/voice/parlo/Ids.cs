namespace Parlo;

/// <summary>A user's account at the voice service.</summary>
public readonly record struct AccountId(string Issuer, string Name, string Domain, string? DisplayName = null)
{
    public override string ToString() => $"{Issuer}.{Name}@{Domain}";
}

/// <summary>In a positional channel voices come from where their speakers stand.</summary>
public readonly record struct ChannelId(string Issuer, string Name, string Domain, bool IsPositional)
{
    public override string ToString() => $"{Issuer}.{Name}@{Domain}";
}
