namespace LocalServers.Partner;

/// <summary>Who plays with a performer: a viewer on a device of his own, or somebody whom hers plays.</summary>
/// <param name="Peer">His id in her room; empty for whoever has no device.</param>
/// <param name="IsBeginner">In rehearsals, who stands in for a real viewer.</param>
sealed record Viewer(string UserId, string Peer, string Name, string IconUrl, bool IsBeginner)
{
    const string Nothing = "-";

    public bool HasDevice => Peer != "";

    /// <summary>The order by which the servers name the viewer who was called, or the neighbour in his place.</summary>
    public static string Write(string userId, string? peer, string name, string? iconUrl) =>
        $"{(peer is null ? "neighbour" : "viewer")} {userId} {Word(peer)} {Word(iconUrl)} {name}";

    /// <summary>Null for another order.</summary>
    public static Viewer? Read(string order) =>
        order.Split(' ', 5)
            is [("viewer" or "neighbour" or "beginner") and var kind, var id, var peer, var icon, var name]
            ? new Viewer(id, Text(peer), name, Text(icon), kind == "beginner")
            : null;

    static string Word(string? text) => string.IsNullOrEmpty(text) ? Nothing : text;

    static string Text(string word) => word == Nothing ? "" : word;
}
