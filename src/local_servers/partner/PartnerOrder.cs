namespace LocalServers.Partner;

/// What the servers tell a partner, beside the game's own orders.
static class PartnerOrder
{
    /// Comes with the live's tick at which her act begins.
    public const string Begin = "begin";

    /// Comes with the id of a user in the room: he may come in.
    public const string Admit = "admit";

    /// What the called viewer's phone does. Where several are called, his id follows.
    public const string Rings = "rings",
        Answered = "answered",
        Refused = "refused";

    /// Words as they sound, for her to say in the room.
    public const string Speak = "speak";

    /// A `SyncCommand` for the screens of all who play.
    public const string Show = "show";
}
