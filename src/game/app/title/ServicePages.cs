namespace Brevant;

/// <summary>The game's own pages on the web.</summary>
public static class ServicePages
{
    public static string Website => NetworkManager.GetAbsoluteURL("/web/");
    public static string SocialMedia => NetworkManager.GetAbsoluteURL("/web/social");
}
