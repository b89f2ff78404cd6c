namespace Parlo;

/// A user's account at the voice service.
public readonly record struct AccountId(string Issuer, string Name, string Domain, string? DisplayName = null)
{
    public override string ToString() => $"{Issuer}.{Name}@{Domain}";
}

/// In a positional channel voices come from where their speakers stand.
public readonly record struct ChannelId(string Issuer, string Name, string Domain, bool IsPositional)
{
    public override string ToString() => $"{Issuer}.{Name}@{Domain}";
}
