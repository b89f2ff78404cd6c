using System.Collections;
using QuorixNative;

namespace Brevant;

/// <summary>Reads places from links that the player shares from other map applications, or copies there.</summary>
public class ExternalMapManager : Component, ISuspendable
{
    /// <summary>How many links are followed at most when each leads to another one.</summary>
    const int MostSteps = 5;

    static readonly (string Host, string Path, MapUrlParser Parser)[] s_Parsers =
    [
        ("www.google.com", "/maps", new GoogleMapUrlParser()),
        ("www.google.co.jp", "/maps/place", new GoogleMapUrlParser()),
        ("maps.apple.com", "", new AppleMapUrlParser()),
    ];

    Action<double, double>? m_OnEntry;

    public void Init(Action<double, double> onEntry)
    {
        m_OnEntry = onEntry;
        Device.Copied += OnCopied;
        CheckStart();
    }

    protected override void OnDestroyed() => Device.Copied -= OnCopied;

    /// <summary>Reads a copied link if it belongs to a map. Any other text wasn't meant for the game.</summary>
    void OnCopied(string text)
    {
        if (Uri.TryCreate(text.Trim(), UriKind.Absolute, out var address) && FindParser(address) is not null)
            Run(Register(address.AbsoluteUri));
    }

    public void OnSuspended(bool suspended)
    {
        if (!suspended)
            CheckStart();
    }

    /// <summary>Reads a link that the player has shared, but only once.</summary>
    void CheckStart()
    {
        if (m_OnEntry is null)
            return;
        if (LocationShareNative.GetLocationShareParam() is { Length: > 0 } link)
            Run(Register(link));
        NativeCore.ResetStartParams();
    }

    /// <summary>Follows the link until one contains a place. A link without a place is ignored.</summary>
    public IEnumerator Register(string link)
    {
        for (var step = 0; step < MostSteps && Uri.TryCreate(link, UriKind.Absolute, out var address); step++)
        {
            if (FindParser(address) is { } parser)
            {
                var (isFound, latitude, longitude) = parser.Parse(address);
                if (isFound)
                    m_OnEntry!(latitude, longitude);
                yield break;
            }
            if (address.Scheme is not ("http" or "https"))
                yield break;
            using var call = new WebCall(link, "HEAD") { FollowsRedirects = false };
            call.Send();
            yield return call;
            if (call.Header("Location") is not { Length: > 0 } next)
                yield break;
            link = new Uri(address, next).AbsoluteUri;
        }
    }

    static MapUrlParser? FindParser(Uri address) =>
        Array
            .Find(s_Parsers, one =>
                one.Host == address.Host && address.LocalPath.StartsWith(one.Path, StringComparison.Ordinal)
            )
            .Parser;
}
