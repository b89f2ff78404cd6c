namespace Brevant.Live.Service;

/// Remembers the live in which this player joined a duel, because the live's scene is reloaded when he comes back.
static class DuelVisit
{
    /// 0 when he couldn't join. He then watches the player who took his place.
    public static int LiveId { get; set; }
}
