namespace Brevant;

/// The game's own pages on the web.
public static class ServicePages
{
    public static string Website => NetworkManager.GetAbsoluteURL("/web/");
    public static string SocialMedia => NetworkManager.GetAbsoluteURL("/web/social");
}
