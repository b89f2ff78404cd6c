namespace LocalServers.Partner;

/// <summary>What the servers tell a partner, beside the game's own orders.</summary>
static class PartnerOrder
{
    /// <summary>Comes with the live's tick at which her act begins.</summary>
    public const string Begin = "begin";

    /// <summary>Comes with the id of a user in the room: he may come in.</summary>
    public const string Admit = "admit";

    /// <summary>What the called viewer's phone does. Where several are called, his id follows.</summary>
    public const string Rings = "rings",
        Answered = "answered",
        Refused = "refused";

    /// <summary>Words as they sound, for her to say in the room.</summary>
    public const string Speak = "speak";

    /// <summary>A `SyncCommand` for the screens of all who play.</summary>
    public const string Show = "show";
}
