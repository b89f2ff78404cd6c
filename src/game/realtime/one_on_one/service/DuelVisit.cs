namespace Brevant.Live.Service;

/// <summary>Remembers the live in which this player joined a duel, because the live's scene is reloaded when he comes back.</summary>
static class DuelVisit
{
    /// <summary>0 when he couldn't join, or has left before the end. He then watches like all others.</summary>
    public static int LiveId { get; set; }
}
